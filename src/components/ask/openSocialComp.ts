import { createApp } from 'vue'
import { rootVm } from '@/commons/rootView'
import { catalogue } from '@/commons/texts/i18n'
import SocialComp, { type SocialOptions } from './SocialComp.vue'

let popUp: InstanceType<typeof SocialComp> | undefined

/** Opens the sheet that shares and reports an item of the expert's centre. One serves for all. */
export function openSocialComp(options: SocialOptions = {}) {
  if (!popUp) {
    const place = document.createElement('div')
    document.getElementById('app')!.append(place)
    const app = createApp(SocialComp)
      .use(rootVm.$store as never)
      .use(rootVm.$router)
      .use(catalogue)
    popUp = app.mount(place) as InstanceType<typeof SocialComp>
  }
  popUp.open(options)
  return popUp
}
