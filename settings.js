// What a deployment may change. A copy of this file stands beside each start page and is read when the page opens.
// Pages need every key. A feature whose value is emptied is hidden or says that it is not available; an emptied code
// matches nothing. Addresses end without a slash.
window.settings = {
  // Shared with the cloud, 16 characters each.
  cipherKey: 'Qm4rT8wZ!kP2vN7c',
  cipherVector: 'Lx9&dF3hJ6sW1bR5',

  // Open the advanced and super settings of a device.
  serviceAccessCode: '5294',
  advancedUnlockCode: '8536',
  // Opens the output control of inverters to changes.
  outputControlUnlockPassword: 'kw7319',

  // For some settings the device's register or request is only a guess. Pages show "Not set up" until it is confirmed
  // here: by the device's own register for each of ours, { dorvisapollv: { 345: 1120 } }, or by true if they are the
  // same, { box: true }. If a device answers with a list of its own order, the position in it can be needed, too:
  // { hybridpelmo: { 620: 1120, '@620': 190 } }.
  //   inverters              by the middle of their paths (device type 38 as kavriesshb2)
  //   accessories            by their folder
  //   micro inverters        by category and type: '2_28'
  //   adapterBox             adapter boxes through the cloud
  //   batteryName            how a battery is renamed
  //   chargerLive            where chargers tell their live values on site: 0 state, 1 lock, 2 screen, 3 power, 4 energy,
  //                          5 duration
  //   homeState, evTwoState  the cloud's numbers for the states of chargers, of the first and of the second family:
  //                          0 available, 1 preparing, 2 charging, 3 done, 4 faulty, 5 not available, 6 reserved,
  //                          7 paused by the car, 8 paused by itself, 9 to start later, 10 paused, 11 stopping
  //   commercialInverter     its settings on its own Wi-Fi
  //   commercialLiveMap      its live values there
  //   daylightTime           when an inverter's clock changes
  //   heatPump               its holidays at home
  //   energyHub              how it removes devices, learns of loads, tells its curves and numbers its dry contacts
  //   meterSetting           what the codes of a meter's ratio, baud rates and wiring mean
  //   outputControl          its times, test mode and plan, and some codes
  //   smartCircuits          those of a BI box
  //   windTurbine            its loads
  //   setDongle, setModule, rippleControl, rsdSetting, eccSubDevices, workModeCheck, commandByType:
  //                          requests of these names
  registers: {},

  // Stands between the cloud's address and the paths of its services.
  channelPrefix: '',
  // Stands before the paths of the service for virtual power plants.
  vppPrefix: '/vppService/v1',
  // The same of the service that registers inverters with the operators of the grid. Empty, there is none.
  flexibleExportPrefix: '',
  // Features whose pages, known by a part of their address, speak to the cloud as another app type: { path, appType }.
  featureAppTypes: [],

  // Whose edition this is: 0 is Vexara's own.
  edition: {
    name: 'vexara',
    websiteType: 0,
    // No page shows these three yet: the company, where partners find the open API, and its document.
    companyName: 'Vexara',
    apiUrl: 'https://portal.vexara.example',
    apiDocument: 'https://portal.vexara.example/user_api/User_API_Document.pdf',
    // Policies and terms link to these: where people can write to the company, and these pages on the web.
    contactPage: 'https://www.vexara.example/contact',
    mobileWeb: 'https://m.vexara.example',
  },

  // A partner's own words on the settings pages of devices, in place of ours: by edition, language and key, as in
  // { dintrel: { en_US: { WorkMode: 'Operation' } } }. The keys stand in old/remoteSetting/catalogs/en_US.json. Languages
  // without any take the English ones.
  editionTexts: {},

  // The cloud's setting service: for region 0, and for region 1, where users are if nothing else is said.
  settingClouds: ['https://setting-0.vexara.example', 'https://setting-1.vexara.example'],
  // The self-test service: for region 1, and for all others.
  selfTestClouds: ['https://selftest-1.vexara.example', 'https://selftest-2.vexara.example'],
  // Devices on site: on their own Wi-Fi by http or https, and where the phone is in another network.
  device: { plain: 'http://192.168.10.10', secure: 'https://192.168.10.10', other: 'http://192.168.10.10' },

  // Addresses from outside open only on the page's own host and on these, as in ['m.vexara.example']. Front ends that
  // stand on different hosts need each other's here.
  trustedHosts: [],

  // How a device is brought into a Wi-Fi, explained; the login page of the old front end links to it.
  wifiGuide: '',

  // For users who can't find the number of their grid connection.
  supportEmail: 'support@vexara.example',

  // How an organization is certified as an installer, explained; after-sales applications link to it.
  installerCertificationUrl: 'https://www.vexara.example/installers/certification',

  // Finds an address, as "?q=", where the phone has no map.
  mapSearch: 'https://www.google.com/maps',

  // True inside the app's package, where older front ends (V4, www) stand beside the old one and some users start there.
  // Pages that are opened as files stay blank unless the web view lets files load others.
  packaged: false,

  stores: {
    ios: 'https://apps.apple.com/app/vexara',
    iosBeta: 'https://testflight.apple.com/join/vexara',
    android: 'https://download.vexara.example/vexara.apk',
  },

  chat: { script: '', key: '' },
  demoUserId: '1000000000000000001',
}
