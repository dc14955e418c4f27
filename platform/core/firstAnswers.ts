import type { Exchange } from './exchange'
import type { Answer } from './routes'

/**
 * What a client sends again, because the answer was lost or somebody tapped twice, carries the mark of the first time.
 * It gets the first answer, and nothing is done twice. This holds for every service.
 */
export class FirstAnswers {
  private answers = new Map<string, Promise<unknown>>()

  async give(exchange: Exchange, answer: Answer): Promise<unknown> {
    const { path, visitor, form, query } = exchange
    const mark = form.mark ?? query.mark
    if (!mark) return answer(exchange)
    const key = [visitor?.id, path, mark].join()
    const first = this.answers.get(key) ?? Promise.resolve(exchange).then(answer)
    this.answers.set(key, first)
    // What was refused may be asked again.
    first.catch(() => this.answers.delete(key))
    return first
  }
}
