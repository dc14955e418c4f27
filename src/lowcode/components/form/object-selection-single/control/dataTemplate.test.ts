/*
 * Follows one field through `describeTemplate`: a chosen list template fills its data description
 * and field list, the single variant changes the shape, and removing the template clears both. The
 * steps share one `compAttr`, so their order matters.
 */
import { expect, test } from 'vitest'
import type { CompAttr } from '../../../../records/nodes'
import { dataTemplates, describeTemplate } from './dataTemplate'

const fields = [
  { code: 'code', name: '编号', dataType: 'SHORT_TEXT' },
  { code: 'name', name: '名称', dataType: 'SHORT_TEXT' },
]
/**
 * The smallest event that `dataTemplates` can read, since it looks only at the first action of the
 * first event.
 */
const opening = (returnParams: object[]) => [
  { eventType: 'click', actions: [{ params: { targetPage: { returnParams } } }] },
]
const books = {
  id: 'books',
  dataType: 'ARRAY',
  children: [{ code: 'item', dataType: 'OBJECT', children: fields }],
}

test('a field offers the data of the chosen template, and loses them with it', () => {
  const compAttr: CompAttr = {
    uid: 'one',
    dataFormat: 'books',
    showField: 'name',
    bindingInfo: opening([books, { id: 'word', dataType: 'SHORT_TEXT' }]),
  }
  // `word` is dropped because a short text is neither a record nor a list.
  expect(dataTemplates(compAttr).map(({ id }) => id)).toEqual(['books'])
  describeTemplate(compAttr, true)
  expect(compAttr.definedSaaSData).toMatchObject([
    {
      code: 'detail',
      dataType: 'ARRAY',
      children: [{ code: 'detailItem', children: [{ code: 'code' }, { code: 'name' }] }],
    },
    { code: 'ids' },
  ])
  expect(compAttr.fieldsList).toEqual([
    { label: '编号', value: 'code' },
    { label: '名称', value: 'name' },
  ])
  describeTemplate(compAttr, false)
  expect(compAttr.definedSaaSData).toMatchObject([{ label: '对象详情', code: 'detail', dataType: 'OBJECT' }])
  // `books` is no longer among the return values, so the stored choice is cleared too.
  compAttr.bindingInfo = opening([])
  describeTemplate(compAttr, true)
  expect(compAttr).toMatchObject({
    dataFormat: undefined,
    showField: undefined,
    definedSaaSData: [],
    fieldsList: [],
  })
})
