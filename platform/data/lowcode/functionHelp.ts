/*
 * Turns a text table with one function per line into the help entries for formulas, and checks
 * each name against the real functions while the module loads.
 */
import { formulaFunctions } from '../../../src/lowcode/values/formula'

const table = `
Add|数学|把所有参数相加，例如 <code>Add(1, 2, 3)</code> 得到 6。
ToLong|数学|舍去小数部分。
Concat|文本|把所有参数连成一段文本，例如 <code>Concat("共", 3, "本")</code>。
Split|文本|按分隔符把文本拆成列表。
ToLength|文本|文本的长度。
IsEmpty|文本|没有内容时得到“是”。
Systime|日期|现在的日期和时间。
DateMinus|日期|在日期上加上若干天，负数为减去。
TimeToCompare|日期|两个日期相差的天数。
ObjSet|对象|设置对象的一个字段。
ObjGet|对象|读取对象的一个字段。
ObjRemove|对象|删除对象的一个字段。
ListAdd|列表|在列表末尾加入一项。
ListGet|列表|读取列表中的一项，从 0 开始。
ListRemove|列表|删除列表中的一项。
ListRemoveByIndex|列表|按位置删除列表中的一项。
`

/** What administrators read about the functions of formulas. */
export const functionHelp = table
  .trim()
  .split('\n')
  .map(line => {
    // A description cannot contain "|" itself, since whatever follows a third bar would be
    // dropped.
    const [methodId = '', methodCategory = '', methodDescription = ''] = line.split('|')
    // A mistyped or removed function stops the import here instead of leaving help for something
    // that formulas cannot call.
    if (!(methodId in formulaFunctions)) throw new Error(`There is no function ${methodId}`)
    return { methodId, methodCategory, methodDescription }
  })
