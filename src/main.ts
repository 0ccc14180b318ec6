import { createApp } from 'vue'
import App from './App.vue'
import { updateApp } from './common/updateApp'
import { onForeground, whenIdle } from './host/device'
import { openFirstPage } from './openFirstPage'
import { fetchAhead } from './pageContent'
import { $store } from './store'
import { checkSignIn } from './store/checkSignIn'
import './styles/base.css'

openFirstPage()
createApp(App).mount('#app')

void updateApp(false)
void checkSignIn()
onForeground(checkSignIn)
whenIdle(() => fetchAhead($store.hasLogin ? 'pages/mall-r386/user' : 'pages/login'))
