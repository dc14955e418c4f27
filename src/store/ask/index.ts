import { askBarAPI } from '@/api/askBar'
import type { AskShareType } from '@/commons/items/businessTypes'
import { postForm } from '@/commons/http/client'
import { defineModule, type Callable } from '../types'

/** A post of the Q&A community while it is written. */
export interface ArticleItem {
  title?: string
  /** As HTML, and as plain text. */
  content?: string
  text?: string
  /** A share post shows the item that it shares. */
  defaultCoverImg?: string
  shareObjectId?: string
  shareType?: AskShareType
  shareTitle?: string
}

export interface AskState {
  articleItem: ArticleItem
  /** The chooser between a question and an article is open. */
  askWriteQuestionAndArticle: boolean
}

const ask = defineModule({
  state: (): AskState => ({ articleItem: {}, askWriteQuestionAndArticle: false }),
  mutations: {
    SET_ARTICLE_ITEM: (state, item: ArticleItem) => void (state.articleItem = item),
    WRITE_QUESTION_AND_ARTILCE: (state, isOpen: boolean) => void (state.askWriteQuestionAndArticle = isOpen),
  },
  actions: {
    async doShareAskCount(_, postId: string): Promise<void> {
      await postForm(askBarAPI.shareCount, { id: postId })
    },
  },
})
export default ask

declare module '../types' {
  interface RootState {
    ask: AskState
  }
  interface Mutations extends Callable<typeof ask.mutations> {}
  interface Actions extends Callable<typeof ask.actions> {}
}
