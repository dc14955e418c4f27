/*
 * Serves a page of scan texts for class sign-ins and arrivals, built from the stored signs and
 * classes at each request.
 */
import type { Platform } from '../../types'
import { demoPage, escapeHtml } from '../../core/page'

/** `/demo/classes` lists the codes that class teachers show, for phones without a camera. */
export function classDemoPage({ get, data }: Platform) {
  get('demo/classes', ({ headers }) => {
    const { classes, signs } = data.training
    // The company in the text is that of the first class teacher.
    const codeOf = (classId: string, type: number, values: string) => {
      const { companyId } = data.members.require(classes.require(classId).teacherIds[0])
      const text = `http://${headers.host}//app/wechat/#/qrScan?${values}&businessId=${classId}&businessType=${type}&organization=${companyId}`
      // The text contains ampersands and the host header of the request, so it is escaped before
      // it goes into the markup.
      return `<textarea readonly rows="3" onclick="this.select()">${escapeHtml(text)}</textarea>`
    }
    // Only the first stamp of a sign is used. A sign without one yields an empty array, which
    // flatMap drops.
    const shown = signs
      .all()
      .flatMap(({ id, name, classId, stamps: [stamp] }) =>
        stamp
          ? [`<article>${escapeHtml(name)}${codeOf(classId, 8, `signId=${id}&timeStamp=${stamp}`)}</article>`]
          : [],
      )
    const arrivals = classes
      .all()
      .map(({ id, className }) => `<article>${escapeHtml(className)}${codeOf(id, 9, '')}</article>`)
    return demoPage(
      'Codes of training classes',
      `<h2>Sign-ins whose code was shown</h2>${shown.join('') || '<p>None: a class teacher shows one first.</p>'}
<h2>Arrival</h2>${arrivals.join('')}`,
    )
  })
}
