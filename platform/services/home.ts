/*
 * Registers the handlers that answer the home page's calls: which home to show, what surrounds it,
 * and the lists that fill its blocks. Catalogue rows are reshaped once, while the module loads,
 * into study items and layout items; the handlers then pick, sort and cut those lists for the
 * request at hand. An id that comes in may belong to the English home, so several handlers test it
 * with isEnglish and use plainId before looking it up in the common tables. Follows are the state
 * that these handlers change, and they are kept in the shared data tables.
 */
import type { Platform } from '..'
import { askBarAPI } from '../../src/api/askBar'
import { homeAPI, type LayoutItem, type StudyItem } from '../../src/api/home'
import { errorCodes, pageOf, refuse } from '../core/exchange'
import * as catalogue from '../data/catalogue'
import { adverts, bottomNav, branchSites, circles, homeConfigs, navigation, sharers } from '../data/home'
import { englishAdverts, englishBlocks, englishConfigs, isEnglish, plainId } from '../data/englishHome'
import { homeBlocks } from '../data/homeBlocks'

const asStudyItem =
  (businessType: 0 | 2) =>
  ({ id, name, coverPath, visits }: catalogue.CatalogueItem): StudyItem => ({
    id,
    name,
    coverPath,
    visits,
    businessType,
  })

/**
 * Courses carry businessType 0 and subjects 2, so both can stand in one mixed list and still be
 * told apart.
 */
const courses = catalogue.courses.map(asStudyItem(0))
const subjects = catalogue.subjects.map(asStudyItem(2))

/**
 * The counter names the field that holds the visits, as the kinds of item are counted under
 * different names: 'viewNumber' with 120 visits gives viewNumber: 120 and no visits field.
 */
const asLayoutItem = (dataType: number, counter: string, item: catalogue.CatalogueItem): LayoutItem => ({
  id: item.id,
  dataType,
  dataName: item.name,
  coverPath: item.coverPath,
  description: item.description,
  [counter]: item.visits,
})

/**
 * These rows are picked by position. If the catalogue lacked one of them, reading its id would
 * throw while the module loads, not when a request comes.
 */
const weekItems = [
  asLayoutItem(2, 'viewNumber', catalogue.lives[0]!),
  asLayoutItem(3, 'joinPersonTime', catalogue.exams[0]!),
  asLayoutItem(1, 'visits', catalogue.classes[0]!),
  asLayoutItem(4, 'viewNumber', catalogue.surveys[0]!),
  asLayoutItem(10, 'visits', catalogue.subjects[0]!),
]

const trainingItems = [
  asLayoutItem(1, 'visits', catalogue.classes[1]!),
  asLayoutItem(3, 'joinPersonTime', catalogue.exams[2]!),
  asLayoutItem(9, 'visits', catalogue.courses[15]!),
  asLayoutItem(2, 'viewNumber', catalogue.lives[1]!),
]

/** Courses that play on the home page itself. */
const videoItems = catalogue.courses.slice(1, 3).map(course => ({
  ...asLayoutItem(9, 'visits', course),
  id: `video-${course.id}`,
  dataId: course.id,
  desc: course.description,
}))

