/*
 * Serves news lists, their categories, single articles and the articles behind adverts from fixed
 * data, without looking at who asks.
 */
import type { Platform } from '../types'
import { newsAPI } from '../../src/api/news'
import { errorCodes, pageOf, refuse } from '../core/exchange'
import { advertArticles, news, newsArticle, newsCategories } from '../data/news'

/** What administrators wrote for everybody; visitors read it too. */
export function newsPages({ get }: Platform) {
  for (const path of [newsAPI.categoryList, newsAPI.categoryListPreview]) get(path, () => newsCategories)
  // Three paths share one list. Filtering comes before paging, so the pages run through the chosen
  // category alone; an empty or missing categoryId keeps all news.
  for (const path of [newsAPI.newsList, newsAPI.comNewsList, newsAPI.buListNew_URL])
    get(path, ({ query }) =>
      pageOf(
        news.filter(({ categoryId }) => !query.categoryId || categoryId === query.categoryId),
        query,
      ),
    )
  get(
    newsAPI.details,
    ({ params }) => newsArticle(params.id!) ?? refuse(errorCodes.gone, 'No such news', 404),
  )
  get(
    newsAPI.advert,
    ({ params }) => advertArticles[params.id!] ?? refuse(errorCodes.gone, 'This advert has no article', 404),
  )
}
