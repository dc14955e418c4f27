import type { NewsItem } from '@/api/home'
import { defineModule, type Callable } from '../types'

export interface NewsState {
  newsList: NewsItem[]
}

const news = defineModule({
  state: (): NewsState => ({ newsList: [] }),
  mutations: {
    SET_NEWS_LIST: (state, list: NewsItem[]) => void (state.newsList = list),
    CLE_SET_NEWS_LIST: state => void (state.newsList = []),
  },
})
export default news

declare module '../types' {
  interface RootState {
    news: NewsState
  }
  interface Mutations extends Callable<typeof news.mutations> {}
}
