import type { CanvasPage } from '../../../src/api/canvas'
import { block, layout, oldBlock, titled, type Layout } from './build'

const workshop = layout(
  block('workshop-banner', 'AppBigBanner', {}),
  block('workshop-nav', 'AppQuickNav', {}),
  block('workshop-news', 'AppNews', titled('车间动态', { style: 1, size: 3 }, 'site.workshop.news')),
  block('workshop-custom', 'AppCustom', titled('本周必做', { style: '2' }, 'site.workshop.week')),
  block('workshop-newest', 'AppNewest', titled('新上线的课程', { style: 1 }, 'site.workshop.newest')),
  block('workshop-hottest', 'AppHottest', titled('大家都在学', { style: 1 }, 'site.workshop.hottest')),
  block('workshop-topics', 'AppPopulartTopic', titled('车间热议', {}, 'site.workshop.topics')),
  block('workshop-lecturers', 'AppLecturer', titled('师傅带徒弟', {}, 'site.workshop.lecturers')),
)

/** As the designer of before saved them. */
const quality = layout(
  oldBlock('quality-banner', 'AppBanner', 'banner', {}),
  oldBlock('quality-newest', 'AppModule', 'newest', { name: '改善方法课', style: 3 }),
  oldBlock('quality-posts', 'AppModule', 'rank-question', {
    name: '大家在问',
    dataRange: '0',
    dataSource: '1',
  }),
  oldBlock('quality-documents', 'AppModule', 'rank-knowledge', { name: '常用资料', dataRange: '0' }),
  oldBlock('quality-custom', 'AppModule', 'layout', { componentName: '改善活动', style: '1' }),
)

const maintenance = layout(
  block('maintenance-newest', 'AppNewest', titled('维护课程', { style: 2 })),
  block('maintenance-documents', 'AppPopularKnowledge', titled('设备手册')),
)

const usual = layout(
  block('usual-nav', 'AppQuickNav', {}),
  block('usual-newest', 'AppNewest', titled('新课上架', { style: 3 })),
  block('usual-guess', 'AppGuessYouLike', {}),
)

const canvas = (id: string, label: string, content: Layout, extraParam: object = {}): CanvasPage => ({
  id,
  label,
  client: 2,
  layout: JSON.stringify(content),
  extraParam: JSON.stringify(extraParam),
})

/** Pages that administrators laid out. */
export const canvases: CanvasPage[] = [
  canvas('canvas-workshop', '总装一车间首页', workshop),
  canvas('canvas-quality', '质量改善小组首页', quality),
  canvas('canvas-maintenance', '设备维护站首页', maintenance),
]

/** What a sub-site shows that has no page of its own yet. */
export const templates = [{ layout: JSON.stringify({ listApp: [{ cubeLayout: usual }] }) }]
