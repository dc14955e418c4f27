/*
 * Supplies the demo's news list, the full text of each item and the article behind an advert. List
 * entries are derived from short title and summary pairs, with cover, date and category worked out
 * from their place. An article's body is put together only when it is asked for, from the entry in
 * the list.
 */
import type { Article } from '../../src/api/news'
import { daysBefore, demoItems, twoDigits } from './items'

/**
 * Fixed when the module loads. The news and the advert article are dated from it, so they age
 * while the program runs.
 */
const published = daysBefore(Date.now(), 1)

/**
 * Ids count from 1, while the news below picks categories by place from 0. A new order would
 * change the category of the news.
 */
export const newsCategories = ['公司动态', '学院公告', '安全提示'].map((name, index) => ({
  id: `news-category-${index + 1}`,
  name,
}))

/** The pictures of the demo's news; longer lists use them again. */
const pictures = 6

/**
 * Place decides the rest. The seventh item (index 6) starts again with cover 01, and index 5 is
 * dated Math.round(12) = 12 days before published. Categories repeat every six items, so indexes 5
 * and 11 both fall under the third.
 */
export const news = demoItems('news', [
  ['柏岭网络学院移动端新版上线', '课程、直播、问答，一部手机就够了。'],
  ['三位同事获评年度金牌讲师', '他们用业余时间录制了四十二节课程。'],
  ['智能制造中心开放日回顾', '两百位家属走进车间，看机械臂写毛笔字。'],
  ['新品研发进入冲刺阶段', '项目组邀请内部用户参加体验测试。'],
  ['节能改造一年，少用了这么多电', '从一盏灯开始的改变。'],
  ['安全提示：防滑、防火、防一氧化碳', '请各班组在早会上传达。'],
  ['学院客服时间调整', '工作日晚上九点前都有人回答。'],
  ['第三期导师计划开始报名', '每位导师带两位新人，为期三个月。'],
  ['质量改善成果展开放', '十二个小组把改善前后的样品摆在了一起。'],
  ['校招内推通道开启', '推荐成功可获得 500 积分。'],
  ['电动车停放区搬到北门', '南门停车棚将改建为充电站。'],
  ['仓库盘点日程公布', '仓库当天只出不进，请提前领料。'],
]).map(({ name, description, visits, id }, index) => ({
  id,
  title: name,
  summary: description,
  coverPath: `/media/covers/news-${twoDigits((index % pictures) + 1)}.webp`,
  visitors: visits,
  createTime: daysBefore(published, Math.round(index * 2.4)),
  categoryId: newsCategories[[0, 1, 0, 0, 0, 2][index % 6]!]!.id,
}))

/**
 * The totals are typed in, not computed: 48,200 + 126,400 + 88,100 = 262,700. Change a figure and
 * its total together.
 */
const figures = `<table border="1"><tbody>
<tr><td><b>季度</b></td><td><b>照明（度）</b></td><td><b>空压机（度）</b></td><td><b>空调（度）</b></td><td><b>合计（度）</b></td><td><b>同比</b></td></tr>
<tr><td>第一季度</td><td>48,200</td><td>126,400</td><td>88,100</td><td>262,700</td><td>−8%</td></tr>
<tr><td>第二季度</td><td>41,900</td><td>119,800</td><td>97,300</td><td>259,000</td><td>−12%</td></tr>
<tr><td>第三季度</td><td>39,400</td><td>108,600</td><td>121,500</td><td>269,500</td><td>−17%</td></tr>
</tbody></table>`

/** The whole text of a piece of news. */
export function newsArticle(id: string) {
  // An unknown id gives undefined, which callers must handle. Only news-05 gets the table of
  // figures; elsewhere its place in the text stays empty.
  const item = news.find(one => one.id === id)
  if (!item) return undefined
  const { title, summary, coverPath, createTime, visitors } = item
  const content = `<p>${summary}这件事从三个月前开始准备，参与的同事来自五个部门。</p>
<p><img src="${coverPath}" width="1200" alt="${title}"></p>
${id === 'news-05' ? `<p>每个季度的用电量，和去年同期相比：</p>${figures}` : ''}
<p>“最难的不是做，是每天都做。”负责这件事的同事说。他们把过程中用过的表格和照片都放在了<a href="#/knowledge">资料页</a>，欢迎取用。</p>
<p>有问题可以在问吧里留言，我们会整理后统一回答。</p>`
  return { id, title, summary, source: '企业文化部', createTime, visitors, content }
}

/** Articles of adverts that lead nowhere else. */
export const advertArticles: Record<string, Article> = {
  'advert-6': {
    title: '学有所得：积分换好礼',
    createTime: published,
    content: `<p>每学完一门课程、每回答一个问题，都会得到积分。从本月起，积分可以换这些礼品：</p>
<table border="1"><tbody>
<tr><td><b>礼品</b></td><td><b>积分</b></td><td><b>数量</b></td><td><b>领取地点</b></td><td><b>说明</b></td></tr>
<tr><td>保温杯</td><td>600</td><td>200</td><td>一号楼前台</td><td>可刻名字</td></tr>
<tr><td>图书任选一本</td><td>400</td><td>不限</td><td>图书角</td><td>书单每月更新</td></tr>
<tr><td>亲子参观票</td><td>1200</td><td>40</td><td>线上发放</td><td>含午餐</td></tr>
</tbody></table>
<p><img src="/media/adverts/06.webp" width="1500" alt=""></p>
<p>兑换规则见<a href="#/center/learner/points">积分说明</a>。</p>`,
  },
}
