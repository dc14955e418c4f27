import type { Advert, BottomNavItem, HomeBlock, HomeConfig, NavigationEntry } from '../../src/api/home'
import { courses, subjects } from './catalogue'
import { companyId } from './organizations'

/** The company's own home page, as an administrator put it together. */
export const homeConfigs: HomeConfig[] = [
  {
    id: 'home-company',
    organizationId: companyId,
    name: '柏岭网络学院',
    logoPath: '/media/brand/logo.svg',
    type: 0,
  },
  {
    id: 'home-make',
    organizationId: 'org-make',
    name: '智能制造中心',
    logoPath: '/media/brand/logo.svg',
    type: 0,
  },
]

export const homeBlocks: HomeBlock[] = [
  { id: 'block-banner', moduleCode: 'big-banner', name: '' },
  { id: 'block-nav', moduleCode: 'quick-nav', name: '' },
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

/** Link business types: 1 course, 2 subject. */
const leadsTo = (position: number) =>
  position % 4 === 3
    ? { businessType: 2, businessId: subjects[position % subjects.length]!.id }
    : { businessType: 1, businessId: courses[position]!.id }

export const adverts: Advert[] = Array.from({ length: 12 }, (_, index) => ({
  id: `advert-${index + 1}`,
  title: '',
  appImagePath: `/media/adverts/${String(index + 1).padStart(2, '0')}.webp`,
  ...leadsTo(index),
}))

const entry = (code: string, name: string, i18nKey: string, img: string, url: string): NavigationEntry => ({
  id: `nav-${code}`,
  code,
  name,
  i18nKey,
  img,
  url,
})

export const navigation: NavigationEntry[] = [
  entry('course', '课程', 'lkh.105055', 'book-open', '/study/course/index'),
  entry('subject', '专题', 'lkh.105075', 'layers', '/study/subject/index'),
  entry('exam', '考试', 'lkh.105054', 'clipboard-check', '/activity/exam'),
  entry('gensee', '直播', 'lkh.105059', 'radio', '/activity/gensee'),
  entry('class', '班级', 'lkh.105076', 'users', '/classlist'),
  entry('research', '调研', 'lkh.105051', 'message-square-text', '/activity/research'),
  entry('knowledge', '知识', 'lkh.114314', 'library', '/knowledge'),
  entry('ask', '问吧', 'lkh.client.home.ask', 'circle-help', '/ask'),
  entry('mall', '积分商城', 'lkh.107742', 'gift', '/integral-mall/index'),
  entry('map', '知识图谱', 'lkh.client.home.map', 'network', '/knowledge-map'),
]

const tab = (
  id: string,
  name: string,
  i18nKey: string,
  img: string,
  url: string,
  sort: number,
): BottomNavItem => ({
  id,
  name,
  i18nKey,
  img,
  url,
  sort,
  show: 1,
  msgCount: 0,
})

export const bottomNav: BottomNavItem[] = [
  tab('tab-me', '我的', 'lkh.client.home.me', 'user', '/home/profile', 5),
  tab('tab-home', '首页', 'lkh.client.home.home', 'house', '/home', 1),
  tab('tab-course', '课程', 'lkh.105055', 'book-open', '/home/course', 2),
  tab('tab-discovery', '发现', 'lkh.client.home.discovery', 'compass', '/home/find', 3),
  tab('tab-ask', '问吧', 'lkh.client.home.ask', 'message-circle', '/home/ask', 4),
]
