import { bundleOf } from '../core/bundle'

/** The demo shell as the one script that a phone shell would put into the page. */
export const shellScript = () => bundleOf(new URL('index.ts', import.meta.url))
