import { createApp } from 'vue'
import App from './App.vue'
import { $auth } from './common/auth'
import { admit } from './common/router'
import { startPageStack } from './host/pageStack'
import { outsidePages, pages, tabs } from './pageTable'
import './styles/base.css'

startPageStack({ pages: [...pages, ...outsidePages], tabs, homeRoute: $auth.homeRoute, admit })
createApp(App).mount('#app')
