import { createApp } from 'vue'
import App from './App.vue'
import { $auth } from './common/auth'
import { updateApp } from './common/updateApp'
import { onForeground, whenIdle } from './host/device'
import { relaunch } from './host/pageStack'
import { onStoredElsewhere } from './host/storage'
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
// Two members in two windows would send each other's forms.
onStoredElsewhere(() => $store.readSignIn() && relaunch($auth.homeRoute))
whenIdle(() => fetchAhead($store.hasLogin ? 'pages/mall-r386/user' : 'pages/login'))
