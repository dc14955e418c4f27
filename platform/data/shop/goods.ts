/*
 * Builds the stock of the points mall: twelve kinds of goods in five colours each, with their
 * categories, pickup stations and notices. goodsAt crosses kinds with colours and numbers the
 * sixty results through, so an id follows from the place in both lists. The lottery and the
 * earlier orders name goods by these ids, so a new kind belongs at the end of its list, and a
 * sixth colour would move the ids of all kinds but the first.
 */
import type { MallCategory, PickupStation } from '../../../src/api/integral-mall'
import { spread } from '../items'
import type { Calendar } from '../training/moments'
import type { GoodsShape } from './pictures'

/**
 * Ids count from 1, while kinds refers to a category by its index from 0: a 3 there means
 * goods-category-4.
 */
export const categories: MallCategory[] = ['家居生活', '数码配件', '办公文具', '服饰箱包', '图书卡券'].map(
  (categoryName, index) => ({ id: `goods-category-${index + 1}`, categoryName }),
)

export interface GoodsRecord {
  id: string
  name: string
  categoryId: string
  shape: GoodsShape
  colour: number
  integral: number
  saleCount: number
  inventory: number
  shelfTime: number
  description: string
}

/**
 * The index becomes GoodsRecord.colour, and the colour sets in pictures.ts stand in the same
 * order.
 */
const colourNames = ['雾蓝', '珊瑚红', '松绿', '暖黄', '藕紫']

/** What there is in five colours each: shape, name, category, points and a word about it. */
const kinds: [GoodsShape, string, number, number, string][] = [
  ['flask', '316不锈钢保温杯', 0, 320, '容量500毫升，保温八小时，杯盖带提环。'],
  ['mug', '柏岭纪念马克杯', 0, 120, '陶瓷杯身，可用微波炉加热。'],
  ['lamp', '护眼台灯', 0, 680, '三档亮度，触控开关，适合夜间学习。'],
  ['headphones', '头戴式蓝牙耳机', 1, 880, '主动降噪，续航三十小时。'],
  ['charger', '10000毫安充电宝', 1, 460, '支持双向快充，可带上飞机。'],
  ['mouse', '静音无线鼠标', 1, 260, '即插即用，电池可用一年。'],
  ['notebook', '硬面笔记本', 2, 80, '160页空白内芯，附书签带。'],
  ['pen', '金属签字笔', 2, 60, '0.5毫米黑色笔芯，可替换。'],
  ['backpack', '通勤双肩包', 3, 980, '可放15英寸电脑，背面有防盗袋。'],
  ['shirt', '柏岭文化衫', 3, 180, '纯棉面料，尺码请写在备注里。'],
  ['book', '《学会学习》精装本', 4, 150, '讲师团年度推荐读物。'],
  ['card', '书店电子卡', 4, 500, '面值50元，兑换后三个工作日内寄出卡密。'],
]

const day = 24 * 3600 * 1000

export const goodsAt = (now: number): GoodsRecord[] =>
  kinds.flatMap(([shape, kind, category, integral, description], place) =>
    colourNames.map((colour, index) => {
      // The lamp is at place 2, so its first colour gets 2 * 5 + 0 + 1, which is goods-11.
      const id = `goods-${String(place * colourNames.length + index + 1).padStart(2, '0')}`
      // Each further colour costs ten points more, so the flasks run from 320 to 360. The fifth
      // colour is sold out at places 0, 4 and 8: goods-05, goods-25 and goods-45.
      return {
        id,
        name: `${kind} · ${colour}`,
        categoryId: categories[category]!.id,
        shape,
        colour: index,
        integral: integral + index * 10,
        saleCount: spread(id, 3, 240),
        // A few are sold out, and one has a last piece.
        inventory: index === 4 && place % 4 === 0 ? 0 : id === 'goods-02' ? 1 : spread(`${id}-stock`, 5, 80),
        shelfTime: now - spread(`${id}-shelf`, 1, 200) * day,
        description,
      }
    }),
  )

/**
 * The earlier mall orders refer to station-1.
 */
export const stations: PickupStation[] = [
  { id: 'station-1', area: '杭州总部', pickUpPoint: '一号楼前台' },
  { id: 'station-2', area: '杭州总部', pickUpPoint: '员工餐厅服务台' },
  { id: 'station-3', area: '上海分公司', pickUpPoint: '一号楼前台' },
  { id: 'station-4', area: '成都研发中心', pickUpPoint: '图书角' },
]

export const announcements = (at: Calendar) => [
  {
    id: 'mall-notice-1',
    title: '积分兑换季开始了',
    publisher: '人才发展部',
    publishTime: at([-2, 9.5]),
    summary: '积分不会过期，热门商品数量有限。',
    content:
      '<p>亲爱的同事：</p><p>积分不会过期，可以慢慢攒。热门商品数量有限，<b>先到先得</b>。</p><p><img src="/media/adverts/06.webp"></p><p>兑换之后，在<a href="#/profile/mall-orders">我的订单</a>里看礼品到了哪里。</p>',
  },
  {
    id: 'mall-notice-2',
    title: '上海分公司自提点搬到一号楼前台',
    publisher: '企业文化部',
    publishTime: at([-9, 14]),
    content: '<p>自提时间为工作日上午九点到下午六点，请带上工牌。</p>',
  },
  {
    id: 'mall-notice-3',
    title: '怎样更快地攒积分？',
    publisher: '人才发展部',
    publishTime: at([-20, 10]),
    content: '<p>学完一门课程、回答同事的问题、完成考试都会得到积分。每天登录也有。</p>',
  },
]
