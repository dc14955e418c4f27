/*
 * Builds one paper that uses each of the question builders at least once, at load time. The number
 * that opens a question is its points, and with the 24 from the reading passage they add up to
 * 100, so changing one means adjusting another. Right answers are places in the option list,
 * counted from 0: the sorting question's [1, 3, 0, 2] means emergency stop first, then lock-out,
 * report and trial run.
 */
import { courseFiles } from '../study/courseFiles'
import { blanks, essay, multiple, reading, single, sorting, trueOrFalse } from './questions'

/** A file in a question's text, as the question editor writes it. */
const media = (file: 'audio' | 'video', name: string) => {
  // The file's id, the given name and the extension are packed into the image's `id` after
  // "preview-", parted by commas. The picture itself is a fixed cover, so the file can be found
  // only through that `id`.
  const { id, extention } = courseFiles[file]!
  return `<p><img id="preview-${id},${name},${extention}" class="video-img" src="/media/covers/course-01.webp"/></p>`
}

/**
 * The second question is answered from the last but one column: every 2 hours makes 12 rounds a
 * day, against 6 and 3. Its right option, place 2, has to change if these intervals do.
 */
const limits = `<table border="1"><tbody>
<tr><td>区域</td><td>噪声（分贝）</td><td>温度（摄氏度）</td><td>照度（勒克斯）</td><td>巡检间隔（小时）</td><td>负责班组</td></tr>
<tr><td>冲压车间</td><td>85</td><td>28</td><td>300</td><td>2</td><td>设备一班</td></tr>
<tr><td>涂装车间</td><td>80</td><td>25</td><td>500</td><td>4</td><td>工艺二班</td></tr>
<tr><td>成品仓库</td><td>70</td><td>30</td><td>200</td><td>8</td><td>仓储班</td></tr>
</tbody></table>`

/** Every type of question, with sound, film, a picture, a wide table and long options. */
export const fullPaper = [
  single(
    8,
    `<p>听一段班前会录音。班长强调的第一件事是什么？</p>${media('audio', '班前会录音.mp3')}`,
    ['当天的产量', '上岗前检查防护用品', '下班时间', '食堂菜单'],
    1,
    '<p>录音一开始就提到了防护用品。</p>',
  ),
  single(
    8,
    `<p>根据下表，哪个区域每天巡检的次数最多？</p>${limits}`,
    ['成品仓库', '涂装车间', '冲压车间', '三处一样多'],
    2,
  ),
  single(
    8,
    '<p>客户在电话里说“设备昨天停了三次，你们到底管不管”。哪种回应最合适？</p>',
    [
      '“这个型号一般不会坏，您是不是没有按说明书操作？您先把说明书第十二页到第十八页再看一遍，看完以后如果还有问题，请在工作日九点到十七点之间重新拨打我们的热线。”',
      '“一天停三次，确实影响生产，我先向您道歉。请告诉我最近一次停机的时间和屏幕上的代码，我现在就为您登记，十五分钟内由工程师给您回电，并告诉您到场时间。”',
      '“我帮您记下了。”',
      '“您找错部门了。”',
    ],
    1,
  ),
  multiple(
    10,
    `<p>看一段操作视频，找出需要纠正的地方。</p>${media('video', '更换模具.mp4')}`,
    ['没有挂牌上锁', '工具放在通道上', '两人配合作业', '没有确认压力归零'],
    [0, 1, 3],
  ),
  trueOrFalse(
    6,
    '<p>图中这样的陈列，可以不留消防通道。</p><p><img src="media/picture-1500x1000.webp" alt="陈列"></p>',
    false,
    '<p>任何陈列都要留出通道。</p>',
  ),
  sorting(
    10,
    '<p>把设备异常时的处理步骤排好顺序。</p>',
    ['通知班长并登记', '按下急停按钮', '排除原因后试运行', '挂牌上锁'],
    [1, 3, 0, 2],
  ),
  blanks(10, '<p>“三不伤害”是指不伤害（）、不伤害（）、不被他人伤害。</p>', ['自己', '他人']),
  essay(
    16,
    '<p>拍下或描述你工位上的一处改进，说明改进前后的差别。可以上传图片。</p>',
    '<p>有前后对比，有可以核对的结果。</p>',
  ),
  reading(
    '<p>周三夜班，二号线的传感器报警。小周按下复位键，报警消失，他继续生产。两小时后报警再次出现，同一批次有十四件产品尺寸超差。</p>',
    [
      single(6, '<p>第一次报警时，小周最应该做什么？</p>', ['复位后观察', '停线查明原因', '换一台设备'], 1),
      multiple(
        8,
        '<p>哪些产品需要复检？</p>',
        ['两次报警之间生产的', '第二次报警之后生产的', '上个月生产的'],
        [0, 1],
      ),
      essay(10, '<p>写一条能避免同类问题的规定。</p>', '<p>规定里要有触发条件、动作和负责人。</p>'),
    ],
  ),
]
