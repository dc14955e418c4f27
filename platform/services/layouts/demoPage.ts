/*
 * Serves one HTML page of links and forms, and takes its forms back under the same path. The page
 * is built from the stored canvases, sites, page sets and configured pages. A post either chooses
 * the page set for the company or replaces a canvas's layout, then redirects, so that reloading
 * does not send the form again.
 */
import type { Platform } from '../../types'
import { redirect } from '../../core/exchange'
import { compNames } from '../../../src/lowcode/records/nodes'
import { demoPage, escapeHtml } from '../../core/page'
import { fieldForms } from '../lowcode/fieldDesk'
import { companyId } from '../../data/organizations'

const client = '/app/wechat/#'

/** Plays the administrator who lays pages out, and looks at them before the members do. */
export function layoutDesk({ get, post, data }: Platform) {
  const { canvases, sites, pageSets } = data.layouts

  get('demo/layouts', () => {
    const administrator = data.members.where({ name: 'chensiyuan' })[0]!
    const token = data.sessions.open(administrator)
    // URLSearchParams encodes the id and token, so special characters in them cannot break the
    // query.
    const preview = (path: string, id: string, name: string) =>
      `<li><a href="${client}${path}?${new URLSearchParams({ id, token })}">${escapeHtml(name)}</a></li>`
    const previews = [
      ...sites.all().map(({ id, name }) => preview('/business-home', id, name)),
      ...pageSets.all().map(({ id }) => preview('/home/center', id, `Page centre ${id}`)),
    ]
    const forms = canvases.all().map(({ id, label = '', layout }) => {
      // Parsed and printed again with an indent of 2 to be readable in the text area; a stored
      // layout that is not valid JSON would fail the whole page.
      const text = JSON.stringify(JSON.parse(layout), null, 2)
      return `<form method="post"><label>${escapeHtml(label)} <small>${id}</small>
<input type="hidden" name="id" value="${id}">
<textarea name="layout" rows="12">${escapeHtml(text)}</textarea></label><button>Save</button></form>`
    })
    const configured = data.pages.all().map(({ id, name, pageInfor }) => {
      const isPersonal = pageInfor.some(({ compName }) => compName === compNames.canvas)
      // One node with client 1 is enough to open the page as mobile.
      const query = `screen=${pageInfor.some(node => node.client === 1) ? 'mobile' : 'desktop'}`
      const designing = isPersonal ? `${query}&useType=personal` : query
      return `<li><a href="${client}/paasrend/${id}?${query}">${escapeHtml(name)}</a>
<a href="${client}/designer/${id}/default?${designing}">design</a></li>`
    })
    const sets = pageSets
      .all()
      .map(
        ({ id, label, organizationId }) =>
          `<label><input type="radio" name="pageSet" value="${id}"${organizationId ? ' checked' : ''}> ${escapeHtml(label)} <small>${id}</small></label><br>`,
      )
    return demoPage(
      'Layouts',
      `<article>Configured pages; <code>admin</code> may design them<ul>${configured.join('')}</ul></article>
${fieldForms(data)}
<form method="post">What members get in their page centre<br>${sets.join('')}<button>Show these</button></form>
<article>Preview<ul>${previews.join('')}</ul></article>${forms.join('')}`,
    )
  })

  post('demo/layouts', ({ form }) => {
    if (form.pageSet) {
      const chosen = pageSets.require(form.pageSet)
      // The mark is cleared everywhere first, so that just one set holds the company afterwards.
      for (const set of pageSets.all()) set.organizationId = undefined
      chosen.organizationId = companyId
      return redirect('/demo/layouts')
    }
    // Parsing comes before the assignment: malformed text throws and the old layout stays.
    // Printing it again drops the indent that the form added.
    canvases.require(form.id).layout = JSON.stringify(JSON.parse(form.layout))
    return redirect('/demo/layouts')
  })
}
