import { sharing } from '../shell/opened.ts'

export default sharing(
  ['siteData'],
  [
    { path: '/layout', name: 'SiteLayoutView', component: () => import('./SiteLayoutView.vue') },
    // As it will look to others, from the editor and back.
    { path: '/site_layout_display', name: 'SiteLayoutDisplay', component: () => import('./SiteLayoutView.vue') },
    { path: '/site_layout_edit', name: 'SiteLayoutEditor', component: () => import('./SiteLayoutEditor.vue') },
  ],
)
