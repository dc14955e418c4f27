/*
 * Supplies the texts from which the board's posts, answers and replies are made. The lists are
 * plain constants, and their order carries meaning: the position of a seed decides its id, its age
 * and which common answers it gets when it has none of its own. Shares take their items from the
 * modules of courses, exams and the like, so ids, names and covers agree with those. Adding a seed
 * anywhere but at the end renumbers those after it, including posts that `createAsk` changes by
 * id.
 */
import { classes } from '../classes'
import { exams } from '../exams'
import { documents } from '../knowledge/documents'
import { lives } from '../lives'
import { courseItems } from '../study/courseItems'
import { subjects } from '../study/subjects'
import { surveys } from '../surveys'

/** What members of the demo company ask and write: the newest first. `topics` are numbers of the topics' list. */
export interface Seed {
  /**
   * Stored as it is, whereas `text` is turned into HTML and back into plain text.
   */
  title: string
  /** Plain paragraphs, or HTML that starts with "<". */
  text: string
  /**
   * Counted from 1: 1 becomes topic-01. The list has fourteen topics, and a higher number would
   * give an id that no topic bears.
   */
  topics: number[]
  /**
   * Left out, the post gets common answers according to its position. An empty list is different:
   * it counts as given and leaves the post without answers.
   */
  answers?: string[]
}

/**
 * Begins with "<", so it is stored as HTML without escaping. It brings together a table with
 * coloured cells, centred text, a run of spaces and an embedded video. In the plain text a table
 * row becomes one line, such as "总装一线 46 分钟 18 分钟", because the end of a row turns into a line
 * break and the cell tags into spaces.
 */
const table = `<p>上个月我们把四条线的换型时间都记了下来，结果很有意思：</p>
<table border="1" cellpadding="6"><tbody><tr><td style="background-color: rgb(42, 112, 201); color: rgb(255, 255, 255);">产线</td><td style="background-color: rgb(42, 112, 201); color: rgb(255, 255, 255);">改善前</td><td style="background-color: rgb(42, 112, 201); color: rgb(255, 255, 255);">改善后</td></tr><tr><td>总装一线</td><td>46 分钟</td><td style="color: rgb(0, 138, 62);">18 分钟</td></tr><tr><td>总装二线</td><td>52 分钟</td><td style="color: rgb(0, 138, 62);">21 分钟</td></tr><tr><td>包装线</td><td>30 分钟</td><td style="color: rgb(204, 44, 44);">31 分钟</td></tr></tbody></table>
<p style="text-align: center;"><strong>包装线为什么没变？</strong></p>
<p>因为料架离得太远。录像里能看到，换一次型要走  <span style="color: rgb(204, 44, 44);">二十六趟</span>。</p>
<div class="ql-video"><iframe src="/media/video/lesson.mp4" frameborder="0" allowfullscreen="false" width="100%" height="calc(100vw * 7 / 10)"></iframe></div>
<p>下周我们把料架挪近，再拍一次。</p>`

/**
 * The length must match the number of sentences in the inner list, since `index` picks one for
 * each paragraph; a tenth round would print "undefined". Pictures run from course-01 to course-09.
 * An answer to the article praises its eighth point, so the order of the sentences matters to that
 * text too.
 */
const long = Array.from(
  { length: 9 },
  (_, index) =>
    `<p>${index + 1}. ${
      [
        '进门先看地面：有没有油、有没有水、有没有不该在那里的线。',
        '第二眼看人：护目镜、手套、袖口，缺一样都先停下来。',
        '第三眼看设备的状态灯，黄灯亮了三分钟以上就问一句。',
        '然后听。熟悉的车间有熟悉的声音，不对劲往往先从声音开始。',
        '看板上的数字要和现场对得上，对不上的时候相信现场。',
        '工具柜是班组的脸，空着的轮廓说明有东西没有回家。',
        '消防通道前面永远不“临时”放东西。',
        '问新同事一个问题：今天哪一步最别扭？答案常常就是下一个改善。',
        '最后把看到的写下来，哪怕只有三行。',
      ][index]
    }</p><p><img src="/media/covers/course-${String(index + 1).padStart(2, '0')}.webp" alt=""></p>`,
).join('')

/**
 * The first question is one hour old and each further one nine hours older. Two have an empty
 * text, the fifteenth and the twenty-fifth, so they are stored with empty content and consist of a
 * title. Those without answers depend on their index: the seventh, index 6, gets none because 6 %
 * 3 is 0, while the eleventh, index 10, gets "同问，蹲一个答案。". Posts waiting for review or refused lose
 * their answers afterwards.
 */
