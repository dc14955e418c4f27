/*
 * Lists the blocks of two home pages, the company's and a centre's, under the ids that
 * `homeConfigs` gives those pages. A layout block holds no items itself: they are looked up by the
 * block's id through `layoutItems`. `englishBlocks` makes the second edition from these same lists
 * and finds an English name by the Chinese one, so a block that is renamed here needs its new name
 * there as well.
 */
import type { HomeBlock } from '../../../src/api/home'
import { navigation } from './pages'

/**
 * `regionCode` is a string whose form depends on the block: the whole navigation list as JSON for
 * the quick navigation, a plain word such as `rank-topic` for the `hot` blocks, a small JSON
 * object for the articles. The three `hot` blocks share a module code and differ by that word. Of
 * the two layout blocks, `block-videos` has a list of its own in `blockItems`; `block-week` has
 * none and falls back to the week's items.
 */
const companyBlocks: HomeBlock[] = [
  { id: 'block-banner', moduleCode: 'big-banner', name: '' },
  { id: 'block-nav', moduleCode: 'quick-nav', name: '', regionCode: navigation },
  { id: 'block-notice', moduleCode: 'news', name: '学院资讯', appStyle: 'app-news-1', size: 4 },
  { id: 'block-guess', moduleCode: 'guess-you-like', name: '猜你喜欢' },
  {
    id: 'block-newest',
    moduleCode: 'newest',
    name: '新课上架',
    componentsStyle: '1',
    orderBy: 2,
    companyType: 1,
  },
  { id: 'block-small', moduleCode: 'small-banner', name: '' },
  {
    id: 'block-hottest',
    moduleCode: 'hottest',
    name: '大家都在学',
    componentsStyle: '2',
    orderBy: 1,
    dataRange: 0,
    companyType: 1,
  },
  { id: 'block-week', moduleCode: 'layout', name: '本周活动', appStyle: 'layout-2' },
  { id: 'block-videos', moduleCode: 'layout', name: '三分钟一课', appStyle: 'layout-3' },
  {
    id: 'block-lecturer',
    moduleCode: 'lecturer',
    name: '金牌讲师',
    size: 5,
    extraParam: { moduleUniqeId: 'lecturers' },
  },
  { id: 'block-documents', moduleCode: 'hot', name: '热门知识', regionCode: 'rank-knowledge', dataRange: 0 },
  { id: 'block-topics', moduleCode: 'hot', name: '热门话题', regionCode: 'rank-topic', dataRange: 0 },
  { id: 'block-questions', moduleCode: 'hot', name: '大家在问', regionCode: 'rank-question', dataRange: 0 },
  {
    id: 'block-articles',
    moduleCode: 'knowledge-content',
    name: '同事写的',
    componentsStyle: 'layout-1',
    regionCode: '{"sortingRules":0}',
    companyType: 1,
  },
]

/**
 * Ids start with `make-` here and with `block-` above, so none stands in both lists.
 * `make-training` has to keep its id, since `blockItems` finds the training items by it.
 */
const centreBlocks: HomeBlock[] = [
  { id: 'make-banner', moduleCode: 'big-banner', name: '' },
  { id: 'make-nav', moduleCode: 'quick-nav', name: '', regionCode: navigation },
  {
    id: 'make-newest',
    moduleCode: 'newest',
    name: '车间新课',
    componentsStyle: '3',
    orderBy: 2,
    companyType: 2,
  },
  { id: 'make-branches', moduleCode: 'branch', name: '班组专区', appStyle: 'layout-1', size: 6 },
  { id: 'make-news', moduleCode: 'news', name: '中心动态', appStyle: 'app-news-2', size: 3 },
  {
    id: 'make-sharers',
    moduleCode: 'knowledge-enjoy',
    name: '老师傅开讲',
    regionCode: '{"sortingRules":1}',
    companyType: 1,
  },
  { id: 'make-training', moduleCode: 'layout', name: '本月实训', appStyle: 'layout-1' },
  {
    id: 'make-circles',
    moduleCode: 'knowledge-circle',
    name: '技术圈子',
    componentsStyle: 'layout-1',
    regionCode: '{"sortingRules":1}',
    companyType: 3,
  },
  {
    id: 'make-hottest',
    moduleCode: 'hottest',
    name: '大家都在练',
    componentsStyle: '1',
    orderBy: 1,
    dataRange: 1,
    companyType: 2,
  },
  { id: 'make-notes', moduleCode: 'news', name: '安全提示', appStyle: 'app-news-3', size: 4 },
]

/** What each home page shows, from top to bottom, as its administrators put it together. */
export const homeBlocks: Record<string, HomeBlock[]> = {
  'home-company': companyBlocks,
  'home-make': centreBlocks,
}
