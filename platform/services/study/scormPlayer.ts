import type { Platform } from '../../types'
import { courseAPI } from '../../../src/api/courseStudy'
import { FileReply, fromText } from '../../core/exchange'
import { studyRecords } from './records'

/** The player's page: it offers what the items of a package look for in the frames above them. */
const playerPage = (visitId: string, item: string, values: object) => `<!doctype html>
<html><meta charset="utf-8"><link rel="icon" href="data:,">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, iframe { width: 100%; height: 100%; margin: 0; border: 0 } iframe { display: block }</style>
<script>
const values = ${JSON.stringify(values).replaceAll('<', '\\u003c')}
const keep = () => {
  const body = new URLSearchParams({ visit: ${JSON.stringify(visitId)}, values: JSON.stringify(values) })
  navigator.sendBeacon('values', body)
  return 'true'
}
window.API = {
  LMSInitialize: () => 'true',
  LMSGetValue: name => values[name] ?? '',
  LMSSetValue: (name, value) => { values[name] = value; return 'true' },
  LMSCommit: keep,
  LMSFinish: keep,
  LMSGetLastError: () => '0',
  LMSGetErrorString: () => '',
  LMSGetDiagnostic: () => '',
}
</script>
<iframe src="${item.replace(/["<&]/g, encodeURIComponent)}"></iframe></html>`

/** Plays SCORM packages, and keeps what members did in them. The service that makes a visit's id is the only one to know it. */
export function scormPlayer({ get, post, data, now }: Platform) {
  const { visits } = data.study
  const { sectionById, standAt, progressOf } = studyRecords({ data, now })

  get(courseAPI.getCourseScorm, ({ member, query }) => {
    const section = sectionById(query.sectionId!)
    standAt(member, section)
    const reached = progressOf(member, section)
    reached.finishStatus ||= 1
    const { id } = visits.once(
      { memberId: member.id, sectionId: section.id, itemId: query.scormId },
      { memberId: member.id, sectionId: section.id, itemId: query.scormId!, values: {} },
    )
    return { id }
  })

  for (const page of ['scorm_api.jsp', 'url_api.jsp'])
    get(`scorm-player/${page}`, ({ query }) => {
      const { id, values } = visits.require(query.companyId)
      const html = playerPage(id, query.scoUrl!, values)
      return new FileReply(Buffer.from(html), 'text/html; charset=utf-8', {
        'cache-control': 'no-store',
        'access-control-allow-origin': '*',
      })
    })

  post('scorm-player/values', ({ form }) => {
    const visit = visits.require(form.visit)
    visit.values = fromText(form.values, visit.values)
    // A passed test finishes the section, whatever the other items say.
    if (visit.values['cmi.core.lesson_status'] !== 'passed') return {}
    const reached = progressOf(data.members.require(visit.memberId), sectionById(visit.sectionId))
    reached.finishStatus = 2
    return {}
  })
}
