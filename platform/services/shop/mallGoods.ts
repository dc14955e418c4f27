/*
 * Answers the mall's reading requests: goods in short lists, searches and details, their pictures,
 * and announcements. Goods records pass through one function that picks the public fields, then
 * are cut to a short list or split into pages. Pictures are drawn on request from a record's shape
 * and colour instead of being stored. The one thing written is the mark that a member has opened
 * an announcement, and the lists read it back.
 */
import type { Platform } from '../../types'
import {
  imall,
  notice,
  type MallBanner,
  type MallGoods,
  type MallGoodsDetail,
  type MallNotice,
} from '../../../src/api/integral-mall'
import { FileReply, errorCodes, pageOf, refuse } from '../../core/exchange'
import type { Member } from '../../data/members'
import { categories, type GoodsRecord } from '../../data/shop/goods'
import { pictureOfGoods } from '../../data/shop/pictures'

const banners: MallBanner[] = [
  { id: 'mall-banner-1', path: '/media/adverts/06.webp', url: 'mall/detail/goods-16', clientType: 2 },
  { id: 'mall-banner-2', path: '/media/adverts/12.webp', url: 'mall/notices/mall-notice-1', clientType: 2 },
  { id: 'mall-banner-3', path: '/media/adverts/10.webp', url: 'mall/detail/goods-51', clientType: 2 },
  { id: 'mall-banner-pc', path: '/media/adverts/01.webp', clientType: 1 },
]

/** The mall's goods and announcements. */
export function mallGoods({ get, data }: Platform) {
  const { goods, announcements, readAnnouncements } = data.shop

  const pictureOf = ({ id }: GoodsRecord) => `/mall/goods/${id}`
  // Copies only the listed fields, so shape, colour, shelf time and description stay out of the
  // lists. The picture path is made from the id and leads to the route below that draws it.
  const shown = (record: GoodsRecord): MallGoods => {
    const { id, name, categoryId, integral, saleCount, inventory } = record
    return { id, name, categoryId, integral, saleCount, inventory, masterImgPath: pictureOf(record) }
  }
  const bySales = () => goods.all().sort((one, other) => other.saleCount - one.saleCount)
  const byShelfTime = () => goods.all().sort((one, other) => other.shelfTime - one.shelfTime)
  // A missing, zero or non-numeric size falls back to 5.
  const first = (records: GoodsRecord[], size: string | undefined) =>
    records.slice(0, Number(size) || 5).map(shown)

  get('mall/goods/:id', ({ params }) => {
    const { shape, colour } = goods.require(params.id)
    // The browser may keep the picture for 3600 seconds, so a changed shape or colour can take an
    // hour to show.
    return new FileReply(Buffer.from(pictureOfGoods(shape, colour)), 'image/svg+xml', {
      'cache-control': 'max-age=3600',
    })
  })

  /** What lies on the site for goods without a picture of their own. */
  get('engine/images/pc-knowledge-payment/:folder/:file', ({ params }) => {
    // The order of the tests decides: a file name with both "coin" and "vip" in it gets the coin,
    // and one with neither gets the book.
    const shape = /coin/.test(params.file!) ? 'coin' : /vip/.test(params.file!) ? 'card' : 'book'
    return new FileReply(Buffer.from(pictureOfGoods(shape, 3)), 'image/svg+xml')
  })

  get(imall.banner, () => banners)
  get(imall.category, () => categories)
  // Recommended are goods in stock whose colour is 1. An inventory of 0 is falsy and drops out.
  get(imall.recommendList, ({ query }) =>
    first(
      goods.all().filter(({ inventory, colour }) => inventory && colour === 1),
      query.size,
    ),
  )
  get(imall.exchangeList, ({ query }) => first(bySales(), query.size))
  // "hot" skips the five best sellers, since exchangeList begins with them. At the default size of
  // 5 the two lists share nothing; at size 8 they share three goods.
  get(imall.aggregateList, ({ query }) => [
    { categoryName: 'new', mallGoods: first(byShelfTime(), query.size) },
    { categoryName: 'hot', mallGoods: first(bySales().slice(5), query.size) },
    ...categories.map(({ id, categoryName }) => ({
      categoryName,
      mallGoods: first(
        goods.all().filter(({ categoryId }) => categoryId === id),
        query.size,
      ),
    })),
  ])
  get(imall.goodList, ({ query }) => {
    // Both limits are inclusive: 100 to 500 keeps goods at exactly 100 and 500. A missing or zero
    // upper limit becomes Infinity, so it never empties the list.
    const from = Number(query.integralStart) || 0
    const to = Number(query.integralEnd) || Infinity
    // A missing id or name leaves its condition open, and the name is matched with regard to case.
    // Goods put on the shelf last come first unless shelfTimeSort is 1.
    const found = goods
      .all()
      .filter(
        ({ categoryId, name, integral }) =>
          (!query.id || categoryId === query.id) &&
          name.includes(query.name ?? '') &&
          integral >= from &&
          integral <= to,
      )
      .sort((one, other) =>
        Number(query.shelfTimeSort) === 1 ? one.shelfTime - other.shelfTime : other.shelfTime - one.shelfTime,
      )
    return pageOf(found.map(shown), query)
  })
  get(imall.goodDetail, ({ params }): MallGoodsDetail => {
    const record = goods.require(params.id)
    // The detail has a list of images in place of the single path, so that path is taken out of
    // the facts and wrapped.
    const { masterImgPath, ...facts } = shown(record)
    return { ...facts, images: [{ path: masterImgPath! }], description: record.description }
  })

  const readMark = (member: Member, id: string) => `${member.id} ${id}`
  // Whether something is read depends on the member, so the flag is put on a copy and the shared
  // announcement stays as it is.
  const noticeFor = (member: Member, one: Omit<MallNotice, 'isRead'>): MallNotice => ({
    ...one,
    isRead: readAnnouncements.has(readMark(member, one.id)) ? 1 : 0,
  })
  get(imall.notice, ({ member }) => announcements.map(one => noticeFor(member, one)))
  get(notice.noticeList, ({ member, query }) =>
    pageOf(
      announcements.map(one => noticeFor(member, one)),
      query,
    ),
  )
  get(notice.noticeDetails, ({ member, params }) => {
    const one = announcements.find(({ id }) => id === params.id) ?? refuse(errorCodes.gone, 'Gone', 404)
    // Marked before the answer is built, so that this very answer already says isRead 1.
    readAnnouncements.add(readMark(member, one.id))
    return noticeFor(member, one)
  })
}
