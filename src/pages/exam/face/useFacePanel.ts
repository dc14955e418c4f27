import { ref, shallowRef } from 'vue'
import { activityAPI } from '@/api/activity'
import { handlePath, isFullAddress } from '@/commons/addresses/addresses'
import { encrypt } from '@/commons/cipher'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { postForm } from '@/commons/http/client'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'
import {
  afterFailure,
  afterRefusedRegistration,
  checking,
  firstStep,
  toRegister,
  type FaceState,
} from './faceSteps'

/** Looks at a photo. Answers where that leads; nothing where the panel has done its work. */
export type Verify = (photo: string) => Promise<FaceState | undefined>

/** A face check from the first photo to its end, before a paper and while it is answered. */
export function useFacePanel() {
  const { dispatch } = useStore()
  /** Nothing while no face is asked for. */
  const state = shallowRef<FaceState>()
  const photo = ref('')
  let verify: Verify = async () => undefined

  async function check(address: string) {
    state.value = checking
    state.value = await verify(address).catch(failure => afterFailure(failure))
  }

  /** The first photo of a member is the one that later ones are compared with. */
  async function register(address: string) {
    state.value = checking
    try {
      const { body } = await postForm<{ error_code?: number }>(activityAPI.face.register, { image: address })
      if (body.error_code === 0) await check(address)
      else state.value = afterRefusedRegistration(undefined)
    } catch (failure) {
      state.value = afterRefusedRegistration(failure)
    }
  }

  return {
    state,
    photo,
    open(by: Verify, first = firstStep) {
      verify = by
      photo.value = ''
      state.value = first
    },
    hide: () => void (state.value = undefined),
    async look(path: string) {
      photo.value = path
      // The platform fetches a photo by its address.
      const address = isFullAddress(path) ? path : handlePath(path)
      await (state.value?.step === 'register' ? register(address) : check(address))
    },
    /** Only the member may register a face. */
    async prove(password: string) {
      try {
        const { status } = await dispatch('postPswCheck', { accessSecret: encrypt(password), type: 1 })
        if (status) state.value = toRegister
        else toast(t('lkh.1074149'))
      } catch (failure) {
        showFailure(failure)
      }
    },
  }
}
