/*
 * Collects the pages of the demo company into one list and exports a copy made through JSON. Pages
 * refer to each other by id, and while copying, each targetPage that matches a listed page is
 * completed with that page's name and return parameters.
 */
import type { PageConfig } from '../../../../src/lowcode/records/pages'
import { page, pageVariable } from '../build'
import { pageIds } from '../pageIds'
import { everyComponent } from '../sample'
import { actionsAtDeskPage, actionsPage } from './actions'
import { circleAtDeskPage, circlePage } from './circle'
import { circlesPage } from './circles'
import { bookPage } from './book'
import { equipmentPage, hazardAtDeskPage, hazardPage, hazardReportPage, hazardsPage } from './hazards'
import { booksPage } from './books'
import { ledgerPages } from './ledger'
import { loansPage } from './loans'
import { orderPage, titlesPage } from './order'
import { deskPage, onDesktop, wishPage } from './more'
import { personalPages } from './personal'
import { longPage, practicePage } from './practice'
import { mixedPage, signUpAtDeskPage, signUpPage } from './signUp'
import { classPage } from './trainingClass'

/** A page with its last save. */
export type StoredPage = PageConfig & { revision?: number; mark?: string }

/**
 * Only pages in this list can be found as targets, so a new page has to be added here. The
 * functions that build desktop variants get onDesktop from here.
 */
const written: PageConfig[] = [
  booksPage,
  bookPage,
  loansPage,
  wishPage,
  deskPage,
  classPage,
  circlesPage,
  circlePage,
  circleAtDeskPage(onDesktop),
  hazardsPage,
  hazardPage,
  hazardAtDeskPage(onDesktop),
  hazardReportPage,
  equipmentPage,
  signUpPage,
  signUpAtDeskPage(onDesktop),
  mixedPage,
  ...ledgerPages,
  orderPage,
  titlesPage,
  practicePage,
  longPage,
  ...personalPages,
  actionsPage,
  actionsAtDeskPage,
  page(pageIds.components, '样式一览', everyComponent, {
    variableConfig: [pageVariable('result', '—', 'SHORT_TEXT'), pageVariable('count', 13)],
  }),
]

/** The pages that the demo company configured. Those that open others know them as the designer notes them. */
export const pages: PageConfig[] = JSON.parse(JSON.stringify(written), (key, value) => {
  // Relies on targetPage being an object with an id. Other keys give false and unknown ids
  // undefined, and both leave the value as it was.
  const target = key === 'targetPage' && written.find(({ id }) => id === value.id)
  if (!target) return value
  // The value is spread last, so a name or returnParams already noted on the reference wins over
  // the target's.
  return { name: target.name, returnParams: target.settings.default?.returnParams, ...value }
})
