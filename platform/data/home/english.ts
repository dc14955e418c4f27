/*
 * Derives the English edition of the home pages from the Chinese data, so that both have the same
 * blocks in the same order. The edition is marked by the id alone: `inEnglish` adds the ending,
 * and `plainId` takes it off again before anything is looked up.
 */
import { adverts, homeConfigs } from './pages'
import { homeBlocks } from './blocks'

/** Home pages have a second edition for members who read in another language. Its ids end so. */
const ending = '-en'
export const isEnglish = (id = '') => id.endsWith(ending)
/**
 * `home-make-en` becomes `home-make`; an id without the ending comes back as it is.
 */
export const plainId = (id = '') => (isEnglish(id) ? id.slice(0, -ending.length) : id)

const names: Record<string, string> = {
  柏岭网络学院: 'Bailing Academy',
  智能制造中心: 'Smart Manufacturing',
  学院资讯: 'Academy news',
  新课上架: 'New courses',
  大家都在学: 'Everyone is learning',
  本周活动: 'This week',
  三分钟一课: 'Three-minute lessons',
  金牌讲师: 'Top lecturers',
  热门知识: 'Popular documents',
  热门话题: 'Popular topics',
  大家在问: 'People are asking',
  同事写的: 'Written by colleagues',
  车间新课: 'New on the shop floor',
  班组专区: 'Teams',
  中心动态: 'From the centre',
  老师傅开讲: 'Old hands explain',
  本月实训: 'Training this month',
  技术圈子: 'Tech circles',
  大家都在练: 'Everyone is practising',
  安全提示: 'Safety notes',
}
/**
 * Id and name come after the rest, and the originals stay untouched. A name without an entry above
 * keeps its Chinese text.
 */
const inEnglish = <T extends { id: string; name: string }>({ id, name, ...rest }: T) => ({
  ...rest,
  id: id + ending,
  name: names[name] ?? name,
})

export const englishConfigs = homeConfigs.map(inEnglish)
/**
 * Takes the id of either edition; for a page that has no blocks the result is undefined.
 */
export const englishBlocks = (homeConfigId: string) => homeBlocks[plainId(homeConfigId)]?.map(inEnglish)
/** The last two have no English picture. */
export const englishAdverts = adverts
  .slice(0, 10)
  .map(advert => ({ ...advert, appImagePath: advert.appImagePath.replace('adverts/', 'adverts/en-') }))
