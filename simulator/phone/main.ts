import { createApp } from 'vue'
import '../../base/look.css'
import App from './App.vue'
import { enter } from './enter.ts'
import { tellServer } from './state.ts'

// Frames look for this as soon as they load.
Object.assign(window, { phone: { enter } })
void tellServer({ opened: true })
createApp(App).mount('#phone')
