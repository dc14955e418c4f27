/*
 * Builds the hazard pages: the list of reports, the form in two variants, the read-only view and
 * the equipment picker. The form and the view are both made by reportFields, whose uids are the
 * contract between the parts: load fills the components by uid from the reply, and save reads the
 * same uids back into the request. The report's id travels between pages as a page parameter. The
 * constants are evaluated from top to bottom when the module loads, so the pages that build the
 * form have to stay below the picker's definitions.
 */
import type { ActionEntry } from '../../../../src/lowcode/records/actions'
import { compNames, type ComponentNode } from '../../../../src/lowcode/records/nodes'
import type { ParamRow } from '../../../../src/lowcode/records/params'
import {
  api,
  button,
  cards,
  columns,
  component,
  field,
  from,
  loopItem,
  needed,
  onClick,
  openPage,
  page,
  parameter,
  pill,
  soft,
  system,
  text,
  tip,
  to,
  when,
  words,
} from '../build'
import { fieldOf } from '../objects'
import { pageIds } from '../pageIds'

/**
 * The target is the uid of the cards on the list page. It runs whenever that page becomes visible,
 * so a report sent from the form appears after the form closes.
 */
const refresh: ActionEntry = { type: 'setView', target: 'reports', value: 'refresh' }

/**
 * The pill opens the form without parameters, which makes a new report, while a click on a card
 * opens the read-only view with the id of that row. The view needs this id, since it loads its
 * report without checking for one.
 */
export const hazardsPage = page(
  pageIds.hazards,
  '隐患上报',
  [
    columns(
      'hazards-head',
      [
        [words('to-do', '待我处理', { size: 15, weight: 600, padding: [10, 0, 0] })],
        [pill('new-hazard', '上报隐患', [openPage(pageIds.hazard, 3)])],
      ],
      { padding: [8, 16] },
      {
        typeVal: '高级',
        advanceSettingData: [{ type: 'percentage', value: 1 }, { type: 'fixed' }],
        childListAttr: [{}, { boxOptions: { flex: '0 0 auto' } }],
      },
    ),
    cards(
      'reports',
      [
        columns(
          'report-card',
          [
            [
              words('report-place', `{${loopItem},place,位置}`, { size: 15, weight: 600 }, { clamp: 2 }),
              words('report-text', `{${loopItem},text,说明}`, { size: 13, margin: [4, 0, 0] }, { clamp: 2 }),
              words('report-from', `{${loopItem},reporter,上报人} {${loopItem},time,时间}`, {
                size: 13,
                color: soft,
                margin: [6, 0, 0],
              }),
            ],
          ],
          { padding: [12, 16], ground: '#fff' },
          { click: [openPage(pageIds.hazardReport, 3, { paramConfig: [from('id', [loopItem, 'id'])] })] },
        ),
      ],
      {
        yMargin: '1',
        interfaceInfo: api('get', 'hazard/list'),
        paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
        dataKeys: ['data', 'records'],
        tableTotalConfig: ['data', 'total'],
      },
    ),
  ],
  {},
  { pageEvents: [{ eventType: 'pageVisible', actions: [refresh] }] },
)

/** The words of a rule beside its translation. */
const message = (key: string, words: string) => ({ [key]: words, [`${key}I18n`]: text(words) })

/**
 * Accepted by the doc group of report-files at up to 20 each. Recordings and archives have groups
 * with their own formats and sizes.
 */
const officeFormats = ['PDF', 'DOC', 'DOCX', 'XLS', 'XLSX', 'PPT', 'PPTX', 'TXT', 'CSV', 'HTML', 'EPUB']

