// First, since the other modules call what it adds as soon as they are read.
import '@/host/fills'
import { createApp } from 'vue'
import { $auth } from '@/common/auth'
import { abandonCommands } from '@/host/commands'
import { onConnected, onForeground, whenIdle } from '@/host/device'
import { relaunch } from '@/host/pageStack'
import { onStoredElsewhere } from '@/host/storage'
import { takeOver } from '@/host/takeOver'
import { checkSignIn } from '@/services/signIn/checkSignIn'
import { catchUpSignOuts, SIGNED_OUT } from '@/services/signIn/logout'
import { updateApp } from '@/services/updateApp'
import { $store } from '@/store'
import App from './App.vue'
import { openFirstPage } from './openFirstPage'
import { fetchAhead } from './pageContent'
import '@/styles/theme.css'
import '@/styles/base.css'
import '@/styles/classes.css'
import '@/styles/tooOld.css'

// Runs before the mount, so that the page stack and its guard against guests already stand when
// App renders for the first time.
openFirstPage()
takeOver(createApp(App))

void updateApp(false)
void checkSignIn()
onForeground(checkSignIn)
void catchUpSignOuts()
onForeground(catchUpSignOuts)
onConnected(catchUpSignOuts)
// Two members in two windows would send each other's forms.
onStoredElsewhere((key) => {
  // Told for any key that another window changes, and with null when it has cleared the whole
  // storage.
  if (key === SIGNED_OUT) $store.forgetApplicant()
  // Keys other than SIGNED_OUT, null among them, matter only if readSignIn() returns something; a
  // sign-out goes on in either case.
  if (!$store.readSignIn() && key !== SIGNED_OUT) return
  abandonCommands()
  relaunch($auth.homeRoute)
})
// A wrong guess costs nothing but the download: fetchAhead swallows its failure.
whenIdle(() => fetchAhead($store.hasLogin ? 'pages/mall-r386/user' : 'pages/login'))
