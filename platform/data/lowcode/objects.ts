/*
 * Holds the data model behind the company's pages: the objects, their fields and the shared
 * dictionaries. Small builders fix the object id or the application, so that each entry states
 * just what differs. A field's settings and rules are kept as JSON text, and its id is composed of
 * the object's id and its own code. createDataObjects puts everything into tables, while fieldOf
 * finds a field by composing the same id, so it has to be given a code that the object really has.
 */
import type { FieldSettings, StoredField } from '../../../src/lowcode/records/dataFields'
import type { FieldRule } from '../../../src/lowcode/records/fieldRules'
import { Table } from '../../core/table'
import { companyId } from '../organizations'

/** What the company's pages store their values in. */
export interface DataObject {
  id: string
  label: string
  appId: string
  companyId: string
  /** Members' pages of all applications may use it. */
  isCommon?: boolean
}

/** Options that several fields share. */
export interface Dictionary {
  id: string
  name: string
  appId: string
  /**
   * The code is text here, while the options written directly into a field by the options helper
   * carry numbers.
   */
  options: { code: string; label: string; value: string; sort: number; status: 0 | 1 }[]
}

/**
 * These values are also the first part of every field id, so changing one renames all fields of
 * that object. The keys are what callers of fieldOf pass.
 */
export const objectIds = {
  signUp: 'object-sign-up',
  people: 'object-people',
  departments: 'object-departments',
  hazards: 'object-hazards',
  equipment: 'object-equipment',
}

/** What the company's pages and data objects are grouped by. */
export const applications = [{ id: 'books', label: '员工服务' }]

/**
 * The application id matches the one entry in applications, and all objects belong to the same
 * company. Sharing an object between applications is added by the caller through isCommon.
 */
const object = (id: string, label: string): DataObject => ({ id, label, appId: 'books', companyId })

/**
 * Rules are accepted as a list and turned into text by fieldsOf; the other two settings are passed
 * on as they are.
 */
type Rest = Partial<Pick<StoredField, 'required' | 'defaultValue'>> & { rules?: FieldRule[] }

/**
 * Takes the object's id first and returns a builder for its fields, so signUp('name', …) gets the
 * id "object-sign-up-name". Rules are taken out of the last argument before the rest is spread;
 * otherwise the list would replace its JSON text. The default required: 0 stands before that
 * spread so that a field can override it with 1. Left out, settings become "{}" and rules "[]".
 */
const fieldsOf =
  (objectId: string) =>
  (
    code: string,
    label: string,
    dataType: string,
    settings: FieldSettings = {},
    { rules = [], ...rest }: Rest = {},
  ): StoredField => ({
    id: `${objectId}-${code}`,
    objectId,
    code,
    label,
    dataType,
    attrVals: JSON.stringify(settings),
    rules: JSON.stringify(rules),
    required: 0,
    ...rest,
  })

/**
 * This adds the message for an empty value, but does not set the field's own required flag. The
 * fields that use it set required: 1 as well, and the two should stay together.
 */
const needed = (message: string): FieldRule => ({ type: 'REQUIRED', value: 'true', message })
/**
 * Codes are numbers counted from 1 in the order of the labels, so "徒步", "观影" and "球类" get 1, 2 and
 * 3. A label inserted in the middle shifts the codes after it, and with them the meaning of stored
 * values and defaults. An option with status 0 has to be written out by hand, as the activity type
 * does with code 4.
 */
const options = (...labels: string[]) =>
  labels.map((label, index) => ({ code: index + 1, label, status: 1 as const }))

/**
 * The codes are the texts "true" and "false", not booleans; the default of the bus field is
 * written the same way.
 */
const yesAndNo = [
  { code: 'true', label: '需要' },
  { code: 'false', label: '不需要' },
]

/**
 * Each of these builders is bound to one object. Several limits of the fields below stand twice,
 * once in the settings and once in a rule with its message: the name has maxLength 20 and a
 * MAX_LENGTH rule of "20". Change both together, or the settings and the rule will disagree.
 */
const signUp = fieldsOf(objectIds.signUp)
const hazards = fieldsOf(objectIds.hazards)
const equipment = fieldsOf(objectIds.equipment)
const people = fieldsOf(objectIds.people)
const departments = fieldsOf(objectIds.departments)

