/*
 * Opens a box on password strength, its text put together from translation keys at each call.
 */
import { openBox } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'

/**
 * Heading first, then its body; the pairs appear in this order, parted by an empty line.
 */
const texts = [
  ['lkh.213524142337691648', 'lkh.213524287921983488'],
  ['lkh.213524585189085184', 'lkh.213524656039268352'],
  ['lkh.213524754362142720', 'lkh.213524818857955328'],
  ['lkh.213524883303436288', 'lkh.213524933433757696'],
] as const

/** Explains what makes a password strong. */
export const switchPasswordPrompt = () =>
  openBox({
    title: '',
    message: texts
      .map(([heading, body]) => `${t(heading)}${t('lkh.client.mark.colon')}\n${t(body)}`)
      .join('\n\n'),
    confirm: t('lkh.105052'),
  })
