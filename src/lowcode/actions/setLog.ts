import { dataKinds } from '../records/references'
import type { Operation } from './operations'

const secrets = ['token']

/** Logs a value to the console, but never a token. */
export default ((manage, { params: { target, sign = '', currentCompUid } }) => {
  const isSecret = Number(target?.[0]) === dataKinds.system && secrets.includes(String(target[1]))
  console.log(sign, isSecret ? '***' : manage._getObjVal(target, currentCompUid))
}) satisfies Operation<'setLog'>