/** A field of every type, with limits that members meet. */
const fields: StoredField[] = [
  signUp(
    'name',
    '活动名称',
    'SHORT_TEXT',
    { minLength: 2, maxLength: 20 },
    {
      required: 1,
      rules: [
        needed('请填写活动名称'),
        { type: 'MAX_LENGTH', value: '20', message: '活动名称最多 20 个字' },
        { type: 'MIN_LENGTH', value: '2', message: '活动名称至少 2 个字' },
      ],
    },
  ),
  signUp(
    'phone',
    '联系电话',
    'SHORT_TEXT',
    { maxLength: 11 },
    { rules: [{ type: 'REGEXP', value: '^1\\d{10}$', message: '手机号格式不正确' }] },
  ),
  signUp('number', '报名编号', 'AUTO_NUMBER', { fieldPath: 'company.activity.number' }),
  signUp(
    'reason',
    '报名理由',
    'LONG_TEXT',
    { maxLength: 200 },
    { rules: [{ type: 'MAX_LENGTH', value: '200', message: '报名理由最多 200 个字' }] },
  ),
  signUp(
    'people',
    '参加人数',
    'INTEGER',
    { min: 1, max: 10, format: 'INTEGRAL_NUMBER' },
    {
      defaultValue: '2',
      rules: [
        { type: 'MAX_VALUE', value: '10', message: '最多 10 人参加' },
        { type: 'MIN_VALUE', value: '1', message: '至少 1 人参加' },
      ],
    },
  ),
  signUp(
    'budget',
    '人均预算',
    'DECIMAL',
    { min: 0, max: 500, precision: 2, format: 'DECIMAL_NUMBER' },
    { rules: [{ type: 'MAX_VALUE', value: '500.00', message: '人均预算不超过 500 元' }] },
  ),
  signUp(
    'first',
    '第一天',
    'DATE',
    { format: 'YEAR_MONTH_DAY', min: 'currDate,1,d' },
    { required: 1, rules: [needed('请选择第一天'), { type: 'MIN_DATE', message: '最早从明天开始' }] },
  ),
  signUp('last', '最后一天', 'DATE', { format: 'YEAR_MONTH_DAY' }),
  signUp('arrival', '到达时间', 'TIME', { format: 'HOUR_MINUTE' }),
  signUp('bus', '需要班车', 'LOGICAL', { options: yesAndNo }, { defaultValue: 'true' }),
  signUp(
    'kind',
    '活动类型',
    'RADIO',
    { options: [...options('徒步', '观影', '球类'), { code: 4, label: '游泳', status: 0 }] },
    { required: 1, defaultValue: '1', rules: [needed('请选择活动类型')] },
  ),
  signUp(
    'needs',
    '需要准备',
    'CHECK',
    { options: options('饮水', '雨具', '急救包', '零食') },
    { rules: [{ type: 'MAX_CHOOSE', value: '2', message: '最多准备两样' }] },
  ),
  signUp(
    'plan',
    '活动安排',
    'RICH_TEXT',
    { maxLength: 500 },
    { rules: [{ type: 'MAX_LENGTH', value: '500', message: '活动安排最多 500 个字' }] },
  ),
  signUp(
    'photo',
    '活动照片',
    'PICTURE',
    { picNum: 1, picFormat: ['JPG', 'JPEG', 'PNG'], picSize: 2 },
    {
      rules: [
        { type: 'MAX_FILE_NUM_LIMIT', value: '1', message: '只能上传一张照片' },
        { type: 'FILE_TYPE_ERROR', value: 'JPG,JPEG,PNG', message: '请上传 JPG 或 PNG 照片' },
        { type: 'MAX_FILE_SIZE_LIMIT', value: '2', message: '照片不能超过 2 MB' },
      ],
    },
  ),
  signUp(
    'files',
    '活动资料',
    'FILE',
    {
      fileNum: 3,
      doc: { fileFormat: ['PDF', 'DOC', 'DOCX'], fileSize: 10 },
      pic: { fileFormat: ['JPG', 'PNG'], fileSize: 5 },
    },
    {
      rules: [
        { type: 'MAX_FILE_NUM_LIMIT', value: '3', message: '最多上传三份资料' },
        { type: 'FILE_TYPE_ERROR', value: '["PDF","DOC","DOCX","JPG","PNG"]', message: '不支持这种资料' },
        { type: 'MAX_FILE_SIZE_LIMIT', value: '10', message: '资料太大了' },
      ],
    },
  ),
  signUp('leader', '负责人', 'ASSOCIATION', {
    secondType: 'MEMBER',
    associatedObjectId: objectIds.people,
    associatedType: 'ONE_TO_ONE',
  }),
  signUp('teams', '参加部门', 'ASSOCIATION', {
    secondType: 'ORG',
    associatedObjectId: objectIds.departments,
    associatedType: 'ONE_TO_MANY',
  }),
  people('fullName', '姓名', 'SHORT_TEXT', { maxLength: 20 }),
  people('birthday', '生日', 'DATE', { format: 'YEAR_MONTH_DAY', max: 'currDate,0,d' }),
  people('level', '职级', 'RADIO', { options: options('初级', '中级', '高级') }),
  departments('title', '部门名称', 'SHORT_TEXT', { maxLength: 30 }),
  departments('size', '人数', 'INTEGER', { min: 0 }),
  hazards('place', '隐患位置', 'SHORT_TEXT', { maxLength: 50 }),
  hazards('equipment', '涉及设备', 'ASSOCIATION', {
    associatedObjectId: objectIds.equipment,
    associatedType: 'ONE_TO_MANY',
  }),
  equipment('name', '设备名称', 'SHORT_TEXT', { maxLength: 50 }),
]

/**
 * Codes count from 1 as text while sort counts from 0, so "上海", the second city, gets code "2" and
 * sort 1. The value repeats the label, and each option starts with status 1.
 */
const dictionary = (id: string, name: string, ...labels: string[]): Dictionary => ({
  id,
  name,
  appId: 'books',
  options: labels.map((label, index) => ({
    code: String(index + 1),
    label,
    value: label,
    sort: index,
    status: 1,
  })),
})

/**
 * Each call makes new tables, but the field rows come from the one list above, which fieldOf
 * searches too.
 */
export const createDataObjects = () => ({
  objects: new Table<DataObject>('object', [
    object(objectIds.signUp, '活动报名'),
    { ...object(objectIds.people, '人员'), isCommon: true },
    { ...object(objectIds.departments, '部门'), isCommon: true },
    object(objectIds.hazards, '隐患'),
    object(objectIds.equipment, '设备'),
  ]),
  fields: new Table<StoredField>('field', fields),
  dictionaries: new Table<Dictionary>('dict', [
    dictionary('dict-cities', '城市', '北京', '上海', '广州', '成都'),
    dictionary('dict-sizes', '衣服尺码', 'S', 'M', 'L', 'XL'),
  ]),
})

/** A field of one of the company's objects, as pages take it over. */
export const fieldOf = (object: keyof typeof objectIds, code: string) =>
  fields.find(field => field.id === `${objectIds[object]}-${code}`)!
