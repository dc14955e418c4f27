import 'vant/es/toast/style'
import './styles/tokens.css'
import './styles/base.css'
import './app/routeTypes'
import { startClient } from './app/start'

startClient()
