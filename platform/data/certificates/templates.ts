/*
 * Defines the certificate layouts in two forms that share one numbering of placeholders.
 * Older-style templates hold plain markup, built line by line, with codes such as `{0}` standing
 * in the text. The others hold a JSON list of positioned boxes, in which a label carries the code
 * and a sample. In both, `configList` declares the codes that the text uses, so a number changed
 * in one place has to change in the other.
 */
import {
  certificateKinds,
  type CertificateElement,
  type CertificateParam,
  type CertificateTemplate,
} from '../../../src/api/certificates'

const ink = '#3b3226'
const red = '#a03c2e'
const blue = '#1f5aa8'

/**
 * Turns a number into the code in braces that the markup refers to: 6 becomes `{6}`. `paramKey`
 * stays empty unless it is given, as for the assessment of template 6.
 */
const param = (at: number, paramName: string, paramExamples: string, paramKey = ''): CertificateParam => ({
  paramKey,
  paramCode: `{${at}}`,
  paramName,
  paramExamples,
})

/**
 * Takes the codes 0, 1 and 2, with the organisation at 2. Templates 5, 12 and 14 list these
 * entries themselves because their organisation sits at 3.
 */
const holderAndItem = (item: string, example: string) => [
  param(0, '姓名', '张三'),
  param(1, item, example),
  param(2, '机构', '示例公司'),
]
/**
 * Uses up three codes in a row for year, month and day. `date(3)` covers 3 to 5, so the next free
 * code is 6; `date(4)` covers 4 to 6 and leaves 7.
 */
const date = (at: number) => [param(at, '年', '2026'), param(at + 1, '月', '1'), param(at + 2, '日', '1')]

/** A line of a template that is one piece of markup. */
const line = (top: number, size: number, html: string, style = `color:${ink}`) =>
  `<div style="position:absolute;left:0;right:0;top:${top}px;padding:0 96px;text-align:center;font-size:${size}px;${style}">${html}</div>`

/** The place of a value; its sample stands there while the template is designed. */
const value = (at: number, sample: string) =>
  `<label class="celt-pc" data-code="{${at}}" data-val="${sample}">${sample}</label>`

/**
 * The styles are spread last and win over the defaults: with `title` the size is 44, not 18. They
 * could also replace the position, since it sits in the same object. The html goes in unescaped,
 * which is what lets callers pass `<br>` and the labels made by `value`.
 */
const text = (
  [left, top, width, height]: [number, number, number, number],
  html: string,
  styles: Record<string, string | number> = {},
): CertificateElement => ({
  type: 'text',
  control: { left, top, width, height, color: ink, fontSize: 18, textAlign: 'center', ...styles },
  text: html,
})
/**
 * An image box has no label to carry its code, so `{9}` sits in `control` and the text is empty.
 * With a width of 75, a left edge of 260 puts its middle at 297.5, the centre of the text boxes in
 * the upright templates.
 */
const portrait = (left: number, top: number): CertificateElement => ({
  type: 'image',
  control: { left, top, width: 75, height: 90, paramCode: '{9}' },
  text: '',
})

/**
 * Shared by the headings of the box templates. It is spread before the colour and other overrides,
 * and that order matters: template 14 narrows the letter spacing from 10 to 4 this way.
 */
const title = { fontSize: 44, fontWeight: 'bold', letterSpacing: 10 }
/**
 * Cover and `styleType` belong together, and the box positions depend on them. Text boxes here
 * start at 100 and are 642 wide, so they centre on 421.
 */
const landscape = { cover: '/media/certificates/landscape.svg', styleType: 1 }
/**
 * Text boxes on this cover centre on 297.5, whether they start at 60 with a width of 475 or at 80
 * with 435. Boxes moved over from a landscape template need new positions.
 */
const upright = { cover: '/media/certificates/portrait.svg', styleType: 0 }
/**
 * Returns two fields to spread into a template, so the flag and the JSON form of `htmlCode` can't
 * come apart. Templates that write their markup directly have no `newFlag`. `JSON.stringify` also
 * escapes the quotes inside the labels, and `as const` keeps the flag's type at the literal 1
 * instead of `number`.
 */
const boxes = (...elements: CertificateElement[]) =>
  ({ newFlag: 1, htmlCode: JSON.stringify(elements) }) as const

/**
 * Awards and issued certificates refer to these by id, not by position, so the order is free but
 * an id must not change alone. Codes may have gaps: template 13 goes from 5 to 10, 15 and 20.
 */
