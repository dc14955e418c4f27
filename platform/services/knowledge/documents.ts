/*
 * Registers the handlers for documents, from searching and reading to rating, downloading for
 * points, uploading and opening the file itself. Stored rows hold starting figures for ratings and
 * keepers; itemOf adds what members have given since and turns a row into what the pages show.
 * Access follows two rules: mayRead decides who sees a document in the list and in detail, and the
 * uploader alone may change or delete it. Files come from two places, the built-in ones and the
 * table of uploads, and the last handlers look in both.
 */
import type { Platform } from '../../types'
import {
  knowledgeAPI,
  knowledgeTypes,
  type KnowledgeCategory,
  type KnowledgeItem,
} from '../../../src/api/knowledge'
import { myStudyAPI } from '../../../src/api/profile'
import { systemAPI } from '../../../src/api/system'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import { filesOrigin } from '../../core/filesOrigin'
import { knowledgeCategories, packagePages, type StoredDocument } from '../../data/knowledge/documents'
import { knowledgeFiles, storedFile, typeOfExtension } from '../../data/knowledge/files'
import type { Member } from '../../data/members'
import { mediaFile } from '../media'

type Package = { url?: string; children?: Package[] }

/** Some belong to the department of whoever uploaded them. */
export const mayRead = (
  { members }: Platform['data'],
  { organizationId }: Member,
  { shareScope, uploadMemberId }: StoredDocument,
) => !shareScope || members.require(uploadMemberId).organizationId === organizationId

