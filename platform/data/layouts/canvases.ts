/*
 * Composes the sub-site pages from blocks and turns them into canvas records whose layout and
 * extra settings are JSON strings. Each page is first a plain object made with `layout` and
 * `block`, or with `oldBlock` for the quality page, which keeps the earlier format without
 * `client`, `key` and `compAttr`. The role pages from the centre join the same list, so a page can
 * be found by its id whichever side it comes from. The fallback page goes into `templates`
 * instead, one level deeper.
 */
import type { CanvasPage } from '../../../src/api/canvas'
import { navigation } from '../home/pages'
import { companyId } from '../organizations'
import { courseItems } from '../study/courseItems'
import { subjects } from '../study/subjects'
import { centerPages } from './center'
import { block, layout, oldBlock, titled, type Layout } from './build'

/** What the administrators of a sub-site picked by hand. */
const recommendList = [
  { ...courseItems[0]!, resourceType: 1, resourceTypeText: 'lkh.105055' },
  { ...subjects[1]!, resourceType: 2, resourceTypeText: 'lkh.105075' },
  {
    id: 'exam-01',
    name: '安全生产月知识考试',
    coverPath: '/media/covers/exam-01.webp',
    resourceType: 3,
    resourceTypeText: 'lkh.105054',
  },
  {
    id: 'class-01',
    name: '新员工训练营',
    coverPath: '/media/covers/class-01.webp',
    resourceType: 4,
    resourceTypeText: 'lkh.105076',
  },
  {
    id: 'survey-01',
    name: '食堂满意度小调查',
    coverPath: '/media/covers/survey-01.webp',
    resourceType: 5,
    resourceTypeText: 'lkh.105051',
  },
  {
    id: 'live-01',
    name: '产品夜谈：我们怎样做需求取舍',
    coverPath: '/media/covers/live-01.webp',
    resourceType: 6,
    resourceTypeText: 'lkh.105059',
  },
].map(({ id, name, coverPath: image, resourceType, resourceTypeText }) => ({
  id,
  name,
  image,
  resourceType,
  resourceTypeText,
}))

/**
 * `value` refers to the options by their own `value`, not by place: `['1', '3']` stands for start
 * time and number of participants. The three options stay in the list whichever of them are named.
 */
const sortRules = (value: string[]) => ({
  value,
  options: [
    { value: '1', label: '开始时间', labelI18nKey: 'lkh.live.start.time' },
    { value: '2', label: '结束时间', labelI18nKey: 'lkh.105187' },
    { value: '3', label: '参与人数', labelI18nKey: 'lkh.105108' },
  ],
})

/**
 * `settings` is spread last, so a caller can replace any default. The merge is shallow: passing
 * `sortRules` or `dataRange` replaces that whole object, and its other fields must be given again.
 * The catalog is the company itself unless overridden.
 */
const studyList = (settings: object) => ({
  layoutStyle: '2',
  dataRange: { value: ['1', '2'] },
  sortRules: { value: ['0', '1', '2'], options: [] },
  switchCatalog: true,
  switchCostState: true,
  switchStudyState: true,
  switchViewNum: true,
  switchScore: true,
  checkedCatalog: { id: companyId },
  ...settings,
})

/**
 * Each entry of `labelData` is a tab with its own filter. "soon" keeps the five ranges of "all"
 * and adds state 1, while "training" narrows the ranges to 2, 3 and 4 and carries an empty state
 * list.
 */
const activityList = {
  layoutStyle: '1',
  labelData: [
    { id: 'all', name: '全部', i18nKey: 'lkh.113322', dataRangeOptions: ['1', '2', '3', '4', '5'] },
    {
      id: 'soon',
      name: '即将开始',
      i18nKey: 'lkh.client.activity.later',
      dataRangeOptions: ['1', '2', '3', '4', '5'],
      sourceState: [1],
    },
    {
      id: 'training',
      name: '培训',
      i18nKey: 'site.workshop.training',
      dataRangeOptions: ['2', '3', '4'],
      sourceState: [],
    },
  ],
  sortRules: sortRules(['1', '3']),
  switchParticipationStatus: true,
  switchType: true,
  switchPartiNum: true,
  switchCatalog: true,
}

/**
 * Blocks keep the order of the arguments. An id serves as the block's key, its `key` field and its
 * `moduleUniqeId`, so it must differ from the others on the page. `titled` takes the translation
 * key third, which is why the topics and lecturers pass an empty object before it.
 */
