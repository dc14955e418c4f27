/*
 * Takes in hazard reports and lists them for the person named to see to them. A form is trimmed
 * and checked first, then it updates an earlier report or becomes a new one. Photos, files and
 * equipment stay comma-separated ids in the store and are split where they must be counted or
 * matched.
 */
import type { Platform } from '../../types'
import { equipment, firstReportId, type HazardReport } from '../../data/lowcode/reports'
import { answer, bareId, No, part, serveList } from './replies'

/**
 * Empty pieces are dropped, so a text of ',' counts as no photo at all.
 */
const listed = (ids: string) => ids.split(',').filter(Boolean)
const textOf = (value: unknown) => String(value ?? '').trim()

/** What the form checks is checked again. */
function readReport(form: Record<string, unknown>) {
  // The first demand that fails throws, so their order below decides which message the member
  // sees.
  const demand = (holds: unknown, code: number, message: string) => {
    if (!holds) throw new No(code, message)
  }
  const report = {
    number: textOf(form.number),
    place: textOf(form.place),
    photos: textOf(form.photos),
    files: textOf(form.files),
    equipment: textOf(form.equipment),
    personId: textOf(form.personId),
    departments: textOf(form.departments),
    text: textOf(form.text),
    html: textOf(form.html),
  }
  demand(report.place, 51041, '请填写隐患位置')
  demand(listed(report.photos).length, 51042, '请至少添加一张照片')
  demand(report.personId, 51043, '请选择负责人')
  return report
}

/** Hazards: members report them, and name who sees to each. */
export function hazardReports({ get, post, data: { reports, members }, now }: Platform) {
  // Needs the reporter to exist, as `require` looks them up. The 'sv' format writes year-month-day
  // and then the time with seconds; its first 16 characters end after the minutes.
  const shownOf = (report: HazardReport) => ({
    id: bareId(report.id),
    number: report.number,
    place: report.place,
    text: report.text,
    reporter: members.require(report.memberId).fullName,
    time: new Date(report.time).toLocaleString('sv').slice(0, 16),
    photos: { ids: report.photos },
    files: { ids: report.files },
    equipment: {
      ids: report.equipment,
      detail: equipment.filter(({ id }) => listed(report.equipment).includes(id)),
    },
    person: { ids: report.personId },
    departments: { ids: report.departments },
    description: { detail: { text: report.text, html: report.html } },
  })
  const named = (memberId: string) => reports.where({ personId: memberId }).reverse()

  serveList(get, 'api/v1/saas/hazard/list', ({ member, query }) => ({
    records: part(named(member.id), query).map(shownOf),
    total: named(member.id).length,
  }))
  /** Who reported it and who sees to it may read and complete it. */
  function concerning(memberId: string, id: unknown) {
    const report = reports.find(String(id))
    // A report of others gets the same reply as one that does not exist, so the reply does not
    // tell which ids are in use.
    if (!report || ![report.personId, report.memberId].includes(memberId))
      throw new No(51040, '没有找到这条隐患')
    return report
  }
  get(
    'api/v1/saas/hazard/one',
    answer(({ member, query }) => shownOf(concerning(member.id, query.id))),
  )
  post(
    'api/v1/saas/hazard/save',
    answer(({ member, form }) => {
      const report = readReport(form)
      // Sent again after a lost answer, it is still the same report.
      const sentBefore = () =>
        report.number ? reports.where({ memberId: member.id, number: report.number })[0] : undefined
      // An id in the form wins, and the member must then be concerned with that report. Otherwise
      // the member's own report with the same number is taken. An empty number matches nothing, or
      // two reports without one would be taken for the same.
      const earlier = form.id ? concerning(member.id, form.id) : sentBefore()
      // `report` holds no id, member or time, so an update keeps who first reported it and when. A
      // new id is the first id plus the count of rows: with 3 reports stored it is `firstReportId`
      // + 3, which stays unique as long as none is removed.
      if (earlier) Object.assign(earlier, report)
      else
        reports.insert({
          ...report,
          id: String(firstReportId + BigInt(reports.all().length)),
          memberId: member.id,
          time: now(),
        })
    }),
  )
  serveList(get, 'api/v1/saas/equipment/list', ({ member: _, query }) => ({
    records: part(equipment, query),
    total: equipment.length,
  }))
}