export const questions: Seed[] = [
  {
    title: '报销单贴错了票据，还能撤回吗？',
    text: '昨天提交的差旅报销，高铁票和出租车票贴反了页。系统里状态是“审批中”，撤回按钮是灰的。需要等财务退回，还是可以找人帮忙？',
    topics: [1],
    answers: [
      '审批中可以自己撤回：在“我的申请”里长按那一条，会出现撤回。灰色是因为主管已经点开在看了，等几分钟再试。',
      '直接给财务共享中心留言，写上单号，他们十分钟内会退回来。',
      '贴反页其实不影响，只要金额对得上就行，我上个月就是这样过的。',
      '月底要入账的话，先给财务打个电话，比干等着快。',
    ],
  },
  {
    title: '大家都用什么办法记住客户的名字？',
    text: '一场展会下来收了六十多张名片，第二天就对不上脸了。有没有不靠天赋的办法？',
    topics: [3, 9],
    answers: [
      '当场在名片背面写一个特征：穿蓝色外套、问过交期、从苏州来。晚上录入的时候一看就想起来了。',
      '对话里至少叫三次对方的名字，开头一次，中间一次，告别一次。',
      '加上微信以后马上改备注，格式是“公司+姓名+见面地点”。',
    ],
  },
  {
    title: '透视表的日期总是按字母排序，怎么办？',
    text: '导出来的日期是“3-9”这种样子，拖进透视表以后 10 月排在 2 月前面。已经试过改单元格格式，没有用。',
    topics: [2, 6],
    answers: [
      '那一列其实是文本。选中整列，数据 → 分列 → 完成，就会变成真正的日期，再刷新透视表。',
      '如果每周都要导一次，建议在 Power Query 里把类型改成日期，以后点刷新就好。',
    ],
  },
  {
    title: '第一次主持例会，有什么建议？',
    text: '组长下周出差，让我主持周例会。十二个人，四十分钟，平时总是超时。有点紧张。',
    topics: [9, 1],
    answers: [
      '提前一天把议题发出去，每个议题后面写上时间和要得出的结论。开会只讨论，不汇报。',
      '准备一句救场的话：“这个我们会后单独聊”。非常好用。',
      '站着开，四十分钟准结束。',
      '紧张很正常，你开场说一句“今天我第一次主持，请大家帮忙看着时间”，所有人都会帮你。',
      '记得最后两分钟念一遍待办和负责人。',
    ],
  },
  {
    title: '叉车证快到期了，去哪里复审？',
    text: '证上写的有效期到下个月 15 日。公司统一组织，还是自己预约？',
    topics: [4, 8],
    answers: ['设备部每季度统一报名，名单还开着，找赵工登记就行，带身份证复印件和两张照片。'],
  },
  {
    title: '夜班之后怎么调整睡眠？',
    text: '连续四个夜班以后白天怎么也睡不踏实，窗帘已经换成全遮光的了。',
    topics: [12, 4],
    answers: [
      '下班路上戴墨镜，真的有用，身体会以为还是晚上。',
      '最后一个夜班结束后只补三小时觉，晚上早点睡，第二天就回来了。',
    ],
  },
  {
    title: '新版看板怎么按班组筛选？',
    text: '更新以后顶部的下拉框不见了，只剩日期。手机和电脑上都是这样。',
    topics: [6, 10],
  },
  {
    title: 'How do you say “先来后到” in a meeting with the Munich team?',
    text: '联调会上想说“按提交顺序处理”，又不想听起来太生硬。',
    topics: [13],
    answers: [
      '“First come, first served” is fine, and friendly enough.',
      'Or: “Let’s take them in the order they came in.” 更口语一些。',
    ],
  },
  {
    title: 'كيف أطلب كتيّب السلامة باللغة العربية؟',
    text: 'انضممت إلى فريق الصيانة هذا الأسبوع، وأحتاج إلى نسخة عربية من كتيّب السلامة قبل بدء العمل في الورشة. هل هي متاحة على المنصة أم أطلبها من قسم السلامة؟',
    topics: [8, 1],
    answers: ['النسخة العربية موجودة في قسم المعرفة، ويمكن طباعتها من مكتب السلامة في الطابق الثاني.'],
  },
  {
    title:
      '供应商临时改了包装尺寸，库位放不下，这种情况一般由采购、仓库还是质量来牵头处理，流程上有没有先例可以参考？',
    text: '新的外箱比原来高了 4 厘米，三层货架放不进去。现在堆在收货区，每天都要绕着走。供应商说是运输要求，采购说收货标准里没有写高度。',
    topics: [14, 11],
    answers: [
      '有先例：去年轴承那次是质量发的变更通知，采购去谈，仓库提供照片和尺寸。关键是先发变更单，不然谁都动不了。',
      '收货标准里加一行“外箱尺寸变更须提前 15 天书面通知”，我们签新合同时都带上了。',
    ],
  },
  { title: '第一次做供应商审核，需要准备什么？', text: '下周去昆山，只有一天时间。', topics: [14, 11] },
  {
    title: '有没有适合新手的数据分析入门书？',
    text: '不想一上来就学编程，先把表格用明白。',
    topics: [5, 6],
    answers: ['《用数据讲故事》，薄，图多，看完马上能用。', '共读书单里有，图书角还剩两本。'],
  },
  { title: '演示文稿的模板在哪里下载？', text: '要去客户那里讲，想用公司最新的模板。', topics: [7, 2] },
  { title: '工位的显示器支架可以自己装吗？', text: '桌板厚度大概 2.5 厘米。', topics: [12] },
  { title: '体检报告里的“建议复查”要告诉主管吗？', text: '', topics: [12, 1] },
  {
    title: '点检表能不能改成扫码填？',
    text: '现在每天抄在纸上，月底再录一遍，两遍都容易错。',
    topics: [4, 10, 2],
  },
  { title: '返工率和返修率到底有什么区别？', text: '周报里两个词都出现了，数字还不一样。', topics: [11] },
  { title: '导师制一般持续多久？', text: '手册里写三个月，带我的老师说半年。', topics: [1] },
  { title: '中午有人一起打羽毛球吗？', text: '三号楼顶层，12:10 开始，缺两个人。', topics: [12] },
  {
    title: '视频会议里总有回声，怎么查是谁的问题？',
    text: '八个人的会，只有我说话的时候有回声。',
    topics: [2],
  },
  {
    title: '客户要求提供碳足迹数据，有人做过吗？',
    text: '欧洲客户，两个月之内要第一版。',
    topics: [3, 14],
  },
  { title: '螺栓扭矩的记录要保存多少年？', text: '审核老师问到了，现场没答上来。', topics: [11, 8] },
  { title: '怎样把一小时的培训讲成二十分钟？', text: '新的班前会只给二十分钟。', topics: [9] },
  { title: '扫地机器人能在车间用吗？', text: '通道宽 2.4 米，地面有少量金属屑。', topics: [10, 4] },
  { title: '试用期考核都考些什么？', text: '', topics: [1] },
  { title: '旧劳保鞋可以换新吗？', text: '鞋底磨平了，雨天有点滑。', topics: [8, 4] },
]