/** Documents: found, read, rated, kept, downloaded for points, and uploaded. */
export function knowledgeDocuments({ get, post, put, data, now }: Platform) {
  const { documents, downloads, collections } = data.knowledge

  // The stored number is a starting figure to which the kept rows are added: 12 with two rows
  // gives 14.
  const keepersOf = (document: StoredDocument) =>
    document.collectionMemberCount + collections.where({ businessId: document.id }).length
  // The stored average counts with the weight of its ratings: an average of 8 from 3 ratings is
  // 24, a new 9 makes 33, and 33 / 4 = 8.25 is shown as 8.3. Without ratings the answer is 0,
  // which avoids dividing by zero.
  function averageOf({ id, avgScore, ratingCount }: StoredDocument) {
    const given = data.ratings.where({ businessId: id })
    const sum = given.reduce((total, { score }) => total + score, avgScore * ratingCount)
    const count = ratingCount + given.length
    return count ? Math.round((sum / count) * 10) / 10 : 0
  }
  function itemOf(document: StoredDocument): KnowledgeItem {
    // Three fields are held back from the answer; the category's id is replaced by the whole
    // category. The computed fields come after the spread so that they win over the stored
    // avgScore and collectionMemberCount.
    const { categoryId, ratingCount: _, topicIds: __, ...shown } = document
    return {
      ...shown,
      fileType: document.type,
      uploadMember: { fullName: data.members.require(document.uploadMemberId).fullName },
      avgScore: averageOf(document),
      collectionMemberCount: keepersOf(document),
      knowledgeCategory: knowledgeCategories.find(({ id }) => id === categoryId),
    }
  }

  /** A category holds what is filed anywhere below it. */
  const isIn = (categoryId: string, id: string) => categoryId === id || categoryId.startsWith(`${id}-`)
  // The position is the orderType: 0 puts the newest first, 1 the most browsed, 2 the best rated.
  // A missing or unknown number falls back to the newest.
  const orders = [
    ({ createTime }: StoredDocument) => createTime,
    ({ browseCount }: StoredDocument) => browseCount,
    averageOf,
  ]

  get(knowledgeAPI.knowledgeFrontList, ({ member, query }) => {
    const { categoryId, type, orderType, name = '' } = query
    const worth = orders[Number(orderType)] ?? orders[0]!
    const found = documents
      .all()
      .filter(document => mayRead(data, member, document) && document.name.includes(name))
      .filter(document => !categoryId || isIn(document.categoryId, categoryId))
      .filter(document => !type || document.type === Number(type))
      .sort((one, other) => worth(other) - worth(one))
    // Rows are turned into items after paging, so authors and keepers are looked up just for the
    // page shown, while recordCount covers all that was found.
    const { items, recordCount } = pageOf(found, query)
    return { items: items.map(itemOf), recordCount }
  })
  get(knowledgeAPI.judegKnowledgeDownload, ({ member, query }) => ({
    success: downloads.where({ memberId: member.id, businessId: query.id }).length > 0,
  }))
  // The id is encoded because it becomes part of a path, where a slash or question mark would
  // change the address.
  get(knowledgeAPI.encrypted, ({ query }) => ({
    url: systemAPI.filePreview.replace(':id', encodeURIComponent(query.id ?? '')),
    encryption: 0,
  }))
  get(knowledgeAPI.packagePages, ({ params, headers }) => {
    if (params.id !== knowledgeFiles.pages.id) refuse(errorCodes.gone, 'No such package', 404)
    // Works down the tree and copies each page, putting the request's origin before its url. Pages
    // without a url or children do not gain an empty field, and packagePages keeps its relative
    // addresses.
    const placed = <T extends Package>(page: T): T => ({
      ...page,
      ...(page.url && { url: filesOrigin(headers) + page.url }),
      ...(page.children && { children: page.children.map(placed) }),
    })
    return packagePages.map(placed)
  })
  get(knowledgeAPI.knowledgeDetailInfo, ({ member, params }) => {
    const document = documents.require(params.id)
    // Checked before the count goes up, so a refused reader does not add to browseCount. The item
    // returned already includes this visit.
    if (!mayRead(data, member, document)) refuse(errorCodes.noRights, 'Not shared with this member', 403)
    document.browseCount++
    return itemOf(document)
  })

  post(knowledgeAPI.knowledgeDownloadUrl, ({ member, form }) => {
    const document = documents.require(form.id)
    // A document is paid for once: any earlier download by this member ends the call without a
    // charge or a further count.
    const isPaid = downloads.where({ memberId: member.id, businessId: document.id }).length > 0
    if (isPaid) return {}
    // Uploaders pay nothing for their own document, but their first download is recorded and
    // counted like any other.
    if (document.uploadMemberId !== member.id)
      data.pointsBook.movePoints({
        from: member,
        amount: document.integral,
        why: 'download',
        item: document.name,
      })
    // Stored after the points have moved; if that step throws, the member does not count as having
    // paid.
    downloads.insert({ memberId: member.id, businessId: document.id, time: now() })
    document.downloadMemberCount++
    return {}
  })
  post(knowledgeAPI.collected, ({ form }) => void documents.require(form.id))
  get(
    knowledgeAPI.scoreUrl,
    ({ member, query }) => data.ratings.where({ memberId: member.id, businessId: query.businessId })[0],
  )
  post(knowledgeAPI.knowledgeScoreUrl, ({ member, form }) => {
    const score = Number(form.score)
    const document = documents.require(form.id)
    // Written as a negation so that NaN, from a missing or unreadable score, is refused too.
    if (!(score >= 2 && score <= 10)) refuse(3, 'A rating lies between 2 and 10')
    const own = { memberId: member.id, businessId: document.id }
    if (data.ratings.where(own).length) refuse(3, 'Rated already')
    data.ratings.insert({ ...own, businessType: 0, score })
    // Worked out after the insert, so the answer includes the rating just given.
    return { avg: averageOf(document) }
  })

  /** What was uploaded, as a document: a new one, or changes of one's own. */
  post(knowledgeAPI.knowledgeAdd, ({ member, form }) => {
    const known = form.id ? documents.require(form.id) : undefined
    if (known && known.uploadMemberId !== member.id) refuse(errorCodes.noRights, 'Not your document', 403)
    const name = String(form.name ?? '').trim()
    const file = data.files.table.find(form.resourceId)
    // True when an edit keeps its present file. That file need not be in the table of uploads, and
    // the document's resourceId and type then stay as they are.
    const isKnownFile = known?.resourceId === form.resourceId
    if (!name || !(file || isKnownFile)) return refuse(3, 'A document needs a name and a file')
    if (form.categoryId && !knowledgeCategories.some(({ id }) => id === form.categoryId))
      refuse(3, 'No such category')
    // The points are rounded and kept at 0 or above: '2.6' gives 3, while '-5' and unreadable text
    // give 0. Empty pieces are dropped from topicIds, as splitting an empty text gives one empty
    // entry.
    const changes = {
      name,
      categoryId: String(form.categoryId ?? ''),
      description: String(form.description ?? '').slice(0, 3000),
      integral: Math.max(0, Math.round(Number(form.integral) || 0)),
      shareScope: Number(form.shareScope) || 0,
      topicIds: String(form.topicIds ?? '')
        .split(',')
        .filter(Boolean),
      ...(!isKnownFile && {
        resourceId: String(form.resourceId),
        type: typeOfExtension(file!.name.split('.').at(-1)),
      }),
    }
    // The stored row is changed in place, so its counts, ratings, uploader and createTime outlast
    // an edit.
    if (known) return itemOf(Object.assign(known, changes))
    // The first two values are defaults and must stand before the spread, so that the type and
    // file in changes replace them.
    const document = documents.insert({
      type: knowledgeTypes.other,
      resourceId: '',
      ...changes,
      uploadMemberId: member.id,
      browseCount: 0,
      downloadMemberCount: 0,
      collectionMemberCount: 0,
      avgScore: 0,
      ratingCount: 0,
      createTime: now(),
    })
    return itemOf(document)
  })
  get(myStudyAPI.knowledge, ({ member, query }) => {
    // Reversed before paging, so that the first page holds the end of the stored list.
    const { items, recordCount } = pageOf(documents.where({ uploadMemberId: member.id }).reverse(), query)
    return { items: items.map(itemOf), recordCount }
  })
  put(myStudyAPI.myKnowledgeDel, ({ member, params }) => {
    if (documents.require(params.id).uploadMemberId !== member.id) refuse(errorCodes.noRights, '', 403)
    return documents.remove(params.id!) && {}
  })

  get(knowledgeAPI.knowledgeTagIds, ({ query }) =>
    documents.require(query.businessId).topicIds.map(topicId => ({ topicId })),
  )
  post(knowledgeAPI.addTag, ({ form }) => {
    const name = String(form.name ?? '').trim()
    if (!name || name.length > 10) refuse(3, 'A tag has 1 to 10 letters')
    // A tag is a topic of the Q&A community, looked up by its name, so both sides share one list.
    const { id } = data.ask.topics.once({ name }, { name, managers: [], typeId: '' })
    return { id, name }
  })

  // First-level categories lose their parentId, whatever is stored there; the handler for the
  // first level finds them by that.
  const categories: KnowledgeCategory[] = knowledgeCategories.map(({ id, name, parentId, level }) => ({
    id,
    name,
    parentId: level === 1 ? undefined : parentId,
  }))
  get(knowledgeAPI.knowledgeCategory, () => categories)
  get(knowledgeAPI.knowledgefirst, () => categories.filter(({ parentId }) => !parentId))
  // Gives everything below the parent and not just the next level: for '1' both '1-2' and '1-2-3'
  // are found, but not '12', as a hyphen must follow, nor '1' itself.
  get(knowledgeAPI.knowledgechildren, ({ query }) =>
    categories.filter(({ id }) => id !== query.parentId && isIn(id, query.parentId!)),
  )

  get(systemAPI.integralGrade, ({ member }) => ({ totalScore: member.points }))
  /** How a protected file may be opened: by its address, as a PDF in base64, or not at all. */
  get(systemAPI.getDownEncodeAuth, async ({ member, query, headers }) => {
    if (!member || query.id === knowledgeFiles.lockedSheet.id) return {}
    if (query.id === knowledgeFiles.liveSheet.id)
      return { url: `${filesOrigin(headers)}/media/pages/stock.html` }
    // The demo turns no uploads into PDFs.
    if (data.files.table.find(query.id)) return { body: '' }
    const pdf = storedFile(query.id) ?? knowledgeFiles.pdf
    // The path loses its '/media/' because mediaFile is given the rest: '/media/a/b.pdf' is asked
    // for as 'a/b.pdf'.
    return { body: (await mediaFile(pdf.path.replace('/media/', '')))!.bytes.toString('base64') }
  })
  get(systemAPI.cloudFileDownload, ({ query }) => {
    // The service is asked by the document, and knows its file.
    const { resourceId } = documents.find(query.id) ?? { resourceId: query.id }
    const file = storedFile(resourceId)
    const uploaded = data.files.table.find(resourceId)
    // A built-in file is preferred to an upload, and if there is neither the call is refused.
    const { path, size, extention } =
      file ?? (uploaded ? data.files.recordOf(uploaded) : refuse(errorCodes.gone))
    return { url: path, size, extention, type: extention }
  })
}
