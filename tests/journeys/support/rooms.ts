/*
 * Gives configured pages a small booking service. `offerRooms` adds descriptions of its interfaces
 * to the shared registry, and `RoomService` answers requests under `/rooms/` from a list in
 * memory. The two meet in the path: what `offered` names after the method is what `run` compares,
 * so a renamed interface has to change in both.
 */
import type { BrowserContext } from '@playwright/test'
import { interfaceCategories, interfaces } from '../../../platform/data/lowcode/registry'
import type { ParamRow } from '../../../src/lowcode/records/params'

const row = (
  code: string,
  label: string,
  dataType = 'SHORT_TEXT',
  more: Partial<ParamRow> = {},
): ParamRow => ({
  code,
  label,
  dataType,
  ...more,
})
/**
 * Code and label are the same text, so the `state` of a booking can be compared and shown without
 * a lookup.
 */
const states = ['待审批', '已同意'].map(label => ({ code: label, label }))
const fields = [
  row('id', '预订编号'),
  row('roomId', '会议室id'),
  row('room', '会议室'),
  row('topic', '事由'),
  row('total', '合计', 'DECIMAL'),
  row('state', '状态', 'RADIO', { attrVals: { options: states } }),
]
const data = (...children: ParamRow[]) => [
  row('code', '返回码', 'INTEGER'),
  row('message', '提示信息'),
  row('data', '返回数据', 'OBJECT', { children }),
]
/**
 * Rows lie under `data.records`, which is where `run` puts them for rooms and bookings.
 */
const list = (...children: ParamRow[]) =>
  data(row('records', '列表', 'ARRAY', { children: [row('item', '每行数据', 'OBJECT', { children })] }))

const offered: [string, string, object][] = [
  ['get rooms', '查询会议室', { resBody: list(row('id', '会议室id'), row('name', '名称')) }],
  ['get bookings', '查询预订', { resBody: list(...fields) }],
  ['get booking', '预订详情', { reqQuery: [row('id', '预订编号')], resBody: data(...fields) }],
  [
    'post booking/save',
    '保存预订',
    { reqBody: fields.filter(({ code }) => code !== 'state'), resBody: data() },
  ],
  ['post booking/agree', '同意预订', { reqBody: [row('id', '预订编号')], resBody: data() }],
]

/** The company's interfaces for rooms, as administrators can bind them. */
export function offerRooms() {
  Object.assign(interfaceCategories, { rooms: '会议室' })
  // 'post booking/save' becomes the code `post_booking_save`, the method `post` and the address
  // `rooms/booking/save`. The ids count up from the first as BigInt, because numbers of this size
  // lose their last digits. `parts` comes after the empty lists so that it replaces them. A second
  // call would add the same ids again.
  interfaces.push(
    ...offered.map(([name, label, parts], index) => ({
      id: String(186_200_000_000_003_001n + BigInt(index)),
      label,
      code: name.replace(/\W+/g, '_'),
      description: '',
      updateTime: '2026-03-02T09:30:00',
      reqMethod: name.split(' ')[0]!,
      reqUri: `rooms/${name.split(' ')[1]!}`,
      reqBodyType: 'json',
      type: 3,
      clientType: 12,
      reqQuery: [],
      reqParams: [],
      reqBody: [],
      reqHeader: [],
      ...parts,
      category: 'rooms' as 'circles',
    })),
  )
}

export interface Booking {
  id: string
  roomId: string
  room: string
  topic: string
  total?: number
  state: string
}

/** The service behind them. Each request may be held up or refused first. */
export class RoomService {
  bookings: Booking[] = []
  /**
   * An object that it resolves to is sent as the whole reply, and `run` is then skipped; with
   * undefined the request goes through.
   */
  before: (path: string, query: URLSearchParams) => Promise<object | void> = async () => undefined

  answerFor = (context: BrowserContext) =>
    context.route('**/rooms/**', async route => {
      const request = route.request()
      const url = new URL(request.url())
      const path = url.pathname.split('/rooms/')[1]!
      // Awaited before `run`, so a request that was held up works on the bookings as they are when
      // it is let go.
      const refusal = await this.before(path, url.searchParams)
      const reply = refusal ?? { code: 0, data: this.run(path, url.searchParams, request.postDataJSON()) }
      // The page may be gone by the time a held request is answered; that failure must not end the
      // journey.
      await route.fulfill({ json: reply }).catch(() => undefined)
    })

  private run(path: string, query: URLSearchParams, form: any): unknown {
    // The id in the address goes before the one in the body, which is null for a request without
    // one.
    const found = this.bookings.find(({ id }) => id === (query.get('id') ?? form?.id))
    if (path === 'rooms')
      return { records: ['海棠厅', '银杏厅'].map((name, index) => ({ id: `room-${index + 1}`, name })) }
    if (path === 'bookings') return { records: this.bookings }
    if (path === 'booking') return found
    if (path === 'booking/agree') return void (found!.state = '已同意')
    // Saving changes a known booking in place. Otherwise the form is spread first, so that the new
    // id and state win over its own: with two bookings in the list the next is `booking-3`.
    if (found) Object.assign(found, form)
    else this.bookings.push({ ...form, id: `booking-${this.bookings.length + 1}`, state: '待审批' })
    return {}
  }
}