/** What a report is made of. `editType` "showText" reads it. */
const reportFields = (editType: 'edit' | 'showText', cropsTo?: string): ComponentNode[] => {
  // Puts the mode of the whole form on a field. The rest is spread last, so an editType inside it
  // would win. The number field goes without this helper because in edit mode it is disabled
  // rather than editable.
  const own = (rest: object) => ({ editType, ...rest })
  // Makes a field required only while editing. In edit mode must('不能为空') gives required 1 plus
  // REQUIRED_ERROR and REQUIRED_ERRORI18n with these words; in showText mode it gives an empty
  // object, so the view carries no such rule.
  const must = (words: string) =>
    editType === 'edit' ? { required: 1, ...message('REQUIRED_ERROR', words) } : {}
  // The limits are stated twice, as settings and inside the messages: 10 photos of 10 MB, 5 files,
  // 20 MB for documents and 200 MB for recordings. Change both together. Without cropsTo the
  // spread adds nothing and photos are not cropped; with '4:3' the cropper opens at that fixed
  // ratio. The equipment field reads chooseEquipment, a constant defined further down, which works
  // because this body runs only when a form or view is built.
  return [
    field(
      compNames.textInput,
      'report-number',
      '编号',
      editType === 'edit'
        ? {
            editType: 'disabled',
            fieldDetail: { dataType: 'AUTO_NUMBER', attrVals: { fieldPath: 'safety.report.number' } },
          }
        : { editType },
    ),
    field(
      compNames.textInput,
      'report-where',
      '隐患位置',
      own(editType === 'edit' ? needed('请填写隐患位置') : {}),
    ),
    field(
      compNames.pictures,
      'report-photos',
      '现场照片',
      own({
        ...must('至少添加一张'),
        ...message('FILE_TYPE_ERROR', '照片只能是 JPG、PNG 或 WEBP'),
        ...message('MAX_FILE_SIZE_LIMIT', '照片不能超过 10 MB'),
        ...message('MAX_FILE_NUM_LIMIT', '最多 10 张照片'),
        type: 1,
        fileNum: 10,
        fileSize: 10,
        ext: ['jpg', 'jpeg', 'png', 'webp'],
        ...(cropsTo && { openCropper: true, cropperRadioType: 'fixed', fixedCropperRadio: cropsTo }),
      }),
    ),
    field(
      compNames.files,
      'report-files',
      '检查表和视频',
      own({
        ...message('FILE_TYPE_ERROR', '不能添加这种文件'),
        ...message('MAX_FILE_SIZE_LIMIT', '文件太大：文档 20 MB，音视频 200 MB'),
        ...message('MAX_FILE_NUM_LIMIT', '最多 5 个文件'),
        fileNum: 5,
        showCreateTime: true,
        fileFormat: {
          doc: { fileFormat: officeFormats, fileSize: 20 },
          audioVideo: { fileFormat: ['MP3', 'MP4', 'MOV', 'M4V'], fileSize: 200 },
          zip: { fileFormat: ['ZIP', 'RAR'], fileSize: 20 },
        },
      }),
    ),
    field(
      compNames.objects,
      'report-equipment',
      '涉及设备',
      own({
        ruleType: 'fieldDetail',
        field: 'equipment',
        fieldDetail: fieldOf('hazards', 'equipment'),
        limitCount: 3,
        showField: 'name',
        dataFormat: 'chosen-equipment',
        bindingInfo: [onClick([chooseEquipment])],
      }),
    ),
    field(
      compNames.people,
      'report-person',
      '负责人',
      own({ ...must('不能为空'), type: 0, isAuth: 0, rootOrganization: [system, 'companyOrganizationId'] }),
    ),
    field(
      compNames.departments,
      'report-departments',
      '抄送部门',
      own({
        type: 1,
        isAuth: 0,
        limitCount: 10,
        showDisabledApartment: 1,
        rootOrganization: [system, 'companyOrganizationId'],
      }),
    ),
    field(compNames.richText, 'report-description', '情况说明', own({ textCount: 500, editorHeight: 140 })),
  ]
}

/**
 * What the picker hands back: the checked rows of equipment-list, each reduced to id, name, place
 * and code. The opening action and the picker page both use this one object, so the two sides
 * agree. Its id is also the dataFormat of the report-equipment field, and rightValue names the uid
 * of the picker's list, so neither can be renamed alone.
 */
const returned = {
  id: 'chosen-equipment',
  code: 'equipment',
  name: '设备',
  dataType: 'ARRAY',
  assignType: 4,
  rightValue: [component, 'equipment-list', 'selectedRows'],
  children: [
    {
      code: 'item',
      dataType: 'OBJECT',
      rightValue: ['item'],
      children: ['id', 'name', 'place', 'code'].map((code): ParamRow => ({
        code,
        dataType: 'SHORT_TEXT',
        assignType: 2,
        rightValue: [code],
      })),
    },
  ],
} satisfies ParamRow

/**
 * Bound to a click on the equipment field. It opens the picker as a big panel from the bottom and
 * expects the returned parameter when the picker is done.
 */
const chooseEquipment = openPage(
  pageIds.equipment,
  1,
  { returnParams: [returned] },
  {
    jumpPopConfig: {
      titleWay: 2,
      title: '选择设备',
      titleI18n: text('选择设备'),
      style: 'bottom',
      size: 'big',
    },
  },
)

/**
 * Checking rows changes nothing on the form by itself. The button's setReturn action passes on the
 * current selectedRows through returnParams, and the form's field receives them.
 */
export const equipmentPage = page(
  pageIds.equipment,
  '选择设备',
  [
    cards(
      'equipment-list',
      [
        words('equipment-name', `{${loopItem},name,名称}`, { size: 15, weight: 600, padding: [12, 16, 0] }),
        words('equipment-place', `{${loopItem},place,位置} {${loopItem},code,编号}`, {
          size: 13,
          color: soft,
          padding: [2, 16, 12],
        }),
      ],
      {
        yMargin: '1',
        isOpenCheckMode: true,
        checkType: 'multiple',
        interfaceInfo: api('get', 'equipment/list'),
        paramsConfig: { query: [{ code: 'current' }, { code: 'size' }] },
        dataKeys: ['data', 'records'],
        tableTotalConfig: ['data', 'total'],
      },
    ),
    button('take-equipment', '选好了', [{ type: 'setSystemAction', subType: 'setReturn' }], {
      padding: [12, 16],
    }),
  ],
  { returnParams: [returned] },
)

