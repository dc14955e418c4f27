/*
 * Gathers the components and modules that the engine's libraries have in common and hands them out
 * in one object, keyed by their paths. Modules imported with `* as` are given as whole namespaces,
 * so a user picks the export it needs from them; a `.vue` entry can be used as it is. The http
 * module is shared for its state as well: `engineHttpBase` keeps the host that an installed
 * library sets, and the named export and the one in `modules` are the same object. A second copy
 * of that module would have a host of its own, empty until set.
 */
import BottomSheet from '@/components/BottomSheet.vue'
import BlockGrid from '@/components/blocks/BlockGrid.vue'
import CoverCard from '@/components/blocks/CoverCard.vue'
import HomeIndexSection from '@/components/blocks/HomeIndexSection.vue'
import ThreeSwiperGrid from '@/components/blocks/ThreeSwiperGrid.vue'
import SwiperComponents from '@/components/carousel/SwiperComponents.vue'
import CImage from '@/components/CImage.vue'
import FilterBar from '@/components/filter/bar/FilterBar.vue'
import * as useCategoryFilter from '@/components/filter/bar/useCategoryFilter'
import * as useTopicFilter from '@/components/filter/bar/useTopicFilter'
import ListInPage from '@/components/list/ListInPage.vue'
import * as usePagedList from '@/components/list/usePagedList'
import WebPlayer from '@/components/players/WebPlayer.vue'
import RecordView from '@/components/record/RecordView.vue'
import * as useRecord from '@/components/record/useRecord'
import StatusComponents from '@/components/StatusComponents.vue'
import TabsMenu from '@/components/TabsMenu.vue'
import * as http from './http'
import { addStyles } from './styles'

// Has to run while the script itself is being executed. The browser sets `document.currentScript`
// only for that time; in a callback or after an `await` it is null, and `addStyles` then adds no
// style sheet and reports nothing.
addStyles(document.currentScript)

export { dateMinuteTrend } from './dateMinuteTrend'
export { default as EmptyBox } from './EmptyBox.vue'
export { engineHttpBase, engineSystemApi } from './http'

/** What the other libraries share, by its place in the client: components themselves, of other modules their values. */
export const modules = {
  'components/BottomSheet.vue': BottomSheet,
  'components/blocks/BlockGrid.vue': BlockGrid,
  'components/blocks/CoverCard.vue': CoverCard,
  'components/blocks/HomeIndexSection.vue': HomeIndexSection,
  'components/blocks/ThreeSwiperGrid.vue': ThreeSwiperGrid,
  'components/carousel/SwiperComponents.vue': SwiperComponents,
  'components/CImage.vue': CImage,
  'components/filter/bar/FilterBar.vue': FilterBar,
  'components/filter/bar/useCategoryFilter': useCategoryFilter,
  'components/filter/bar/useTopicFilter': useTopicFilter,
  'components/list/ListInPage.vue': ListInPage,
  'components/list/usePagedList': usePagedList,
  'components/players/WebPlayer.vue': WebPlayer,
  'components/record/RecordView.vue': RecordView,
  'components/record/useRecord': useRecord,
  'components/StatusComponents.vue': StatusComponents,
  'components/TabsMenu.vue': TabsMenu,
  'engine/scripts/http': http,
}