/** Home pages: their configuration, surroundings and blocks. */
export function homePages({ get, post, remove, data }: Platform) {
  // Takes the id of a configuration or of an organization. An unknown or missing id falls back to
  // the first home, so callers need no check of their own.
  const home = (id?: string) =>
    homeConfigs.find(config => config.id === id || config.organizationId === id) ?? homeConfigs[0]!

  get(homeAPI.homeIdUrl, ({ query }) => {
    const chosen = home(plainId(query.configId))
    // The English home is found by the position of the chosen one, so englishConfigs has to keep
    // the order of homeConfigs.
    return query.language === '1' ? chosen : englishConfigs[homeConfigs.indexOf(chosen)]
  })
  get(homeAPI.homeConfig, ({ query }) => home(query.orgId ?? query.companyId))
  get(homeAPI.branch, ({ query }) => home(query.id))
  get(homeAPI.orgNavConfig, () => ({ switchShow: 1, switchStyle: 'layout-1' }))
  get(homeAPI.homeNavList, ({ query }) => {
    const configs = isEnglish(query.homeConfigId) ? englishConfigs : homeConfigs
    return {
      homeConfig: configs.map(({ id, name, type, organizationId }) => ({ id, name, type, organizationId })),
    }
  })
  get(homeAPI.homeBottomSetUrl, () => ({ content: JSON.stringify([{ bottom: bottomNav }]) }))
  get(homeAPI.cloudInfo, () => ({ liveSupply: 1, skin: 1 }))
  get(homeAPI.skinPeelerUrl, () => ({}))

  get(homeAPI.homeTemplate, ({ query: { homeConfigId = '' } }) =>
    isEnglish(homeConfigId) ? englishBlocks(homeConfigId) : (homeBlocks[homeConfigId] ?? []),
  )
  // Positions in the advert list, in the order shown. They are applied to the English list too, so
  // both lists must keep the same order. A block that is not named here gets the whole list.
  const advertsOf: Record<string, number[]> = { 'block-small': [8, 9], 'make-banner': [6, 0, 8, 3] }
  get(homeAPI.homeAdvertUrl, ({ query: { moduleHomeConfigId } }) => {
    const all = isEnglish(moduleHomeConfigId) ? englishAdverts : adverts
    return advertsOf[plainId(moduleHomeConfigId)]?.map(index => all[index]) ?? all
  })
  get(homeAPI.homeNavigation, () => navigation)
  const layoutItems: Record<string, LayoutItem[]> = {
    'block-videos': videoItems,
    'make-training': trainingItems,
  }
  get(homeAPI.homeLayoutDatas, ({ query }) => {
    const items = layoutItems[plainId(query.moduleHomeConfigId)] ?? weekItems
    // A missing, zero or unreadable size counts as false and gives the whole list; a size of 2
    // gives the first two.
    return items.slice(0, Number(query.size) || items.length)
  })
  get(homeAPI.homeNewestOrHottest, ({ query }) => {
    // Both branches build a new array, so the sort below, which works in place, leaves the shared
    // courses and subjects in their order.
    const items =
      query.organizationId === 'org-make'
        ? [...courses.slice(8, 10), courses[15]!, subjects[4]!, courses[0]!]
        : [...courses.slice(4, 10), ...subjects.slice(1, 3)]
    const sorted = query.orderBy === '1' ? items.sort((one, other) => other.visits! - one.visits!) : items
    return pageOf(sorted, query).items
  })
  post(homeAPI.homeLayoutDatas_special, ({ form }) =>
    String(form.ids)
      .split(',')
      .map(id => ({ id, subjectType: 1 })),
  )
  get(homeAPI.homeGuessYouLike_URL, () => [...courses.slice(0, 7), ...subjects.slice(0, 3)])
  get(`${homeAPI.homeGuessYouLickTopic_URL}/:id`, () => courses.slice(8, 12))
  get(homeAPI.homeNew_URL, ({ query }) => {
    // The notes block starts at the third piece of news: with a size of 3 it gets positions 2 to
    // 4, and without a size four pieces.
    const first = plainId(query.moduleConfigId) === 'make-notes' ? 2 : 0
    return catalogue.news.slice(first, first + (Number(query.size) || 4))
  })
  get(homeAPI.homeNewMore_URL, ({ query }) => pageOf(catalogue.news, query))
  // Moves the personal fields into a nested lecturer and replaces the organization's id with its
  // name; the other fields stay on the outer object.
  get(homeAPI.homeTeacherBillBoardUrl, ({ query }) =>
    catalogue.lecturers
      .slice(0, Number(query.size) || 5)
      .map(({ organizationId, memberId, headPortraitPath, levelName, ...rest }) => ({
        ...rest,
        lecturer: {
          memberId,
          headPortraitPath,
          levelName,
          organizationName: data.organizations.require(organizationId).name,
        },
      })),
  )

  /** The first of a list by the number that it is ranked by. */
  const ranked = <T extends object>(path: string, items: readonly T[], by: keyof T) =>
    get(path, ({ query }) =>
      [...items].sort((one, other) => Number(other[by]) - Number(one[by])).slice(0, Number(query.size) || 10),
    )
  // The last argument names the numeric field to rank by, highest first. The list is copied before
  // sorting, as the catalogue is shared with other handlers.
  ranked(homeAPI.homeHotKnowledge_URL, catalogue.documents, 'browseCount')
  ranked(homeAPI.homeHotTopic_URL, catalogue.topics, 'watchedCount')
  ranked(homeAPI.homeHotQuestion_URL, catalogue.questions, 'answerCount')
  // Narrows the member's follows to the topics asked about, given as ids with commas between them.
  // Without hotTopics nothing matches and the list is empty.
  get(homeAPI.homeTopicTrueDatas, ({ member, query }) =>
    data.follows
      .where({ memberId: member.id })
      .filter(({ businessId }) => query.hotTopics?.split(',').includes(businessId)),
  )
  post(askBarAPI.follow, ({ member, form }) =>
    data.follows.once({ memberId: member.id, businessId: form.businessId }, { memberId: '', businessId: '' }),
  )
  // The id is that of the follow, not of what is followed. The owner is compared before the
  // removal, which relies on refuse not returning.
  remove(`${askBarAPI.follow}/:id`, ({ member, params }) => {
    if (data.follows.require(params.id).memberId !== member.id) refuse(errorCodes.noRights)
    data.follows.remove(params.id!)
    return { result: 1 }
  })

  get(homeAPI.homeBranchShow_URL, () => branchSites)
  get(homeAPI.homeMoreBranchShow_URL, ({ query }) => pageOf(branchSites, query))
  get(homeAPI.homeKnowledgeEnjoy_URL, () => sharers)
  get(homeAPI.homeKnowledgeCircle_URL, () => circles)
  get(homeAPI.homeKnowledgeContent_URL, () =>
    catalogue.articles.map(({ description, ...article }) => ({ ...article, desc: description })),
  )
  get(homeAPI.homeTopicList_URL, ({ query }) => pageOf(catalogue.topics, query))

  post(homeAPI.homeSaveUserBackDatas, () => ({}))
}