/**
 * The first is two hours old and each further one 22 hours older. The first four collect rewards,
 * and the third also gets a video and an attachment, all by position. A line break within a text
 * starts a new paragraph, so the third and fourth have two. The fourth, index 3, has no answers,
 * since 3 % 3 is 0; the fifth gets the first of the common thanks.
 */
export const articles: Seed[] = [
  {
    title: '换型时间从 46 分钟到 18 分钟，我们做对了什么',
    text: table,
    topics: [4, 11, 6],
    answers: [
      '录像分析这一步太关键了，我们线准备照做。',
      '能不能把记录表分享一下？',
      '包装线的料架我们上周已经挪了，省了八趟。',
    ],
  },
  {
    title: '班组长的巡线笔记：九眼看懂一条线',
    text: long,
    topics: [4, 8],
    answers: ['打印出来贴在班组园地了。', '第八条最打动我。'],
  },
  {
    title: '一次差点发生的事故',
    text: '那天下午三点，叉车从库门出来，司机的视线被一摞空托盘挡住了。旁边的同事喊了一声，车停在离人不到一米的地方。没有人受伤，但是我们把它当成一次事故来处理。\n现在库门口装了凸面镜，空托盘最高只放八层。写出来，是希望别的厂房不用等到喊那一声。',
    topics: [8, 4],
    answers: ['感谢分享，已经在早会上读给全班听了。', '凸面镜的型号能说一下吗？'],
  },
  {
    title: '客户投诉之后的二十四小时',
    text: '第一个小时只做一件事：打电话。不解释，不推责任，先听完。\n第二天客户说，他记住的不是那批货，而是我们当晚就出现在了他的仓库里。',
    topics: [3],
  },
  {
    title: '三张图讲清楚库存为什么越来越高',
    text: '第一张是订单，第二张是预测，第三张是我们真正买的东西。把三条线画在一起，会议只开了十五分钟。',
    topics: [14, 6],
  },
  {
    title: '读《瓶颈》：别让忙碌骗了你',
    text: '每台机器都在转，交期却一天天往后拖。书里的主角和我们遇到的是同一件事。',
    topics: [5, 11],
  },
  {
    title: '久坐八小时，五个不用离开工位的动作',
    text: '每个动作三十秒，闹钟设在十点和三点。',
    topics: [12],
  },
  {
    title: '演讲前的十分钟，我都在做什么',
    text: '走一遍会场，试一次话筒，找到第三排中间那个人。',
    topics: [9],
  },
  {
    title: '协作机器人试用两周记录',
    text: '优点：安静，占地小。缺点：夹爪要自己配，节拍比人慢 12%。',
    topics: [10, 4],
  },
  {
    title: '把海报做得好看的三个小规矩',
    text: '只用两种字体；留白比装饰重要；先写一句话，再找图。',
    topics: [7],
  },
]

