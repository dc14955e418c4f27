import { service } from './service'

/** The news of the company and of its sub-sites. */
export const newsAPI = service({
  categoryList: 'system/news-category/list',
  categoryListPreview: 'system/default/home-news/category',
  newsList: 'system/default/home-news/home-pages',
  newsListPreview: 'system/default/home-news/home-pages',
  comNewsList: 'system/home-news/home-pages',
  buListNew_URL: 'system/home-news/business-home-home-pages',
  details: 'system/default/home-news/details',
  advert: 'system/default/home-advert/details',
})

export interface NewsCategory {
  id: string
  name: string
}

/** What administrators wrote: an advert's article, or a piece of news. */
export interface Article {
  id?: string
  title: string
  createTime: number
  /** HTML. */
  content: string
}

export interface NewsArticle extends Article {
  source?: string
  summary?: string
  visitors?: number
}
