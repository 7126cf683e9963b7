import { createApp } from 'vue'
import '../../base/look.css'
import App from './App.vue'
import { enter } from './enter.ts'
import { tellServer } from './state.ts'

// The first script of every page calls this.
Object.assign(window, { phone: { enter } })
void tellServer({ opened: true })
createApp(App).mount('#phone')