/** Share posts: the item as `askShareItems` numbers it. */
export const shares: (Seed & {
  /**
   * Must fit the kind of `item`, which the compiler cannot check, as both are loosely typed. In
   * the rows below 1 goes with a course, 8 with a subject, 7 with an exam, 3 with a document, 9
   * with a live, 5 with a survey and 4 with a class.
   */
  shareType: number
  /**
   * Its id, name and cover are copied onto the post when it is published, the cover as the post's
   * picture. Without a cover the post has no picture. The rows take fixed positions of other
   * lists, so these must hold at least one entry, and the documents two.
   */
  item: { id: string; name: string; coverPath?: string }
})[] = [
  {
    title: '新人第一周就该看的课',
    text: '这门课我前后看了三遍，讲得很清楚，推荐给刚来车间的同事。',
    topics: [1, 8],
    shareType: 1,
    item: courseItems[0]!,
    answers: ['看完了，第二章的动画特别好懂。'],
  },
  {
    title: '跟着这个专题学，一个月正好',
    text: '顺序安排得很好，每周一门，不累。',
    topics: [3],
    shareType: 8,
    item: subjects[0]!,
  },
  {
    title: '自测一下，你能拿多少分？',
    text: '二十分钟做完，错题还有讲解。',
    topics: [8],
    shareType: 7,
    item: exams[0]!,
  },
  {
    title: '这份检查表放在手边很安心',
    text: '打印出来正好一页。',
    topics: [8, 4],
    shareType: 3,
    item: documents[1]!,
  },
  { title: '这场直播别错过', text: '可以现场提问。', topics: [9], shareType: 9, item: lives[0]! },
  {
    title: '食堂怎么改，两分钟说出来',
    text: '上次调研之后真的加了素食窗口。',
    topics: [12],
    shareType: 5,
    item: surveys[0]!,
  },
  {
    title: '训练营的同学，来打个招呼',
    text: '上一期的学长学姐也在，有问题随时问。',
    topics: [3, 1],
    shareType: 4,
    item: classes[0]!,
  },
]

/** Answers that fit almost any question. */
export const commonAnswers = [
  '我们组也遇到过，先在小范围试了一周，没问题再推广的。',
  '可以问问设备部的同事，他们上个月刚处理过一次。',
  '同问，蹲一个答案。',
  '手册第三章有写，搜关键词就能找到。',
  '亲测有效，记得先备份。',
  '这个要看所在的厂区，南区和北区的流程不一样。',
]

/** What colleagues write under almost any article. */
export const commonThanks = [
  '写得很实在，已经转给同组的同事。',
  '收藏了，早会上用得着。',
  '谢谢分享！',
  '这个角度我没有想过。',
  '期待下一篇。',
  '看完马上想试一试。',
]

/**
 * The first three appear in this order under the first answer to a question. The first one also
 * serves as a mark: whoever is stored as its author is replaced by the asker, who gives thanks.
 * Keep a sentence there that suits the asker, and do not use the same words as an ordinary answer.
 */
export const replies = [
  '谢谢，解决了！',
  '请问在哪个菜单里？',
  '已经试过了，确实可以。',
  '学到了。',
  '补充一点：周末也可以办理。',
]
