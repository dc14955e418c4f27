/*
 * Builds the stored articles of the demo from short seeds. A seed gives title, introduction and
 * author, and where needed a column, a file or a text; `articlesAt` fills in the rest from the
 * seed's position and its sharer. The helpers `film`, `sound` and `paper` set type and file
 * together, so that the two cannot disagree. Counts are the same on each run, while the times are
 * reckoned back from the moment that is passed in.
 */
import type { ArticleType } from '../../../src/api/knowledgeOperation'
import { escapeHtml } from '../../core/page'
import { spread, twoDigits } from '../items'
import { knowledgeFiles, sharedFiles } from './files'
import { columns, sharers } from './sharers'

export interface StoredArticle {
  id: string
  type: ArticleType
  title: string
  introduction: string
  /**
   * HTML for articles of type 0, and empty for the others, which have a file instead.
   */
  content: string
  /**
   * Left out for one article in seven, beginning with the sixth, so that lists also meet articles
   * without a picture.
   */
  coverPath?: string
  /** The attached film, sound or document. */
  fileId?: string
  fileName?: string
  shareId: string
  columnId?: string
  /** In a paid column, and open to everybody all the same. */
  isFree: boolean
  /**
   * The first two topics of the sharer, so articles by one member have the same topics.
   */
  topicIds: string[]
  circleIds: string[]
  /**
   * Falls with the position: the first article is an hour and a half old, and each next one 1.7
   * days older. The third is thus 3.4 days and an hour and a half old.
   */
  createTime: number
  /**
   * Uses the formula that gives `visits` in `demoItems`, so the first three articles show the same
   * number as their namesakes in `knowledge.ts`.
   */
  readNum: number
  /** Likes from before the demo began. */
  praise: number
}

/**
 * What a seed leaves out gets a default in `articlesAt`: type 0, the ordinary text, and not free.
 */
interface Seed {
  title: string
  introduction: string
  /**
   * The place of the author in `sharers`, counted from 0, whereas `column` counts from 1. A number
   * beyond the list makes `articlesAt` throw.
   */
  by: number
  /** The number of its column. */
  column?: number
  file?: { id: string; name: string }
  type?: ArticleType
  body?: string
  isFree?: boolean
}

const { video, smallVideo, audio, epub } = knowledgeFiles
/**
 * Made to be spread into a seed. The name is given without its ending: `film('换型')` yields
 * `换型.mp4`, whichever of the videos is behind it.
 */
const film = (name: string, file = video) => ({
  type: 1 as const,
  file: { id: file.id, name: `${name}.mp4` },
})
/**
 * Has type 1 like a film, so type alone does not tell sound from picture; the file does.
 */
const sound = (name: string) => ({ type: 1 as const, file: { id: audio.id, name: `${name}.mp3` } })
/**
 * Here the name brings its own ending, since papers come as PDF, EPUB or spreadsheet. The id may
 * be optional in the file's type, but it has to be there: `!` checks nothing at run time.
 */
const paper = (name: string, file: { id?: string }) => ({
  type: 2 as const,
  file: { id: file.id!, name },
})

/**
 * The order matters: an article's id, cover, age, circle and counts all follow from its place. A
 * seed put in the middle shifts those of all that come after it, so new ones belong at the end.
 */
