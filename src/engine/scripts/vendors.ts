import '@/commons/device/laterFunctions'
import { Pagination } from 'swiper/modules'
import * as swiper from 'swiper/vue'
import * as vant from 'vant'
import 'swiper/css'
import 'swiper/css/pagination'
import 'vant/lib/index.css'
import { addStyles } from './styles'

addStyles(document.currentScript)

/** The controls and the carousel of all libraries. */
export { swiper, vant }
export const swiperModules = { Pagination }
