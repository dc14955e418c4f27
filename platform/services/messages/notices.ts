/*
 * Serves a member's notices and mentions through one set of helpers that work on either table:
 * list, count unread, mark as read and remove. Bulk changes pick their rows from the member's own
 * messages, so other ids are passed over without an error. The number of to-dos comes in as a
 * function and is asked for only when all the counts are wanted together.
 */
import type { Platform } from '../../types'
import { messageAPI } from '../../../src/api/message'
import { errorCodes, pageOf, refuse } from '../../core/exchange'
import { filesOrigin } from '../../core/filesOrigin'
import type { Table } from '../../core/table'
import type { Member } from '../../data/members'
import { filesRoot } from '../../data/study/courses'

interface Message {
  id: string
  memberId: string
  createTime: number
  readStatus: number
}

/** Notices and mentions: each member reads, and takes away, their own. */
export function notices(
  { get, put, remove, data: { messages } }: Platform,
  countTodos: (member: Member) => number,
) {
  // Newest first. The filter makes a new array, so sorting does not disturb the table and rows can
  // be removed while a caller loops over the result.
  const ofMember = <T extends Message>(table: Table<T>, memberId: string) =>
    table
      .all()
      .filter(message => message.memberId === memberId)
      .sort((one, other) => other.createTime - one.createTime)
  const unread = (table: Table<Message>, { id }: Member) =>
    ofMember(table, id).filter(({ readStatus }) => readStatus === 0).length
  /** Nobody changes a colleague's messages, whatever ids they send. */
  const chosen = <T extends Message>(table: Table<T>, { id }: Member, ids = '') => {
    // Ids come as one text, such as "3,7". Without ids the set holds just an empty text, which
    // matches no message with a real id.
    const wanted = new Set(ids.split(','))
    return ofMember(table, id).filter(message => wanted.has(message.id))
  }
  // The helpers need only the four fields of Message, so both tables are viewed through that type.
  // They stay the same tables: a change made here shows in messages.notices too.
  const noticeTable = messages.notices as unknown as Table<Message>
  const mentionTable = messages.mentions as unknown as Table<Message>

  get(messageAPI.allCounts, ({ member }) => ({
    todoCount: countTodos(member),
    innerCount: unread(noticeTable, member),
    atCount: unread(mentionTable, member),
  }))
  get(messageAPI.noticeCount, ({ member }) => ({ count: unread(noticeTable, member) }))
  get(messageAPI.atCount, ({ member }) => ({ num: unread(mentionTable, member) }))

  get(messageAPI.homeMessageNotice_URL, ({ member, query }) => {
    const all = ofMember(messages.notices, member.id).filter(
      ({ readStatus }) => query.readStatus === undefined || readStatus === Number(query.readStatus),
    )
    // Paging comes before shortening, so only the rows of the asked page have their markup
    // stripped.
    const { items, recordCount } = pageOf(all, query)
    /** The list shows how a notice begins. */
    const beginning = (html: string) =>
      `${html
        .replace(/<[^>]*>/g, ' ')
        .trim()
        .slice(0, 60)}`
    // The full content stays out of the list. Tags turn into blanks, which keeps the words of
    // neighbouring paragraphs apart: "<p>One</p><p>Two</p>" does not become "OneTwo".
    return {
      items: items.map(({ content, ...notice }) => ({ ...notice, textContent: beginning(content) })),
      recordCount,
    }
  })
  get(messageAPI.homeMessageDetails_URL, ({ member, params, headers }) => {
    const notice = messages.notices.require(params.id)
    // Somebody else's notice is answered as if it did not exist, not as forbidden.
    if (notice.memberId !== member.id) refuse(errorCodes.gone, 'No such notice', 404)
    // Opening a notice is what marks it as read, on the record itself, so the next unread count is
    // lower.
    notice.readStatus = 1
    // The replacement is made on a copy for each request, since the origin depends on its headers;
    // the stored content keeps filesRoot.
    return { ...notice, content: notice.content.replaceAll(filesRoot, filesOrigin(headers)) }
  })
  get(messageAPI.findNotice, ({ member, query }) => {
    const notice = messages.notices.find(query.msgId)
    // A missing notice and a colleague's give the same empty answer, and neither is an error.
    return notice?.memberId === member.id ? { id: notice.id } : {}
  })

  const read = (table: Table<Message>) => (ids: string | undefined, member: Member) => {
    for (const message of chosen(table, member, ids)) message.readStatus = 1
    return { result: 1 }
  }
  const take = (table: Table<Message>) => (ids: string | undefined, member: Member) => {
    for (const { id } of chosen(table, member, ids)) table.remove(id)
    return { result: 1 }
  }
  put(messageAPI.readNotices, ({ member, query }) => read(noticeTable)(query.ids, member))
  put(messageAPI.homeMessageDeleteSomeOne_URL, ({ member, query }) => take(noticeTable)(query.ids, member))
  put(messageAPI.atMe, ({ member, query }) => read(mentionTable)(query.ids, member))
  remove(messageAPI.atMe, ({ member, query }) => take(mentionTable)(query.ids, member))
  get(messageAPI.atMe, ({ member, query }) => pageOf(ofMember(messages.mentions, member.id), query))
}
