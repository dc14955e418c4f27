/*
 * Tries the refusal of double names on two small tables, where the child's path is joined to its
 * parent's, then on the client's own routes, so a name used twice there fails here too.
 */
import { expect, test } from 'vitest'
import { loginRoutes } from '@/pages/login/routes'
import { areaRoutes } from './areas'
import { refuseDoubleNames } from './doubleRoutes'

const page = {}

test('two routes with one name stop the start and are both named', () => {
  const shop = {
    path: '/shop',
    component: page,
    children: [{ name: 'orders', path: 'orders', component: page }],
  }
  const exam = { name: 'orders', path: '/exam/orders', component: page }
  expect(() => refuseDoubleNames([shop, exam])).toThrow(
    '"/shop/orders" and "/exam/orders" both have the name "orders"',
  )
  const all = [...loginRoutes, ...areaRoutes]
  expect(refuseDoubleNames(all)).toBe(all)
})