/**
 * Each entry reads a component of reportFields by uid, so a renamed field has to be renamed here
 * as well. Choices are sent as ids, the person as a single id, and the description twice, as plain
 * text and as html. The id comes from the page parameter and tells a changed report from a new
 * one. The page closes only on success; on failure no action follows, so the form stays open with
 * what was entered.
 */
const save: ActionEntry = {
  type: 'setInterface',
  isShowLoading: true,
  interfaceInfo: api('post', 'hazard/save'),
  inputParams: {
    body: [
      from('id', [parameter, 'id']),
      from('number', [component, 'report-number']),
      from('place', [component, 'report-where']),
      from('photos', [component, 'report-photos', 'ids']),
      from('files', [component, 'report-files', 'ids']),
      from('equipment', [component, 'report-equipment', 'ids']),
      from('personId', [component, 'report-person', 'detail', 'id']),
      from('departments', [component, 'report-departments', 'ids']),
      from('text', [component, 'report-description', 'detail', 'text'], 'LONG_TEXT'),
      from('html', [component, 'report-description', 'detail', 'html'], 'LONG_TEXT'),
    ],
  },
  returnActions: {
    success: [tip('隐患已上报'), { type: 'setSystemAction', subType: 'closePage' }],
    fail: [],
  },
}
/**
 * Validation stands ahead of save so that the required fields are checked before anything is
 * posted. Being a function, it gives each page its own nodes, and the desktop page can pass a crop
 * ratio.
 */
const form = (cropsTo?: string) => [
  columns('hazard-form', [reportFields('edit', cropsTo)], { ground: '#fff', padding: [16] }),
  button('send-hazard', '提交', [{ type: 'setSystemAction', subType: 'validate' }, save], {
    padding: [12, 16],
  }),
]

/** Where each part of a report is shown. */
const places = {
  'report-number': 'number',
  'report-where': 'place',
  'report-photos': 'photos',
  'report-files': 'files',
  'report-equipment': 'equipment',
  'report-person': 'person',
  'report-departments': 'departments',
  'report-description': 'description',
}
/**
 * Turns places into one assignment per field: 'report-where' with 'place' sets that component from
 * data.place in the reply. A field added to reportFields needs an entry in places, or it stays
 * unfilled on both the form and the view.
 */
const load: ActionEntry = {
  type: 'setInterface',
  isShowLoading: true,
  interfaceInfo: api('get', 'hazard/one'),
  inputParams: { query: [from('id', [parameter, 'id'])] },
  outputParams: Object.entries(places).map(([uid, name]) => to([component, uid], ['data', name])),
}

/**
 * Declares the id that load and save read as a page parameter. The form, its desktop variant and
 * the view share it.
 */
const ofReport = { paramList: [{ id: 'id', name: 'id', dataType: 'SHORT_TEXT', defaultValue: '' }] }
/** A report that is to be changed comes with its id. */
const loadKnown = {
  pageEvents: [
    {
      eventType: 'created',
      actions: [{ conditionGroup: when([[parameter, 'id'], 'notNull']), actions: [load] }],
    },
  ],
}

/**
 * Calling form here runs reportFields, so this line has to stay below chooseEquipment; above it,
 * reading that constant would throw while the module loads.
 */
export const hazardPage = page(pageIds.hazard, '上报隐患', form(), ofReport, loadKnown)

/** The same form for the desktop, where photos are cut. */
export const hazardAtDeskPage = (onDesktop: (one: ComponentNode) => ComponentNode) =>
  page(pageIds.hazardAtDesk, '上报隐患', form('4:3').map(onDesktop), ofReport, loadKnown)

/**
 * Loads on created and again on pageVisible, so additions made through the button's form are shown
 * on return. The button passes the id on, which makes that form load this report instead of
 * starting a new one.
 */
export const hazardReportPage = page(
  pageIds.hazardReport,
  '隐患详情',
  [
    columns('hazard-report', [reportFields('showText')], { ground: '#fff', padding: [16] }),
    button(
      'change-hazard',
      '补充',
      [openPage(pageIds.hazard, 3, { paramConfig: [from('id', [parameter, 'id'])] })],
      { padding: [12, 16] },
      { type: 'contracted' },
    ),
  ],
  ofReport,
  { pageEvents: ['created', 'pageVisible'].map(eventType => ({ eventType, actions: [load] })) },
)
