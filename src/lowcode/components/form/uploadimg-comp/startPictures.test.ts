/*
 * Checks which stored setting supplies the default pictures, and that joined ids are split into
 * separate records.
 */
import { expect, it } from 'vitest'
import { startPictures } from './startPictures'

const one = { id: '7_a', path: '/7' }
const own = (defaultValue: unknown) => ({ ruleType: 'customDetail', customDetail: { defaultValue } })

// Null entries in a list are dropped, and a record with an empty path and no id yields no picture.
it.each<[string, object, object[]]>([
  ['the chosen picture', { avatar: one, value: '8' }, [one]],
  ['a record of own settings', own(one), [one]],
  ['a list of own settings', own([one, null]), [one]],
  ['several of a data field', { avatar: { id: '7_a,8_b' } }, [{ id: '7_a' }, { id: '8_b' }]],
  ['older ids', { avatar: {}, value: '7_a,8_b' }, [{ id: '7_a' }, { id: '8_b' }]],
  ['nothing', { avatar: null, value: { path: '' } }, []],
])('%s', (_, compAttr, pictures) => expect(startPictures(compAttr as never)).toEqual(pictures))