const seeds: Seed[] = [
  {
    title: '我的第一本项目笔记',
    introduction: '记录不是为了存档，而是为了下一次更快。',
    by: 2,
    column: 1,
    body: `入职第三周，师傅问我：上周五的评审，大家为什么改了主意？我答不上来。
从那天起，我开始写项目笔记。不抄会议纪要，只记三件事：我们原来以为什么，后来发现什么，下次先问谁。
<h3>一页纸就够</h3>
<table><tbody><tr><td>原来以为</td><td>后来发现</td><td>下次先问</td></tr><tr><td>客户要更快</td><td>客户要更准</td><td>现场的王工</td></tr><tr><td>模具要重做</td><td>只差一次抛光</td><td>模具间</td></tr></tbody></table>
三个月后，这本笔记替我省下了两次返工。记录不是为了存档，而是为了下一次更快。`,
  },
  { title: '夜读：慢下来的效率', introduction: '读完一本书，比收藏十本书更难。', by: 2 },
  { title: '通勤路上的四十分钟', introduction: '把耳机变成一间教室。', by: 5 },
  { title: '一分钟看懂换型', introduction: '镜头跟着夹具走，换型的每一步都看得见。', by: 1, ...film('换型') },
  {
    title: '第一次试讲就冷场，怎么救',
    introduction: '把问题还给学员，是最体面的救场。',
    by: 2,
    column: 2,
    body: `那天台下二十个人，没有一个抬头。我讲到第三页，决定停下来。
我把投影关了，问了一个问题：你们线上最近一次停线，停了多久？
教室忽然热闹起来。
后来我总结了三步：先停，再问，然后把他们的答案写到白板上。白板写满的时候，课已经讲完了一半。
附上我常用的十二个开场问题，按车间、仓库和办公室分好了类。`,
  },
  { title: '焊缝为什么会咬边', introduction: '电流、角度、速度，先改哪一个？', by: 0, column: 3 },
  {
    title: '听：老师傅怎么听轴承',
    introduction: '把螺丝刀贴在耳边，轴承会自己说话。',
    by: 0,
    ...sound('听轴承'),
  },
  { title: '读懂剖面线', introduction: '一根斜线，分开了材料和空气。', by: 1, column: 4 },
  { title: '一次外观投诉的十天', introduction: '从一张照片到一份关闭的报告。', by: 3, column: 5 },
  { title: '给托盘画个家', introduction: '三卷胶带，少走两公里。', by: 4, column: 6 },
  { title: '班前会只讲一件事', introduction: '讲三件，等于一件没讲。', by: 5 },
  { title: '扳手为什么要挂影子板', introduction: '少了哪一把，一眼就知道。', by: 6 },
  {
    title: '内训师备课清单',
    introduction: '一份能直接打印的清单，课前一天对一遍。',
    by: 2,
    column: 2,
    ...paper('内训师备课清单.pdf', knowledgeFiles.teaching),
  },
  {
    title: '车间的早晨',
    introduction: '六点四十，灯一排一排亮起来。',
    by: 6,
    ...film('车间的早晨', smallVideo),
  },
  { title: '给新人的十句话', introduction: '都是我当年希望有人告诉我的。', by: 2, column: 1 },
  { title: '角焊缝尺怎么用', introduction: '四个面，量四样东西。', by: 0, column: 3, isFree: true },
  { title: '安全带的五个检查点', introduction: '跟着镜头，一个一个摸过去。', by: 0, ...film('安全带') },
  { title: '点检表做得太长怎么办', introduction: '把三十六项减到九项之后，漏检反而没有了。', by: 3 },
  { title: '货架编号的讲究', introduction: '先想拣货的人往哪边走。', by: 4, column: 6 },
  {
    title: '设备点检口袋书',
    introduction: '放进口袋，随时翻。',
    by: 1,
    ...paper('设备点检口袋书.epub', epub),
  },
  {
    title: '缺陷柏拉图模板',
    introduction: '填上数字，图自己会排序。',
    by: 3,
    column: 5,
    ...paper('缺陷柏拉图.xlsx', sharedFiles.缺陷柏拉图!),
  },
  { title: '怎样带第一个徒弟', introduction: '先学会闭嘴看他做完。', by: 5 },
  { title: '公差不是越严越好', introduction: '每多一个零，价格翻一倍。', by: 1, column: 4 },
  { title: '把会议改成站着开', introduction: '第二周，平均短了十一分钟。', by: 2 },
  {
    title: '叉车路口的一面镜子',
    introduction: '八十块钱，换一年没有擦碰。',
    by: 4,
    ...film('路口', smallVideo),
  },
  { title: '返工单背后的三句话', introduction: '谁发现的，在哪发现的，为什么没早点发现。', by: 3, column: 5 },
  { title: '晚班怎么吃', introduction: '两个班组试了一个月的结果。', by: 6 },
  { title: '第一次独立带项目', introduction: '我把风险清单贴在了显示器边上。', by: 2, column: 1 },
  { title: '气保焊的风', introduction: '一台风扇引出的气孔。', by: 0, column: 3 },
  { title: '午休十五分钟工作坊', introduction: '带着饭盒来，带着办法走。', by: 2, column: 2 },
  { title: '工具借还的一个小改动', introduction: '从签字改成挂牌。', by: 6 },
  { title: '纸箱里的空气', introduction: '箱子小一号，每车多装九十件。', by: 4, column: 6 },
]

/** What seeds without a text of their own say. */
const ordinaryBody = ({ introduction }: Seed) => `${introduction}
上个月我们在现场试了两周，先把原来的做法拍下来，再一步一步问：这一步，客户愿意付钱吗？
答案不总是好听，但很有用。大家一起去掉了三个动作，又补上了一个一直缺的检查。
<blockquote>先看见，再改变；先改小的，再改大的。</blockquote>
如果你的班组也想试试，从明天的第一件事开始就行。有问题在评论里问我，每天午休会来回复。`

/** Lines become paragraphs, but for those that are HTML already. */
export const paragraphs = (text: string) =>
  text
    .split('\n')
    .map(line => (line.startsWith('<') ? line : `<p>${escapeHtml(line)}</p>`))
    .join('')

const day = 24 * 3_600_000

export const articlesAt = (now: number): StoredArticle[] =>
  seeds.map((seed, index) => {
    // The default text is made from the seed itself, and just when it has no `body`. A body given
    // to an article with a file would go unused, as its content stays empty.
    const {
      title,
      introduction,
      by,
      column,
      file,
      type = 0,
      body = ordinaryBody(seed),
      isFree = false,
    } = seed
    const sharer = sharers[by]!
    // The first three have covers of their own; the others borrow from the courses, the fourth
    // taking `course-13`.
    const cover = index < 3 ? `article-${twoDigits(index + 1)}` : `course-${twoDigits(index + 10)}`
    return {
      id: `article-${twoDigits(index + 1)}`,
      type,
      title,
      introduction,
      content: type === 0 ? paragraphs(body) : '',
      coverPath: index % 7 === 5 ? undefined : `/media/covers/${cover}.webp`,
      fileId: file?.id,
      fileName: file?.name,
      shareId: sharer.id,
      columnId: column ? columns[column - 1]!.id : undefined,
      isFree,
      topicIds: sharer.topicIds.slice(0, 2),
      circleIds: [`circle-${(index % 5) + 1}`],
      createTime: now - index * 1.7 * day - 5_400_000,
      readNum: spread(`article-${index}`, 120, 4800),
      praise: spread(`article-${index} praise`, 3, 380),
    }
  })
