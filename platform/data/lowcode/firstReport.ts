import { Table } from '../../core/table'
import { reportFiles } from './reportFiles'
import { equipment, firstReportId, reportPhotos, type HazardReport } from './reports'

/** One report lies ready, with a file of each kind. */
export const createReports = () =>
  new Table<HazardReport>('report', [
    {
      id: String(firstReportId),
      memberId: 'member-02',
      number: 'YH-0001',
      place: '总装车间二层护栏',
      photos: reportPhotos.map(({ id }) => `${id}_0`).join(),
      files: reportFiles.map(({ id }) => id).join(),
      equipment: equipment[0]!.id,
      personId: 'member-03',
      departments: 'org-safety,org-quality',
      text: '护栏底座松动，请先拉警戒线，再安排加固。',
      html: '<p>护栏底座<strong>松动</strong>，请先拉警戒线，再安排加固。</p>',
      time: Date.now() - 3_600_000,
    },
  ])
