/*
 * Builds the layout that the page centre shows to visitors: a block of shortcuts and, below it, a
 * block of new courses. The result is JSON text, the form in which `CenterPage` holds a layout, so
 * it can stand where a fetched one would. The store state is read at each call.
 */
import { rootVm } from '@/commons/rootView'

interface Application {
  key: string
  name: string
  i18nKey: string
  img: string
  url: string
}

const applications: Application[] = [
  { key: 'course', name: '课程', i18nKey: 'lkh.105055', img: 'book-open', url: '/preview/course/list' },
  { key: 'subject', name: '专题', i18nKey: 'lkh.105075', img: 'layers', url: '/preview/subject/list' },
  {
    key: 'news',
    name: '新闻资讯',
    i18nKey: 'lkh.client.title.news',
    img: 'newspaper',
    url: '/news/news/0/0',
  },
  { key: 'ask', name: '问吧', i18nKey: 'lkh.client.home.ask', img: 'message-circle', url: '/ask' },
  { key: 'game-exam', name: '闯关', i18nKey: 'lkh.client.title.quizGames', img: 'trophy', url: '/game' },
  { key: 'competition', name: '竞赛', i18nKey: 'lkh.1065676', img: 'trophy', url: '/match/index' },
  { key: 'reward', name: '积分商城', i18nKey: 'lkh.107742', img: 'gift', url: '/integral-mall/index' },
]

/** What the rules of the iOS store do not allow. */
const notInStore = ['order', 'lottery-record', 'reward', 'competition', 'game-exam']

/** What the centre offers before a sign-in. */
export function visitorLayout(): string {
  const isFromStore = rootVm.$store.state.system.iosStore
  // With `iosStore` set, `course`, `subject`, `news` and `ask` remain of the seven; without it all
  // stay. `order` and `lottery-record` match nothing in this list.
  const applist = applications.filter(({ key }) => !isFromStore || !notInStore.includes(key))
  const shortcuts = {
    name: 'AppStudyApplicationConfig',
    configName: 'AppStudyApplicationConfig',
    compAttr: {},
    extraParam: { applist },
  }
  const newest = {
    name: 'AppNewest',
    compAttr: {},
    extraParam: {
      showComponentName: true,
      componentName: '新课上架',
      i18n: { componentName: { i18nKey: 'lkh.client.center.newest' } },
      style: 3,
    },
  }
  // Each entry wraps one block under a key of its own; the array gives their order.
  return JSON.stringify({ renderList: [{ shortcuts }, { newest }] })
}
