/*
 * Makes four one-point questions about each of 25 products, 100 in all: three with a single right
 * option and one true-or-false. Nothing is random: a product's position in the list decides which
 * wrong options appear and where the right one stands, so the texts come out the same at every
 * start.
 */
import { single, trueOrFalse } from './questions'

/** What a seller knows by heart: product, line, years of warranty, department, coldest working temperature. */
const products: [name: string, line: string, years: number, department: string, coldest: number][] = [
  ['BL-101 手持扫码枪', '仓储', 2, '华东服务部', -20],
  ['BL-102 固定扫码器', '仓储', 3, '华东服务部', -10],
  ['BL-103 电子价签', '零售', 2, '华南服务部', 0],
  ['BL-104 自助收银台', '零售', 3, '华南服务部', 5],
  ['BL-105 客流计数器', '零售', 2, '华北服务部', -10],
  ['BL-201 温湿度记录仪', '冷链', 3, '华北服务部', -40],
  ['BL-202 车载定位器', '冷链', 2, '西南服务部', -30],
  ['BL-203 冷库门磁', '冷链', 5, '华北服务部', -40],
  ['BL-204 冷藏箱', '冷链', 2, '西南服务部', -25],
  ['BL-301 振动传感器', '制造', 3, '华东服务部', -20],
  ['BL-302 电流互感器', '制造', 5, '华东服务部', -25],
  ['BL-303 边缘网关', '制造', 3, '华南服务部', -10],
  ['BL-304 工位平板', '制造', 2, '华南服务部', 0],
  ['BL-305 安灯按钮', '制造', 5, '华东服务部', -10],
  ['BL-401 门禁面板', '园区', 3, '华北服务部', -20],
  ['BL-402 访客机', '园区', 2, '华北服务部', 0],
  ['BL-403 车牌识别杆', '园区', 3, '西南服务部', -30],
  ['BL-404 烟雾探测器', '园区', 5, '西南服务部', -10],
  ['BL-405 智能照明柜', '园区', 5, '华南服务部', -15],
  ['BL-501 会议平板', '办公', 3, '华东服务部', 5],
  ['BL-502 无线投屏器', '办公', 2, '华东服务部', 0],
  ['BL-503 打印终端', '办公', 2, '华南服务部', 5],
  ['BL-601 巡检终端', '能源', 3, '西南服务部', -30],
  ['BL-602 光伏监测盒', '能源', 5, '西南服务部', -40],
  ['BL-603 充电桩模块', '能源', 3, '华北服务部', -30],
]
/**
 * `among` needs three entries besides the right one; with a shorter list its wrap-around would
 * repeat an option.
 */
const lines = ['仓储', '零售', '冷链', '制造', '园区', '办公', '能源']
const departments = ['华东服务部', '华南服务部', '华北服务部', '西南服务部']

/** Four options in a steady order, the right one among them. */
function among(right: string, all: readonly string[], turn: number) {
  // For the first product's department, `turn` is 1 and three others remain. Starting at the
  // second gives 华北, 西南, 华南; the right one, 华东, goes in at place 1 % 4 = 1.
  const others = all.filter(one => one !== right)
  const texts = [0, 1, 2].map(step => others[(turn + step) % others.length]!)
  texts.splice(turn % 4, 0, right)
  // The pair fits the `texts` and `right` parameters of `single`; `as const` keeps it a tuple,
  // which spreading into the call requires.
  return [texts, turn % 4] as const
}

/**
 * The shifts of 1 and 2 move the right option along, to places 0, 1 and 2 for the first product. A
 * limit of exactly -15 counts as true.
 */
export const hundredQuestions = products.flatMap(([name, line, years, department, coldest], turn) => [
  single(1, `<p>${name}属于哪条产品线？</p>`, ...among(line, lines, turn)),
  single(1, `<p>${name}的售后由哪个部门负责？</p>`, ...among(department, departments, turn + 1)),
  single(
    1,
    `<p>${name}的保修期是几年？</p>`,
    ...among(`${years} 年`, ['1 年', '2 年', '3 年', '4 年', '5 年'], turn + 2),
  ),
  trueOrFalse(1, `<p>${name}可以在零下 15 摄氏度的环境中工作。</p>`, coldest <= -15),
])