export const templates: CertificateTemplate[] = [
  {
    id: '4',
    name: '结业证书',
    type: certificateKinds.course,
    ...landscape,
    configList: [
      ...holderAndItem('课程', '示例课程'),
      ...date(3),
      param(6, '编号', 'BL-0000'),
      param(7, '有效期', '永久'),
    ],
    htmlCode:
      line(88, 44, '结业证书', `color:${blue};font-weight:bold;letter-spacing:12px`) +
      line(182, 30, '{0}', `color:${ink};font-weight:bold`) +
      line(236, 18, '完成了全部学习内容，成绩合格') +
      line(276, 26, '《{1}》', `color:${blue};font-weight:bold`) +
      line(350, 15, '{2} · {3} 年 {4} 月 {5} 日') +
      line(376, 13, '证书编号 {6}　有效期至 {7}', 'color:#6d6455'),
  },
  {
    id: '5',
    name: '考试合格证书',
    type: certificateKinds.exam,
    ...upright,
    configList: [
      param(0, '姓名', '张三'),
      param(1, '考试', '示例考试'),
      param(2, '等级', '合格'),
      param(3, '机构', '示例公司'),
      ...date(4),
      param(7, '编号', 'BL-0000'),
      param(10, '有效期', '永久'),
    ],
    htmlCode:
      line(150, 46, '合格证书', `color:${red};font-weight:bold;letter-spacing:10px`) +
      line(270, 32, '{0}', `color:${ink};font-weight:bold`) +
      line(340, 18, '参加考试') +
      line(376, 26, '{1}', `color:${red};font-weight:bold`) +
      line(460, 18, '成绩：{2}') +
      line(540, 16, '{3}<br>{4} 年 {5} 月 {6} 日') +
      line(606, 13, '证书编号 {7}　有效期至 {10}', 'color:#6d6455'),
  },
  {
    id: '6',
    name: '培训班结业证书',
    type: certificateKinds.class,
    ...upright,
    configList: [
      ...holderAndItem('班级', '示例班级'),
      ...date(3),
      param(6, '编号', 'BL-0000'),
      param(10, '评定', '优秀', 'assessment'),
    ],
    htmlCode:
      line(150, 46, '培训证书', `color:${red};font-weight:bold;letter-spacing:10px`) +
      line(270, 32, '{0}', `color:${ink};font-weight:bold`) +
      line(340, 18, '参加并完成') +
      line(376, 26, '{1}', `color:${red};font-weight:bold`) +
      line(460, 18, '评定：{10}') +
      line(540, 16, '{2}<br>{3} 年 {4} 月 {5} 日') +
      line(606, 13, '证书编号 {6}', 'color:#6d6455'),
  },
  {
    id: '11',
    name: '课程证书',
    type: certificateKinds.course,
    ...upright,
    configList: [
      ...holderAndItem('课程', '示例课程'),
      ...date(3),
      param(6, '编号', 'BL-0000'),
      param(10, '学习时长', '3小时'),
    ],
    ...boxes(
      text([60, 130, 475, 64], '课程证书', { ...title, color: red }),
      portrait(260, 220),
      text([60, 330, 475, 44], value(0, '姓名'), { fontSize: 30, fontWeight: 'bold' }),
      text([80, 390, 435, 90], `学完课程《${value(1, '课程')}》`, { fontSize: 22 }),
      text([80, 500, 435, 30], `学习时长 ${value(10, '学习时长')}`, { fontSize: 16 }),
      text(
        [80, 545, 435, 50],
        `${value(2, '机构')}<br>${value(3, '年')} 年 ${value(4, '月')} 月 ${value(5, '日')} 日`,
        {
          fontSize: 16,
        },
      ),
      text([80, 606, 435, 24], `证书编号 ${value(6, '编号')}`, { fontSize: 13 }),
    ),
  },
  {
    id: '12',
    name: '考试证书',
    type: certificateKinds.exam,
    ...landscape,
    configList: [
      param(0, '姓名', '张三'),
      param(1, '考试', '示例考试'),
      param(3, '机构', '示例公司'),
      ...date(4),
      param(7, '编号', 'BL-0000'),
      param(11, '分数', '95'),
    ],
    ...boxes(
      text([100, 84, 642, 60], '考试证书', { ...title, color: blue }),
      portrait(690, 90),
      text([100, 176, 642, 44], value(0, '姓名'), { fontSize: 30, fontWeight: 'bold' }),
      text([100, 236, 642, 60], `在“${value(1, '考试')}”中取得 ${value(11, '分数')} 分`, { fontSize: 22 }),
      text(
        [100, 330, 642, 50],
        `${value(3, '机构')}<br>${value(4, '年')} 年 ${value(5, '月')} 月 ${value(6, '日')} 日`,
        {
          fontSize: 16,
        },
      ),
      text([100, 386, 642, 24], `证书编号 ${value(7, '编号')}`, { fontSize: 13 }),
    ),
  },
  {
    id: '13',
    name: '训练营证书',
    type: certificateKinds.class,
    ...landscape,
    configList: [
      ...holderAndItem('班级', '示例班级'),
      ...date(3),
      param(10, '评定', '优秀'),
      param(15, '学时', '24'),
      param(20, '考核', '90分'),
    ],
    ...boxes(
      text([100, 84, 642, 60], '训练营证书', { ...title, color: blue }),
      text([100, 176, 642, 44], value(0, '姓名'), { fontSize: 30, fontWeight: 'bold' }),
      text([100, 236, 642, 60], `完成 ${value(1, '班级')}`, { fontSize: 22 }),
      text(
        [100, 290, 642, 26],
        `${value(15, '学时')} 学时　考核 ${value(20, '考核')}　评定 ${value(10, '评定')}`,
        {
          fontSize: 16,
        },
      ),
      text(
        [100, 340, 642, 50],
        `${value(2, '机构')}<br>${value(3, '年')} 年 ${value(4, '月')} 月 ${value(5, '日')} 日`,
        {
          fontSize: 16,
        },
      ),
    ),
  },
  {
    id: '14',
    name: '岗位胜任证书',
    type: certificateKinds.position,
    ...upright,
    configList: [
      param(0, '姓名', '张三'),
      param(1, '岗位', '示例岗位'),
      param(3, '机构', '示例公司'),
      ...date(4),
    ],
    ...boxes(
      text([60, 140, 475, 64], '岗位胜任证书', { ...title, letterSpacing: 4, color: red }),
      portrait(260, 230),
      text([60, 345, 475, 44], value(0, '姓名'), { fontSize: 30, fontWeight: 'bold' }),
      text([80, 410, 435, 60], `能够胜任“${value(1, '岗位')}”`, { fontSize: 22 }),
      text(
        [80, 530, 435, 50],
        `${value(3, '机构')}<br>${value(4, '年')} 年 ${value(5, '月')} 月 ${value(6, '日')} 日`,
        {
          fontSize: 16,
        },
      ),
    ),
  },
]
