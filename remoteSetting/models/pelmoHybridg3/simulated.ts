/** At home with its loads, and with a battery that is kept warm at night. */
export default { 400: 161, 401: 160, 403: 161, 520: 161, 521: 161 }
