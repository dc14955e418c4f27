import type { NewsItem } from '@/api/home'
import { newsAPI, type NewsCategory } from '@/api/news'
import type { Page } from '@/api/records'
import { request } from '@/commons/http/client'
import { defineModule, type Callable } from '../types'

export interface NewsState {
  newsList: NewsItem[]
}

interface NewsQuery {
  /** Set on the home page of a sub-site. */
  bool?: unknown
  page: number
  pageSize: number
  /** The home page configuration of a sub-site, or else the organisation. */
  id?: string
  /** The category. */
  activeId?: string
  typeFlag?: number | string
  /** The block whose news are listed; 0 means the company's own. Links contain this misspelt name. */
  moduleUniqeId?: number | string
}

const news = defineModule({
  state: (): NewsState => ({ newsList: [] }),
  mutations: {
    CLE_SET_NEWS_LIST: state => void (state.newsList = []),

    // The following mutations are only used by code outside the client.
    SET_NEWS_LIST: (state, list: NewsItem[]) => void (state.newsList = list),
  },
  actions: {
    async getNewsList(
      _,
      { bool, page, pageSize, id, activeId, typeFlag, moduleUniqeId }: NewsQuery,
    ): Promise<Page<NewsItem>> {
      const path = bool
        ? newsAPI.buListNew_URL
        : Number(moduleUniqeId) !== 0
          ? newsAPI.comNewsList
          : newsAPI.newsList
      const owner = bool ? { homeConfigId: id } : { organizationId: id }
      const params = {
        page,
        pageSize,
        ...owner,
        categoryId: activeId,
        typeFlag,
        moduleConfigId: moduleUniqeId,
      }
      return (await request<Page<NewsItem>>(path, { params })).body
    },
    async getNewsCategory(_): Promise<NewsCategory[]> {
      return (await request(newsAPI.categoryList)).body
    },
  },
})
export default news

declare module '../types' {
  interface RootState {
    news: NewsState
  }
  interface Mutations extends Callable<typeof news.mutations> {}
  interface Actions extends Callable<typeof news.actions> {}
}
