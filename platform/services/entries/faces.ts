/*
 * Registers face sign-in, the member's own stored photo and one captcha-guarded form that is sent
 * on as a message. An upload is unpacked by photoOf both when a face is stored and when it is used
 * to sign in, so both sides compare the same plain text. A refusal throws, so nothing after a
 * failed check runs.
 */
import type { Platform } from '../../types'
import { faceAPI, faceSignInAPI } from '../../../src/api/recognition'
import { systemAPI } from '../../../src/api/system'
import { decipher } from '../../core/cipher'
import { refuse } from '../../core/exchange'
import { admit } from '../account/admit'

/** The enciphered length, "#" and the photo: what came incomplete counts for nothing. */
function photoOf(imageStr: unknown) {
  const [length, photo = ''] = String(imageStr ?? '').split('#')
  return Number(decipher(length!)) === photo.length ? photo : refuse(3, 'The photo is not complete')
}

/** Members sign in by the face that they have stored. */
export function faces({ get, post, put, data }: Platform) {
  get(faceSignInAPI.validateCompany, ({ query }) =>
    data.organizations.where({ name: query.company_name })[0]
      ? { status: true }
      : refuse(90123, 'No such company'),
  )
  post(faceSignInAPI.faceLogin, ({ form }) => {
    const photo = photoOf(form.imageStr)
    // Recognition is plain equality of strings: a second picture of the same person differs and
    // finds nobody. If two members stored the same photo, the first entry wins.
    const known = [...data.faces].find(([, stored]) => stored === photo)
    return admit(
      data,
      data.members.find(known?.[0]) ?? refuse(90302, 'Nobody has this face'),
      decipher(form.company_name),
    )
  })

  get(faceAPI.getFace, ({ member }) => ({ faceExistence: data.faces.has(member.id) }))
  put(faceAPI.addUpdateFace, ({ member, form }) => {
    data.faces.set(member.id, photoOf(form.imageStr))
    return {}
  })
  get(faceAPI.deleteFaceid, ({ member }) => {
    data.faces.delete(member.id)
    return {}
  })

  post(systemAPI.partyschoolSend, ({ form }) => {
    if (!data.captchas.use(form.rid ?? '', form.captcha)) refuse(90118, 'Wrong captcha')
    data.sendMessage(
      'partyschool@bailing.example',
      `${form.name}，${form.company}，${form.duty}，${form.phone}`,
    )
    return {}
  })
}
