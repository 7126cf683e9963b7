import { createApp } from 'vue'
import '../../base/look.css'
import App from './App.vue'

createApp(App).mount('#app')