const workshop = layout(
  block('workshop-banner', 'AppBigBanner', {}),
  block('workshop-nav', 'AppQuickNav', { regionCode: navigation }),
  block(
    'workshop-picked',
    'AppRecommend',
    titled('车间推荐', { layoutStyle: '1', recommendList }, 'site.workshop.picked'),
  ),
  block('workshop-news', 'AppNews', titled('车间动态', { style: 1, size: 3 }, 'site.workshop.news')),
  block('workshop-custom', 'AppCustom', titled('本周必做', { style: '2' }, 'site.workshop.week')),
  block('workshop-newest', 'AppNewest', titled('新上线的课程', { style: 1 }, 'site.workshop.newest')),
  block('workshop-hottest', 'AppHottest', titled('大家都在学', { style: 1 }, 'site.workshop.hottest')),
  block('workshop-topics', 'AppPopulartTopic', titled('车间热议', {}, 'site.workshop.topics')),
  block('workshop-lecturers', 'AppLecturer', titled('师傅带徒弟', {}, 'site.workshop.lecturers')),
  block('workshop-studies', 'StudyListPage', studyList({})),
)

const activityPage = layout(block('workshop-activities', 'ActivityPanel', activityList))
const documentPage = layout(block('workshop-documents', 'KnowledgeListBlock', {}))
/**
 * The two banner entries carry their targets in different fields: a full address in `linkUrl`, a
 * path within the platform in `positionUrl`.
 */
const peoplePage = layout(
  block('workshop-links', 'APPPostLearningBanner', {
    recommendList: [
      {
        id: 'points',
        image: '/media/adverts/06.webp',
        linkUrl: 'https://bailing.example/points?from=app&share=50%',
        showUrl: true,
      },
      { id: 'courses', image: '/media/adverts/03.webp', positionUrl: '/study/course/index' },
    ],
  }),
  block('workshop-lives', 'LiveScheduleBlock', { switchStatus: true, switchPartiNum: true }),
  block(
    'workshop-positions',
    'PositionChannelBlock',
    titled('成长通道', { showIcon: true, showDesc: true }, 'site.workshop.paths'),
  ),
)

/** As the designer of before saved them. */
const quality = layout(
  oldBlock('quality-banner', 'AppBanner', 'banner', {}),
  oldBlock('quality-newest', 'AppModule', 'newest', { name: '改善方法课', style: 3 }),
  oldBlock('quality-posts', 'AppModule', 'rank-question', {
    name: '大家在问',
    dataRange: '0',
    dataSource: '1',
  }),
  oldBlock('quality-documents', 'AppModule', 'rank-knowledge', { name: '常用资料', dataRange: '0' }),
  oldBlock('quality-custom', 'AppModule', 'layout', { componentName: '改善活动', style: '1' }),
)

/**
 * No translation key is given here, so `titled` leaves out `i18n` and the blocks carry only the
 * literal title.
 */
const maintenance = layout(
  block('maintenance-newest', 'AppNewest', titled('维护课程', { style: 2 })),
  block('maintenance-documents', 'AppPopularKnowledge', titled('设备手册')),
)

/**
 * Only `templates` uses this layout. It sits there as an object under `cubeLayout` and is
 * serialized once with its wrapper; passing it through `canvas` first would leave a string inside
 * the string.
 */
const usual = layout(
  block('usual-nav', 'AppQuickNav', { regionCode: navigation }),
  block('usual-newest', 'AppNewest', titled('新课上架', { style: 3 })),
  block('usual-guess', 'AppGuessYouLike', {}),
)

/**
 * Both strings are made at module load, so later changes to a layout object don't reach the page.
 * Without `extraParam` the field is the text `{}`, which still parses. For the centre's pages
 * `pageSort` is their place in `centerPages`: the student page gets 0, the director page 4, and
 * inserting a page shifts those after it.
 */
const canvas = (id: string, label: string, content: Layout, extraParam: object = {}): CanvasPage => ({
  id,
  label,
  client: 2,
  layout: JSON.stringify(content),
  extraParam: JSON.stringify(extraParam),
})

/** Pages that administrators laid out. */
export const canvases: CanvasPage[] = [
  canvas('canvas-workshop', '总装一车间首页', workshop),
  canvas('canvas-activities', '活动', activityPage, { labelKey: 'site.workshop.activities' }),
  canvas('canvas-documents', '资料', documentPage, { labelKey: 'site.workshop.documents' }),
  canvas('canvas-people', '成长', peoplePage, { labelKey: 'site.workshop.growth' }),
  canvas('canvas-quality', '质量改善小组首页', quality),
  canvas('canvas-maintenance', '设备维护站首页', maintenance),
  ...centerPages.map(({ id, label, labelKey, identity, content }, pageSort) =>
    canvas(id, label, content, { identity, pageSort, labelKey }),
  ),
]

/** What a sub-site shows that has no page of its own yet. */
export const templates = [{ layout: JSON.stringify({ listApp: [{ cubeLayout: usual }] }) }]
