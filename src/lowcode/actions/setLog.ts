import { dataKinds } from '../records/references'
import type { Operation } from './operations'

const secrets = ['token']

/** Writes a value to the console, but none that signs somebody in. */
export default ((manage, { params: { target, sign = '', currentCompUid } }) => {
  const isSecret = Number(target?.[0]) === dataKinds.system && secrets.includes(String(target[1]))
  console.log(sign, isSecret ? '***' : manage._getObjVal(target, currentCompUid))
}) satisfies Operation<'setLog'>
