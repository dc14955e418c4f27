import type { PageConfig } from '../../../src/api/canvas'
import { pageIds } from '../lowcode/pageIds'
import { companyId } from '../organizations'
import { block, layout, titled } from './build'

const shortcuts = (id: string, ...applist: [key: string, name: string, img: string, url: string][]) =>
  block(id, 'AppStudyApplicationConfig', {
    applist: applist.map(([key, name, img, url]) => ({ key, name, img, url })),
  })

/** Which page each role gets: its name, its roles, its blocks. */
export const centerPages = [
  {
    id: 'canvas-student',
    label: '我的学习',
    identity: ['student'],
    content: layout(
      shortcuts(
        'student-links',
        ['course', '课程', 'book-open', '/study/course/index'],
        ['task', '学习任务', 'clipboard-check', '/task/study'],
        ['certificate', '证书', 'trophy', '/profile/mycert'],
        ['knowledge', '知识', 'library', '/knowledge'],
      ),
      block('student-lives', 'LiveScheduleBlock', { switchStatus: true, switchPartiNum: true }),
      block('student-newest', 'AppNewest', titled('新课上架', { style: 3 })),
      block('student-positions', 'PositionChannelBlock', titled('成长通道', { showDesc: true })),
    ),
  },
  {
    id: 'canvas-teacher',
    label: '班主任',
    identity: ['teacher'],
    content: layout(block('teacher-classes', 'AppCustom', titled('本周班级', { style: '2' }))),
  },
  {
    id: 'canvas-lecturer',
    label: '讲师',
    identity: ['lecturer'],
    content: layout(
      shortcuts(
        'lecturer-links',
        ['live', '我的直播', 'radio', '/live/manage'],
        ['ask', '问吧', 'message-circle', '/ask'],
      ),
      block('lecturer-hottest', 'AppHottest', titled('大家在学的课', { style: 2 })),
    ),
  },
  {
    id: 'canvas-expert',
    label: '专家',
    identity: ['expert'],
    content: layout(block('expert-questions', 'AppPopularPosts', titled('等你回答', {}))),
  },
  {
    id: 'canvas-director',
    label: '团队',
    identity: ['director'],
    content: layout(
      block('director-hottest', 'AppHottest', titled('团队都在学', { style: 1 })),
      block('director-documents', 'AppPopularKnowledge', titled('团队常用资料')),
    ),
  },
]

/** The company's page centre, and one that is put together from components. */
export const pageConfigs: (PageConfig & { organizationId?: string })[] = [
  {
    id: 'center-company',
    organizationId: companyId,
    category: 1,
    pageRelation: centerPages.map(({ id, label }) => ({ id, label, canvasPageConfigId: id })),
  },
  {
    id: 'center-portal',
    category: 2,
    pageRelation: [{ id: 'portal-books', label: '图书角', canvasPageConfigId: pageIds.books, type: 2 }],
  },
]
