/*
 * Sends events to a served platform and compares what it stored. `initInfo` has to follow each
 * change of the login record, because the module keeps what it read there until the next call.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { serveClient } from '../../../tests/servedClient'
import { baseNetRequest, initInfo, type BehaviourPoint } from './behaviourPoints'
import { setLocalUserInfo, type LocalUserInfo } from './loginRecord'

let client: Awaited<ReturnType<typeof serveClient>>
beforeAll(async () => void (client = await serveClient()))
afterAll(() => client.platform.close())
beforeEach(() => {
  setLocalUserInfo({ userid: 'm1', system: 'Android 14' } as LocalUserInfo)
  initInfo()
})

async function sent(point: BehaviourPoint) {
  const { points } = client.platform.data
  // The length before the call is the index of the next point, so points stored by earlier cases
  // don't matter, and an event that was held back gives `undefined`.
  const before = points.all().length
  await baseNetRequest(point)
  return points.all()[before]
}

// Without a feed request the scene is the index in `allowedActions`: 3 for `knowledge`, 10 for
// `knowledge-operation`. With `rec_requestid`, `scene_type` passes through. Numbers come back as
// strings because the body is form-encoded.
it.each<[BehaviourPoint, object | undefined]>([
  [{ action_type: 'download', business_type: 'course' }, undefined],
  [
    { action_type: 'download', business_type: 'knowledge', itemid: 'k1' },
    { itemId: 'k1', sceneType: '3', imei: 'Android 14' },
  ],
  [
    { action_type: 'like', business_type: 'knowledge-operation', scene_type: 'knowledge-operation' },
    { sceneType: '10' },
  ],
  [
    { action_type: 'rec_click', business_type: 'course', rec_requestid: 'r1', scene_type: 'feed' },
    { recRequestId: 'r1', sceneType: 'feed' },
  ],
  [
    { action_type: 'play', business_type: 'course', action_detail: '{"play_time":90,"play_integrity":0.5}' },
    { actionDetail: '{"play_time":90,"play_integrity":0.5}', play_time: '90', play_integrity: '0.5' },
  ],
  [{ action_type: 'view', business_type: 'poster' }, undefined],
])('%o', async (point, body) => {
  const stored = await sent(point)
  if (body) expect(stored).toMatchObject(body)
  else expect(stored).toBeUndefined()
})

// `no JSON` makes the parsing throw before anything is posted, and the error is only logged.
it('tells nothing of someone who is signed out, and never fails its page', async () => {
  expect(
    await sent({ action_type: 'play', business_type: 'course', action_detail: 'no JSON' }),
  ).toBeUndefined()
  setLocalUserInfo()
  initInfo()
  expect(await sent({ action_type: 'view', business_type: 'course' })).toBeUndefined()
})
