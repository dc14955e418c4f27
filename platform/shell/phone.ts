import { demo } from './demo'

/** What tests and the demo change about the phone. It outlives a restart of the client. */
export interface Phone {
  network: 'wifi' | '4g' | 'none'
  /** Milliseconds in which 32 KB arrive. */
  pace: number
  /** The app may show notifications. */
  notifies: boolean
}

const key = 'demo-phone'

export const phone = (): Phone => ({
  network: 'wifi',
  pace: 15,
  notifies: true,
  ...JSON.parse(localStorage.getItem(key) ?? '{}'),
})

demo.setPhone = changes => {
  localStorage.setItem(key, JSON.stringify({ ...phone(), ...changes }))
  if (changes.network) window.dispatchEvent(new Event(changes.network === 'none' ? 'offline' : 'online'))
}

for (const type of ['online', 'offline'])
  window.addEventListener(type, () => document.dispatchEvent(new Event(type)))

export const networkType = () => (navigator.onLine ? phone().network : 'none')
