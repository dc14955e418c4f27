import type { Platform } from '../..'
import { redirect } from '../../core/exchange'
import { demoPage, escapeHtml } from '../../core/page'
import { fieldForms } from '../lowcode/fieldDesk'
import { pageConfigs } from '../../data/layouts/center'

const client = '/app/wechat/#'

/** Plays the administrator who lays pages out, and looks at them before the members do. */
export function layoutDesk({ get, post, data }: Platform) {
  const { canvases, sites } = data.layouts

  get('demo/layouts', () => {
    const administrator = data.members.where({ name: 'chensiyuan' })[0]!
    const token = data.sessions.open(administrator)
    const preview = (path: string, id: string, name: string) =>
      `<li><a href="${client}${path}?${new URLSearchParams({ id, token })}">${escapeHtml(name)}</a></li>`
    const previews = [
      ...sites.all().map(({ id, name }) => preview('/business-home', id, name)),
      ...pageConfigs.map(({ id }) => preview('/home/center', id, `Page centre ${id}`)),
    ]
    const forms = canvases.all().map(({ id, label = '', layout }) => {
      const text = JSON.stringify(JSON.parse(layout), null, 2)
      return `<form method="post"><label>${escapeHtml(label)} <small>${id}</small>
<input type="hidden" name="id" value="${id}">
<textarea name="layout" rows="12">${escapeHtml(text)}</textarea></label><button>Save</button></form>`
    })
    const configured = data.pages.all().map(({ id, name, pageInfor }) => {
      const query = `screen=${pageInfor.some(node => node.client === 1) ? 'mobile' : 'desktop'}`
      return `<li><a href="${client}/paasrend/${id}?${query}">${escapeHtml(name)}</a>
<a href="${client}/designer/${id}/default?${query}">design</a></li>`
    })
    return demoPage(
      'Layouts',
      `<article>Configured pages; <code>admin</code> may design them<ul>${configured.join('')}</ul></article>
${fieldForms(data)}
<article>Preview<ul>${previews.join('')}</ul></article>${forms.join('')}`,
    )
  })

  post('demo/layouts', ({ form }) => {
    canvases.require(form.id).layout = JSON.stringify(JSON.parse(form.layout))
    return redirect('/demo/layouts')
  })
}
