/*
 * Registers the handlers for the home pages, putting fixed page data together with records that
 * change while the platform runs. A home is looked for first among the stored sites and then among
 * the built-in configurations, and a site's own tabs and skin take the place of the common ones.
 * Participant counts are worked out when a request comes and laid over copies of the items, so the
 * shared lists keep their values. Lists of sharers, circles and articles are paged before their
 * rows are completed, which limits the counting to the rows shown.
 */
import type { Platform } from '../../types'
import { homeAPI, type StudyItem } from '../../../src/api/home'
import { pageOf } from '../../core/exchange'
import { filesOrigin } from '../../core/filesOrigin'
import { homeBlocks } from '../../data/home/blocks'
import { englishAdverts, englishBlocks, englishConfigs, isEnglish, plainId } from '../../data/home/english'
import { layoutItems, studyCourses, studySubjects } from '../../data/home/items'
import { adverts, bottomNav, branchSites, homeConfigs } from '../../data/home/pages'
import { lecturers } from '../../data/lecturers'
import { news } from '../../data/news'
import { participantsOf } from '../participants'

/** Home pages: their configuration, surroundings and blocks. */
export function homePages({ get, post, data }: Platform) {
  const { sites } = data.layouts
  const countOf = participantsOf(data)
  // Courses are asked before subjects; an id that is in neither table gives undefined, which the
  // callers allow for.
  const recordOf = (id: string) => data.study.courses.find(id) ?? data.study.subjects.find(id)
  const counted = (items: readonly StudyItem[]) => items.map(item => ({ ...item, visits: countOf(item.id) }))
  // The order matters: a stored site wins over a built-in home with the same id, and the first
  // built-in home answers for an unknown id.
  const home = (id?: string) =>
    sites.find(id) ??
    homeConfigs.find(config => config.id === id || config.organizationId === id) ??
    homeConfigs[0]!

  get(homeAPI.homeIdUrl, ({ query }) => {
    const site = sites.find(query.configId)
    // A stored site is returned whatever the language, because it has no place in homeConfigs from
    // which an English partner could be found by position.
    if (site) return site
    const chosen = home(plainId(query.configId))
    return query.language === '1' ? chosen : englishConfigs[homeConfigs.indexOf(chosen)]
  })
  get(homeAPI.homeConfig, ({ query, visitor }) => {
    // The visitor's own site goes before the organization in the query. A request without a
    // visitor compares with undefined and falls through to the lookup below.
    const own = sites.all().find(({ id }) => id === visitor?.homeSite)
    return own ?? home(query.orgId ?? query.companyId)
  })
  get(homeAPI.branch, ({ query }) => home(query.id))
  get(homeAPI.orgNavConfig, () => ({ switchShow: 1, switchStyle: 'layout-1' }))
  get(homeAPI.homeNavList, ({ query }) => {
    const configs = isEnglish(query.homeConfigId) ? englishConfigs : homeConfigs
    return {
      homeConfig: configs.map(({ id, name, type, organizationId }) => ({ id, name, type, organizationId })),
      businessConfig: branchSites.map(({ id, name }) => ({ id, name, type: 1 })),
    }
  })
  get(homeAPI.homeBottomSetUrl, ({ headers, query }) => {
    // The empty object lets an id without a stored site be destructured: tabs is then undefined
    // and the common navigation is used.
    const { tabs } = sites.find(query.homeConfigId) ?? {}
    if (tabs) return { content: JSON.stringify([{ bottom: tabs }]) }
    // The address is built for each request, since its origin depends on the headers. The changed
    // tab is a copy, so bottomNav stays free of any one caller's origin.
    const discovery = `${filesOrigin(headers)}/media/pages/factory.html`
    const bottom = bottomNav.map(item => (item.id === 'tab-discovery' ? { ...item, url: discovery } : item))
    return { content: JSON.stringify([{ bottom }]) }
  })
  get(homeAPI.cloudInfo, () => ({ liveSupply: data.lives.supplier, skin: 1 }))
  get(homeAPI.skinPeelerUrl, ({ query }) => {
    const { skin } = sites.find(query.homeConfigId) ?? {}
    return skin ? { styles: JSON.stringify(skin) } : {}
  })

  get(homeAPI.homeTemplate, ({ query: { homeConfigId = '' } }) =>
    isEnglish(homeConfigId) ? englishBlocks(homeConfigId) : (homeBlocks[homeConfigId] ?? []),
  )
  const advertsOf: Record<string, number[]> = { 'block-small': [8, 9], 'make-banner': [6, 0, 8, 3] }
  get(homeAPI.homeAdvertUrl, ({ query: { moduleHomeConfigId } }) => {
    const all = isEnglish(moduleHomeConfigId) ? englishAdverts : adverts
    // A block with positions gets those adverts in that order, so 'block-small' shows the ninth
    // and tenth; other blocks get them all.
    return advertsOf[plainId(moduleHomeConfigId)]?.map(index => all[index]) ?? all
  })
  get(homeAPI.homeLayoutDatas, ({ query }) => {
    const items = layoutItems(plainId(query.moduleHomeConfigId))
    // The counter names the field under which the count is sent and is itself taken out. Where an
    // item has a dataId, its participants are counted by that and not by its id in the layout:
    // counter 'visits' with 7 participants gives visits: 7.
    return items
      .slice(0, Number(query.size) || items.length)
      .map(({ counter, ...item }) => ({ ...item, [counter]: countOf(item.dataId ?? item.id) }))
  })
  get(homeAPI.homeNewestOrHottest, ({ query }) => {
    // The fixed choice of one organization skips the filter; elsewhere items whose record has
    // publishClient 1 are left out. The counts are added before sorting, because the order may
    // depend on them.
    const items =
      query.organizationId === 'org-make'
        ? counted([...studyCourses.slice(8, 10), studyCourses[15]!, studySubjects[4]!, studyCourses[0]!])
        : counted([...studyCourses, ...studySubjects].filter(({ id }) => recordOf(id)?.publishClient !== 1))
    // With orderBy '1' the visits decide, otherwise the time in shelveTime; the larger number
    // comes first in both cases.
    const worth = (item: StudyItem) =>
      Number(query.orderBy === '1' ? item.visits : recordOf(item.id)?.shelveTime)
    return pageOf(
      items.sort((one, other) => worth(other) - worth(one)),
      query,
    ).items
  })
  // An id that is not found among the subjects gets subjectType 0, so the answer keeps one row for
  // each id, in the order asked.
  post(homeAPI.homeLayoutDatas_special, ({ form }) =>
    String(form.ids)
      .split(',')
      .map(id => ({ id, subjectType: data.study.subjects.find(id)?.subjectType ?? 0 })),
  )
  get(homeAPI.homeGuessYouLike_URL, () =>
    counted([...studyCourses.slice(0, 7), ...studySubjects.slice(0, 3)]),
  )
  get(homeAPI.homeGuessYouLickTopic_URL, () => counted(studyCourses.slice(8, 12)))
  get(homeAPI.homeNew_URL, ({ query }) => {
    const first = plainId(query.moduleConfigId) === 'make-notes' ? 2 : 0
    return news.slice(first, first + (Number(query.size) || 4))
  })
  get(homeAPI.homeNewMore_URL, ({ query }) => pageOf(news, query))
  get(homeAPI.homeTeacherBillBoardUrl, ({ query }) =>
    lecturers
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

  // The tables are taken out once, but their rows are read inside the handlers, so later changes
  // show in the next answer.
  const { documents, articles, circles, sharers } = data.knowledge
  get(homeAPI.homeHotKnowledge_URL, ({ query }) =>
    documents
      .all()
      .sort((one, other) => other.browseCount - one.browseCount)
      .slice(0, Number(query.size) || 10)
      .map(({ id, name, type, resourceId, browseCount }) => ({ id, name, type, resourceId, browseCount })),
  )
  get(homeAPI.homeBranchShow_URL, () => branchSites)
  get(homeAPI.homeMoreBranchShow_URL, ({ query }) => pageOf(branchSites, query))
  get(homeAPI.homeKnowledgeEnjoy_URL, ({ query }) => {
    const { items } = pageOf(sharers.all(), query)
    return items.map(sharer => {
      // Name and portrait come from the member's record, so a change there needs no second change
      // in the sharer.
      const { fullName, portrait } = data.members.require(sharer.memberId)
      const contentNum = articles.where({ shareId: sharer.id }).length
      return { ...sharer, name: fullName, headPortraitPath: `/${portrait}`, contentNum }
    })
  })
  // An article may lie in several circles and counts in each: one with circleIds of A and B adds 1
  // to both.
  get(homeAPI.homeKnowledgeCircle_URL, ({ query }) => {
    const { items } = pageOf(circles.all(), query)
    return items.map(circle => ({
      ...circle,
      contentNum: articles.all().filter(({ circleIds }) => circleIds.includes(circle.id)).length,
    }))
  })
  get(homeAPI.homeKnowledgeContent_URL, ({ query }) => {
    const { items } = pageOf(articles.all(), query)
    return items.map(({ id, title, introduction, coverPath }) => ({ id, title, introduction, coverPath }))
  })

  post(homeAPI.homeSaveUserBackDatas, () => ({}))
}
