/*
 * Holds the fixed content of the home page: sites, adverts, entries, tabs and community blocks.
 * Most of it is written as short rows that are mapped into full records, with ids made from a code
 * or from the row's position. Adverts and sharers pick courses, subjects and members by position,
 * so reordering those lists changes where an advert leads or who a sharer is.
 */
import type {
  Advert,
  BottomNavItem,
  BranchSite,
  CommunityItem,
  HomeConfig,
  NavigationEntry,
} from '../../src/api/home'
import { courses, subjects } from './catalogue'
import { members } from './members'
import { companyId } from './organizations'

/** The company's own home page, and that of one of its centres. */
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

/** Link business types: 1 course, 2 subject. */
const leadsTo = (position: number) =>
  position % 4 === 3
    ? { businessType: 2, businessId: subjects[position % subjects.length]!.id }
    : { businessType: 1, businessId: courses[position]!.id }

/**
 * Places 3, 7 and 11 lead to subjects, wrapping round if there are few; the others take the course
 * at the same place, so the catalogue needs at least 11 courses. Pictures are numbered from 01 to
 * 12.
 */
export const adverts: Advert[] = Array.from({ length: 12 }, (_, index) => ({
  id: `advert-${index + 1}`,
  title: '',
  appImagePath: `/media/adverts/${String(index + 1).padStart(2, '0')}.webp`,
  ...leadsTo(index),
}))

/**
 * The id is derived from the code, so two entries must not share one.
 */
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
]

/**
 * Each tab starts out shown and without unread messages.
 */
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

/**
 * The place of a tab is in `sort`, not in the order of this list: the first one here has 5.
 */
export const bottomNav: BottomNavItem[] = [
  tab('tab-me', '我的', 'lkh.client.home.me', 'user', '/home/profile', 5),
  tab('tab-home', '首页', 'lkh.client.home.home', 'house', '/home', 1),
  tab('tab-course', '课程', 'lkh.105055', 'book-open', '/home/course', 2),
  tab('tab-discovery', '发现', 'lkh.client.home.discovery', 'compass', '/home/find', 3),
  tab('tab-ask', '问吧', 'lkh.client.home.ask', 'message-circle', '/home/ask', 4),
]

/**
 * The rows are inferred as plain string arrays, whose elements may be undefined to the type
 * checker; hence the assertions.
 */
export const branchSites: BranchSite[] = [
  ['总装一车间', '/media/covers/course-16.webp'],
  ['质量改善小组', '/media/covers/course-09.webp'],
  ['仓储物流班', '/media/covers/course-10.webp'],
  ['设备维护站', '/media/covers/subject-05.webp'],
].map(([name, logoPath], index) => ({ id: `branch-${index + 1}`, name: name!, logoPath: logoPath! }))

/** Members who write for the others. */
export const sharers: CommunityItem[] = [
  ['焊接二十年，慢慢讲', 46, 1280],
  ['把设备图纸讲成故事', 31, 964],
  ['一线质检的放大镜', 28, 715],
  ['仓库里的小发明', 19, 402],
  ['班前会五分钟', 17, 366],
  ['师傅的工具箱', 12, 208],
].map(([desc, contentNum, attentionNum], index) => {
  // Takes the tenth to the fifteenth member, so there must be at least 15.
  const { id, fullName, portrait } = members[index + 9]!
  // `enjoyType` falls by one every two rows: 3, 3, 2, 2, 1, 1. The rows mix texts and numbers, so
  // each value is converted back to the type its field needs.
  return {
    id: `sharer-${id}`,
    name: fullName,
    headPortraitPath: `/${portrait}`,
    enjoyType: 3 - Math.floor(index / 2),
    contentNum: Number(contentNum),
    attentionNum: Number(attentionNum),
    desc: String(desc),
  }
})

/**
 * Ids follow the position, so a circle added at the front renumbers the rest. Unlike the sharers,
 * circles carry no counts and no `enjoyType`.
 */
export const circles: CommunityItem[] = [
  ['机械臂爱好者', '一起给它编新动作', '/media/covers/news-03.webp'],
  ['节能小能手', '从一盏灯开始', '/media/covers/news-05.webp'],
  ['读图会', '每周拆一张图纸', '/media/covers/course-12.webp'],
  ['安全员之家', '把隐患说在前面', '/media/covers/course-01.webp'],
].map(([name, desc, coverPath], index) => ({ id: `circle-${index + 1}`, name: name!, desc, coverPath }))
