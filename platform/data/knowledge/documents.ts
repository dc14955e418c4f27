/*
 * Builds the document library: a tree of categories read from indented text, and documents made
 * from one line each. A seed names its category, which `categoryId` turns into an id; file,
 * uploader, topic, counts and date follow from the name, the type or the position. All this
 * happens once, when the module loads, so the dates count back from that moment.
 */
import { knowledgeTypes, type KnowledgeType } from '../../../src/api/knowledge'
import { readTree } from '../categoryTree'
import { daysBefore, spread, twoDigits } from '../items'
import { members } from '../members'
import { fileOfType, knowledgeFiles, sharedFiles } from './files'

/** Documents are filed up to four levels deep. */
export const knowledgeCategories = readTree(
  'root',
  `
制度与流程
  人事行政
    员工手册
      入职与转正
      考勤与休假
    行政服务
    福利指南
  质量体系
    程序文件
    检查表
      车间检查
      仓库检查
    审核记录
  信息安全
    账号与密码
    数据分级
经验与案例
  制造现场
    设备维护
      日常点检
      故障案例
    工艺改善
    节能
    班组管理
    安全
    物流
  客户与项目
    项目复盘
    客户访谈
素材与模板
  办公模板
    文档模板
    演示模板
  品牌素材
    视觉规范
    图片库`,
)
/**
 * Finds the first category of that name at any level, so a name that documents use should stand in
 * the tree once. An unknown name throws while the module loads.
 */
const categoryId = (name: string) => knowledgeCategories.find(category => category.name === name)!.id

export interface StoredDocument {
  id: string
  name: string
  type: KnowledgeType
  /**
   * Chosen in three steps: the file that the seed names, else a shared file with exactly the
   * document's name, else the usual file of its type. Renaming a document can therefore change
   * what it opens.
   */
  resourceId: string
  categoryId: string
  description: string
  /**
   * The points from the seed, or 0 where it gives none.
   */
  integral: number
  shareScope: number
  /**
   * Steps through the first twenty members by threes: the first document goes to place 1, the
   * seventh to 19, the eighth to 2. As 3 and 20 share no factor, twenty documents in a row have
   * twenty different uploaders.
   */
  uploadMemberId: string
  /**
   * One topic each, out of fourteen in turn, so the fifteenth document is back at `topic-01`.
   */
  topicIds: string[]
  browseCount: number
  downloadMemberCount: number
  collectionMemberCount: number
  /** The average that the document has come with, and from how many ratings. */
  avgScore: number
  ratingCount: number
  /**
   * The first is two days old, and each next one a week older. The hour moves on by half an hour,
   * from 9:00 to 17:00, and starts again with the eighteenth document.
   */
  createTime: number
}

const { mp4, mp3, doc, pdf, excel, ppt, epub, txt, other, h5, pic } = knowledgeTypes

/** Name, kind, category, points, and another file than the kind's usual one. The first five stand on the home page. */
const seeds: [name: string, type: KnowledgeType, category: string, integral?: number, resourceId?: string][] =
  [
    ['员工手册', pdf, '入职与转正'],
    ['车间安全检查表', excel, '车间检查'],
    ['项目复盘模板', doc, '文档模板', 10],
    ['品牌视觉规范', ppt, '视觉规范', 20],
    ['客户访谈提纲', doc, '客户访谈'],
    ['装配线换型演示', mp4, '工艺改善', 5],
    ['班前会怎么开：录音', mp3, '班组管理'],
    ['设备点检口袋书', epub, '日常点检', 15],
    ['仓库盘点步骤', txt, '仓库检查'],
    ['安全海报合集', other, '图片库'],
    ['产线漫游：互动网页', h5, '工艺改善'],
    ['厂区平面图', pic, '图片库'],
    ['新员工互动指南（转换中）', h5, '入职与转正', 0, knowledgeFiles.newPages.id],
    ['库存实时看板', excel, '仓库检查', 0, knowledgeFiles.liveSheet.id],
    ['供应商报价汇总', excel, '审核记录', 0, knowledgeFiles.lockedSheet.id],
    ['年假与调休说明', pdf, '考勤与休假'],
    ['班车时刻与站点', pic, '行政服务'],
    ['体检与商业保险指南', pdf, '福利指南'],
    ['内审员工作底稿', doc, '程序文件', 10],
    ['叉车每日检查表', excel, '车间检查'],
    ['消防器材检查表', excel, '车间检查'],
    ['冷库温度记录表', excel, '仓库检查'],
    ['密码设置与更换', ppt, '账号与密码'],
    ['数据分级对照表', doc, '数据分级'],
    ['主轴异响的三种原因', mp4, '故障案例', 30],
    ['液压站漏油处理', doc, '故障案例', 8],
    ['伺服报警代码速查', pdf, '故障案例', 12],
    ['轴承加油周期表', txt, '日常点检'],
    ['空压机节能改造案例', ppt, '节能', 15],
    ['照明分区控制图', pic, '节能'],
    ['交接班沟通：情景录音', mp3, '班组管理'],
    ['高空作业防护要点', pdf, '安全'],
    ['循环取货路线说明', doc, '物流'],
    ['南区交付项目复盘', ppt, '项目复盘', 25],
    ['周报模板', doc, '文档模板'],
    ['立项演示模板', ppt, '演示模板', 5],
  ]

/**
 * Position seeds the counts, so they stay the same from run to run until the order changes.
 * `spread` leaves out its upper bound: a score drawn from 60 to 98 and divided by ten lies between
 * 6.0 and 9.8.
 */
export const documents: StoredDocument[] = seeds.map(([name, type, category, integral = 0, file], index) => ({
  id: `document-${twoDigits(index + 1)}`,
  name,
  type,
  resourceId: file ?? sharedFiles[name]?.id ?? fileOfType[type],
  categoryId: categoryId(category),
  description: '',
  integral,
  shareScope: 0,
  uploadMemberId: members[(index * 3 + 1) % 20]!.id,
  topicIds: [`topic-${twoDigits((index % 14) + 1)}`],
  browseCount: spread(`document-${index}`, 80, 1600),
  downloadMemberCount: spread(`document-${index} down`, 3, 240),
  collectionMemberCount: spread(`document-${index} kept`, 0, 90),
  avgScore: spread(`document-${index} score`, 60, 99) / 10,
  ratingCount: spread(`document-${index} ratings`, 4, 30),
  createTime: daysBefore(Date.now(), 2 + index * 7, 9 + (index % 17) / 2),
}))

/** The pages of the packaged web item. */
export const packagePages = [
  { id: 'factory', title: '产线漫游', url: '/media/pages/factory.html' },
  {
    id: 'more',
    title: '延伸阅读',
    children: [
      { id: 'protection', title: '防护用品', url: '/media/pages/protection.html' },
      { id: 'stock', title: '库存看板', url: '/media/pages/stock.html' },
    ],
  },
]
