/** How the demo's phone was told to start the client: `/demo/launch` leaves a note in a cookie, which is read once. */
interface Launch {
  by: 'link' | 'push'
  type: string
  id: string
}

const cookie = 'demo-launch'

function take(): Launch | undefined {
  const pair = document.cookie.split('; ').find(part => part.startsWith(`${cookie}=`))
  document.cookie = `${cookie}=; Path=/; Max-Age=0`
  return pair ? JSON.parse(decodeURIComponent(pair.slice(cookie.length + 1))) : undefined
}

export const launch = take()

/** The share link that started the client, as each system hands it over. */
let pending = launch?.by === 'link' ? launch : undefined
if (pending) window.shareStart = 1

export const launchActions = {
  androidStartShareFunc: () => pending && JSON.stringify({ ...pending, resourceID: '1' }),
  iosStartShareFunc: () => pending && `lkh://open?id=${pending.id}&type=${pending.type}`,
  iosClearShareFunc: () => void (pending = undefined),
}
