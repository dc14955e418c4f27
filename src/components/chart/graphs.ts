/*
 * Registers graphs and canvas drawing when loaded, without further components.
 */
import { GraphChart } from 'echarts/charts'
import { init, use } from 'echarts/core'
import { CanvasRenderer } from 'echarts/renderers'

use([GraphChart, CanvasRenderer])
export { init }
