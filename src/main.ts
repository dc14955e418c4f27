import 'vant/es/toast/style'
import './styles/tokens.css'
import './styles/base.css'
import './styles/controls.css'
import './styles/kit.css'
import './app/routeTypes'
import { startClient } from './app/start'

startClient()
