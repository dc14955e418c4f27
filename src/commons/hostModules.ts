// oxlint-disable-next-line no-restricted-imports
import * as Vue from 'vue'
import { onBeforeRouteLeave, onBeforeRouteUpdate, RouterLink, useRoute, useRouter } from 'vue-router'
import { useStore } from 'vuex'
import * as addresses from '@/commons/addresses/addresses'
import * as files from '@/commons/addresses/files'
import * as covers from '@/commons/covers'
import * as wayBack from '@/commons/feedback/wayBack'
import * as client from '@/commons/http/client'
import * as emptyReply from '@/commons/http/emptyReply'
import * as response from '@/commons/http/response'
import * as behaviourPoints from '@/commons/member/behaviourPoints'
import * as sameMember from '@/commons/member/sameMember'
import * as rootView from '@/commons/rootView'
import * as i18n from '@/commons/texts/i18n'

/** Modules that external libraries share with the client: there must be only one copy of whatever has state. */
declare global {
  interface Window {
    /**
     * Keyed by the name a library asks for; optional, as it is missing until a script sets it.
     */
    lkhHostModules?: Record<string, object>
  }
}

// A Vue that the page has already set is kept, and this one is then not shared.
window.Vue ??= Vue
// Entries that are already there stay, unless one below has the same name and replaces it. For
// vue-router and vuex, a library finds just the members listed here; the others are whole module
// namespaces, so it works with the same state as the client.
window.lkhHostModules = {
  ...window.lkhHostModules,
  'vue-router': { onBeforeRouteLeave, onBeforeRouteUpdate, RouterLink, useRoute, useRouter },
  vuex: { useStore },
  'commons/addresses/addresses': addresses,
  'commons/addresses/files': files,
  'commons/covers/index': covers,
  'commons/feedback/wayBack': wayBack,
  'commons/http/client': client,
  'commons/http/emptyReply': emptyReply,
  'commons/http/response': response,
  'commons/member/behaviourPoints': behaviourPoints,
  'commons/member/sameMember': sameMember,
  'commons/rootView': rootView,
  'commons/texts/i18n': i18n,
}
