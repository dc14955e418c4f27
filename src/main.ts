import 'vant/es/toast/style'
import './styles/tokens.css'
import './styles/base.css'
import './styles/controls.css'
import './styles/kit.css'
import './app/routeTypes'
import { startClient } from './app/start'

declare global {
  interface Window {
    /** Says in place of the start picture that the client did not come, with another try: see `index.html`. */
    tellLostStart: () => void
  }
}

startClient().catch(error => {
  console.error(error)
  window.tellLostStart()
})
