/*
 * Serves the company's settings to the client and offers a small page on which they can be
 * changed. The requests read through `record`, which wraps a stored value as the client expects
 * it, while the page reads and writes `data.rules` directly. A saved change therefore shows in the
 * next answer.
 */
import type { Platform } from '../types'
import { loginAPI } from '../../src/api/login'
import { systemAPI, type RuleRecord } from '../../src/api/system'
import { redirect, type Exchange } from '../core/exchange'
import { demoPage, escapeHtml } from '../core/page'
import { companyId, organizations } from '../data/organizations'

/** The company's settings by key, before and after a sign-in. */
export function companyRules({ get, post, data }: Platform) {
  const record = (key: string): RuleRecord | undefined => {
    if (!(key in data.rules)) return undefined
    const value = data.rules[key]
    // The value goes out as text in either case: a string as it is, anything else as JSON, so `{
    // a: 1 }` becomes `{"a":1}`.
    return {
      key,
      value: typeof value === 'string' ? value : JSON.stringify(value),
      organizationId: companyId,
      companyName: organizations[0]!.name,
    }
  }
  /** One that nobody set answers with nothing. */
  const asked = ({ query }: { query: Record<string, string> }) => record(query.key!) ?? ({} as RuleRecord)

  /** Whoever is signed in has a company; of a visitor only the request can say which one is meant. */
  const ofCompany = (exchange: Pick<Exchange, 'query' | 'visitor'>) =>
    exchange.visitor || exchange.query.organizationId ? asked(exchange) : ({} as RuleRecord)

  get(systemAPI.ruleConfig, ofCompany)
  get(systemAPI.getRule, ofCompany)
  get(systemAPI.forbidden, () => record('COMMENT_MUTING'))
  get(loginAPI.websiteHost, asked)
  get(loginAPI.configStart, asked)
  get(systemAPI.ruleConfigAll, () => Object.keys(data.rules).flatMap(key => record(key) ?? []))
  // Answers with an object from key to record. Keys that have no rule are left out instead of
  // standing there empty.
  get(systemAPI.getRuleForSocket, ({ query }) =>
    Object.fromEntries(
      (query.keys ?? '').split(',').flatMap(key => {
        const rule = record(key)
        return rule ? [[key, rule]] : []
      }),
    ),
  )

  // An administrator's screen, as far as the demo needs one.
  get('demo/rules', () => {
    // Here strings are put into JSON as well, so they show with their quotes. Saving parses the
    // text again, and without the quotes a plain word would fail to parse. The text area has one
    // row for each line of the JSON, up to 12.
    const forms = Object.entries(data.rules).map(
      ([key, value]) =>
        `<form method="post"><label>${key}<input type="hidden" name="key" value="${key}">
<textarea name="value" rows="${Math.min(12, JSON.stringify(value, null, 2).split('\n').length)}">${escapeHtml(JSON.stringify(value, null, 2))}</textarea></label>
<button>Save</button></form>`,
    )
    const isCloud = data.files.isCloud
    const storage = `<form method="post"><input type="hidden" name="cloudStorage" value="${isCloud ? 0 : 1}">
<label>Files lie ${isCloud ? 'in the cloud storage' : 'on the platform itself'}. </label><button>Switch</button></form>`
    return demoPage('Company rules', storage + forms.join(''))
  })
  post('demo/rules', ({ form }) => {
    // Both kinds of form post to this address; the presence of `cloudStorage` tells them apart. A
    // key that is not among the rules changes nothing.
    if (form.cloudStorage !== undefined) data.files.isCloud = form.cloudStorage === '1'
    else if (form.key in data.rules) data.rules[form.key] = JSON.parse(form.value)
    return redirect('/demo/rules')
  })
}
