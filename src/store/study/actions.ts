/*
 * Merges the action groups of the study module into one object, which the module's index imports
 * dynamically. If two groups had an action of the same name, the later spread would win.
 */
import { catalogueActions } from './catalogue'
import { commitActions } from './commits'
import { fileActions } from './files'
import { guardActions } from './guards'
import { openingActions } from './opening'
import { progressActions } from './progress'
import { serviceActions } from './services'
import { supervisionActions } from './supervision'
import { subjectActions } from './subject'

export default {
  ...openingActions,
  ...progressActions,
  ...serviceActions,
  ...fileActions,
  ...commitActions,
  ...guardActions,
  ...supervisionActions,
  ...subjectActions,
  ...catalogueActions,
}
