/*
 * Checks the two promises of `Routes`: a route that an earlier one would catch is refused when it
 * is added, and the remaining ones are found by method and path.
 */
import { expect, test } from 'vitest'
import { Routes } from './routes'

const answer = () => undefined

test.each([
  ['GET', 'exam/:id'],
  ['GET', 'exam/:examId'],
  ['GET', 'exam/list?page='],
])('%s %s after "exam/:id" stops the start and names both services', (method, path) => {
  const routes = new Routes()
  routes.add('GET', 'exam/:id', answer, 'exams')
  // The pattern also fixes the order: the earlier owner comes first.
  expect(() => routes.add(method, path, answer, 'marking')).toThrow(/"exams".*"marking"/)
})

test('a path of its own may stand before the one that takes any, and each method has its own', () => {
  const routes = new Routes()
  const list = () => undefined
  routes.add('GET', 'exam/list', list, 'exams')
  routes.add('GET', 'exam/:id', answer, 'exams')
  routes.add('POST', 'exam/:id', answer, 'exams')
  expect(routes.find('GET', '/exam/list')?.answer).toBe(list)
  // `%2F` is decoded only after the path is split, so `7/8` stays one parameter.
  expect(routes.find('GET', '/exam/7%2F8')).toMatchObject({ answer, params: { id: '7/8' } })
})
