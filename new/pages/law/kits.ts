/** Software of others that comes with the pages: its package, its name, and what it is for. */
export const kits = [
  { kit: 'vue', name: 'Vue', en: 'Draws the pages', zh: '页面显示' },
  { kit: 'vue-router', name: 'Vue Router', en: 'Leads from page to page', zh: '页面跳转' },
  { kit: 'vant', name: 'Vant', en: 'Buttons, fields and pickers', zh: '按钮、输入框和选择器' },
  { kit: '@lucide/vue', name: 'Lucide', en: 'Icons', zh: '图标' },
  { kit: 'echarts', name: 'Apache ECharts', en: 'Charts', zh: '图表' },
  { kit: 'pdfjs-dist', name: 'PDF.js', en: 'Shows documents', zh: '文档显示' },
  { kit: 'sortablejs', name: 'SortableJS', en: 'Lists that are put in order by hand', zh: '列表拖动排序' },
  { kit: 'uqr', name: 'uqr', en: 'Draws QR codes', zh: '生成二维码' },
  {
    kit: '@rapideditor/country-coder',
    name: 'country-coder',
    en: 'Finds the country of a place',
    zh: '根据位置判断国家',
  },
  {
    kit: '@noble/ciphers',
    name: 'noble-ciphers',
    en: 'Enciphers what goes to the cloud',
    zh: '对发送到云端的数据加密',
  },
  { kit: '@noble/hashes', name: 'noble-hashes', en: 'Checksums', zh: '校验和' },
]
