/*
 * Plays the phone for the client by putting a `ShellHost` on `window.lkhShell`. Calls through
 * `exec`, and those of the plugins built here, are looked up by name in tables of actions and meet
 * in `run`, which passes them to `answer`. An action gets the success callback as `say`, so it can
 * report many times before its result ends the call.
 */
import type { ShellHost, ShellPlugins } from '../../src/commons/shell/host'
import { clientService } from './clientService'
import { answer } from './demo'
import { handlers } from './handlers'
import { mediaService, openCamera } from './mediaService'
import { hardware } from './hardware'
import { launchActions } from './launch'
import { messengers } from './messengers'
import { liveFunctions, ownLiveRoom } from './ownLiveRoom'
import { push } from './push'
import { iosLiveRoom, vendorLiveRoom } from './vendorLiveRoom'
import { videoPlayer } from './videoPlayer'
import { voiceAs } from './voice'

type Say = (answer: unknown) => void

/**
 * The native side of both bridges, played in the browser. Each service adds its actions here. What an action returns
 * is its last answer; `say` gives those before.
 */
const services: Record<string, Record<string, (args: any[], say: Say) => unknown>> = {
  Client: { ...clientService, ...launchActions, androidOpenMedia: mediaService.initUi, voiceAs },
  MediaPlugin: mediaService,
  VideoPlugin: videoPlayer,
  QNrtcPlugin: ownLiveRoom,
  LivePlugin: vendorLiveRoom,
}

const isIos = /iphone|ipad/i.test(navigator.userAgent)
/**
 * The promise remembers that the page is loaded, so a callback given to `onReady` later still
 * runs. The event comes 300 ms after that and is missed by listeners added later.
 */
const isReady = new Promise<void>(resolve => {
  document.addEventListener('DOMContentLoaded', () => {
    resolve()
    // The client registers its listeners while it starts.
    setTimeout(() => document.dispatchEvent(new Event('deviceready')), 300)
  })
})

/** Runs a native action and hands its answers over. Without an answer nothing is called back. */
function run(
  name: string,
  args: any,
  own: ((args: any, say: Say) => unknown) | undefined,
  success: Say,
  failure: Say,
) {
  // `answer` gets undefined where no action exists. An action whose events all go through `say`
  // returns undefined, so `success` is not called once more at its end.
  answer('exec', name, args, own && (given => own(given, success))).then(
    reply => reply !== undefined && success(reply),
    failure,
  )
}

/**
 * The callbacks stand first for the camera and Gensee but last for video and utility, so each
 * entry puts its arguments into the order of `run`.
 */
const plugins: ShellPlugins = {
  camera: {
    callNative: (success, failure, action, items) =>
      run(`camera.${action}`, items, openCamera, success, failure),
  },
  video: {
    execNative: (action, args, success, failure) =>
      run(`video.${action}`, args, videoPlayer[action as keyof typeof videoPlayer], success, failure),
  },
  utility: {
    execNative: (action, args, success, failure) =>
      run(`utility.${action}`, args, liveFunctions[action], success, failure),
  },
  gensee: {
    openGensee: (success, failure, args, name) =>
      run(`gensee.${name}`, args, iosLiveRoom[name], success, failure),
  },
  push,
  ...hardware,
  ...messengers,
}

const host: ShellHost = {
  platform: isIos ? 'ios' : 'android',
  onReady: callback => void isReady.then(callback),
  exec(success, failure, service, action, args) {
    // An unknown service or action still reaches `answer` under its name. `VideoPlugin` with
    // `play` is passed on as `VideoPlugin.play` and finds `videoPlayer.play`.
    run(`${service}.${action}`, args, services[service]?.[action], success, failure)
  },
  callHandler: (name, params) => answer('handler', name, params, handlers[name]),
  hasHandler: name => name in handlers,
  device: isIos
    ? { version: '18.2', model: 'iPhone 15', manufacturer: 'Apple' }
    : { version: '15', model: 'Pixel 7', manufacturer: 'Google' },
  plugins,
}
window.lkhShell = host
