/*
 * Renders every data object as a block of HTML forms, one per field, and stores what such a form
 * sends back. The field's id travels in a hidden input and tells the post handler which record to
 * change.
 */
import type { Platform } from '../../types'
import { redirect } from '../../core/exchange'
import { escapeHtml } from '../../core/page'

/** Plays the platform's own console, where the fields of data objects are changed. */
export function fieldForms({ dataObjects: { objects, fields } }: Platform['data']) {
  return objects
    .all()
    .map(({ id: objectId, label: title }) => {
      // Settings and rules are JSON full of quotation marks, so they are escaped before they go
      // into the markup, as labels are.
      const rows = fields.where({ objectId }).map(
        ({
          id,
          code,
          label = '',
          attrVals = '',
          rules = '',
        }) => `<details><summary>${escapeHtml(label)} <small>${code}</small></summary>
<form method="post" action="/demo/fields"><input type="hidden" name="id" value="${id}">
<label>label <input name="label" value="${escapeHtml(label)}"></label>
<label>settings<textarea name="attrVals" rows="3">${escapeHtml(attrVals)}</textarea></label>
<label>rules<textarea name="rules" rows="4">${escapeHtml(rules)}</textarea></label><button>Save</button></form></details>`,
      )
      return `<article><b>${escapeHtml(title)}</b>${rows.join('')}</article>`
    })
    .join('')
}

export function fieldDesk({ post, data }: Platform) {
  post('demo/fields', ({ form: { id, label, attrVals, rules } }) => {
    // Both texts are parsed before anything is stored, so broken JSON throws and leaves the field
    // as it was. Writing them out again drops the spaces and line breaks typed in the form.
    const parsed = [attrVals, rules].map(text => JSON.stringify(JSON.parse(text)))
    Object.assign(data.dataObjects.fields.require(id), { label, attrVals: parsed[0], rules: parsed[1] })
    return redirect('/demo/layouts')
  })
}
