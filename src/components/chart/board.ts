/*
 * Registers the chart kinds and components of boards when loaded, since the ECharts core draws
 * only what is registered. Maps also need their shapes, given through `registerMap`, before they
 * are drawn.
 */
import { BarChart, EffectScatterChart, LineChart, MapChart, PieChart, ScatterChart } from 'echarts/charts'
import {
  GeoComponent,
  GridComponent,
  LegendComponent,
  TooltipComponent,
  VisualMapComponent,
} from 'echarts/components'
import { init, use } from 'echarts/core'
import { CanvasRenderer } from 'echarts/renderers'

use([BarChart, LineChart, PieChart, ScatterChart, EffectScatterChart, MapChart])
use([GridComponent, LegendComponent, TooltipComponent, VisualMapComponent, GeoComponent, CanvasRenderer])
export { init }
export { registerMap } from 'echarts/core'
