import type { Page } from './records'
import type { NewsItem } from './home'
import { service, type Path } from './service'

/** The news of the company and of its sub-sites. */
export const newsAPI = service({
  categoryList: 'system/news-category/list' as Path<NewsCategory[]>,
  categoryListPreview: 'system/default/home-news/category' as Path<NewsCategory[]>,
  newsList: 'system/default/home-news/home-pages' as Path<Page<NewsItem>>,
  comNewsList: 'system/home-news/home-pages' as Path<Page<NewsItem>>,
  buListNew_URL: 'system/home-news/business-home-home-pages' as Path<Page<NewsItem>>,
  details: 'system/default/home-news/details/:id' as Path<NewsArticle>,
  advert: 'system/default/home-advert/details/:id' as Path<Article>,
})

export interface NewsCategory {
  id: string
  name: string
}

/** What administrators wrote: an advert's article, or a piece of news. */
export interface Article {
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
