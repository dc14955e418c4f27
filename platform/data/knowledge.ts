/*
 * Small lists of documents, articles, sharers and circles, built once from short seeds. Ids and
 * counts come from the position in a list, so reordering changes them.
 */
import type { CommunityItem } from '../../src/api/home'
import { demoItems, spread, twoDigits } from './items'
import { members } from './members'

/**
 * Ids and browse counts use the same formulas as the first five documents in
 * `knowledge/documents.ts`, so both places give equal numbers as long as the order agrees.
 */
export const documents = [
  ['员工手册（2026 版）', 3],
  ['车间安全检查表', 4],
  ['项目复盘模板', 2],
  ['品牌视觉规范', 5],
  ['客户访谈提纲', 2],
].map(([name, type], index) => ({
  id: `document-${twoDigits(index + 1)}`,
  name: String(name),
  /** The code of its file type. */
  type: Number(type),
  browseCount: spread(`document-${index}`, 80, 1600),
}))

export const articles = demoItems('article', [
  ['我的第一本项目笔记', '记录不是为了存档，而是为了下一次更快。'],
  ['夜读：慢下来的效率', '读完一本书，比收藏十本书更难。'],
  ['通勤路上的四十分钟', '把耳机变成一间教室。'],
])

/** Members who write for the others. */
export const sharers: CommunityItem[] = [
  ['焊接二十年，慢慢讲', 46, 1280],
  ['把设备图纸讲成故事', 31, 964],
  ['一线质检的放大镜', 28, 715],
  ['仓库里的小发明', 19, 402],
  ['班前会五分钟', 17, 366],
  ['师傅的工具箱', 12, 208],
].map(([desc, contentNum, attentionNum], index) => {
  // The sharers are the tenth to fifteenth members. Their `enjoyType` runs 2, 2, 1, 1, 0, 0, and a
  // seventh would get -1.
  const { id, fullName, portrait } = members[index + 9]!
  return {
    id: `sharer-${id}`,
    name: fullName,
    headPortraitPath: `/${portrait}`,
    enjoyType: 2 - Math.floor(index / 2),
    contentNum: Number(contentNum),
    attentionNum: Number(attentionNum),
    desc: String(desc),
  }
})

/**
 * Numbers fall with the position: 2860, 2320, 1780, 1240 for `popluarNum`. Both counts stay above
 * zero for six circles, not for seven.
 */
export const circles: CommunityItem[] = [
  ['机械臂爱好者', '一起给它编新动作', '/media/covers/news-03.webp'],
  ['节能小能手', '从一盏灯开始', '/media/covers/news-05.webp'],
  ['读图会', '每周拆一张图纸', '/media/covers/course-12.webp'],
  ['安全员之家', '把隐患说在前面', '/media/covers/course-01.webp'],
].map(([name, desc, coverPath], index) => ({
  id: `circle-${index + 1}`,
  name: name!,
  desc,
  coverPath,
  popluarNum: 2860 - index * 540,
  contentNum: 96 - index * 17,
}))
