import { useRouter } from 'expo-router'
import type { ChatType } from '@/core/constants'
import { analytics } from '@/platform/services/analytics'

/**
 * Returns a function that opens the library of lessons or roleplays. With `replace`, the library replaces the current
 * screen.
 */
export function useNavigateCreateChat(mode: ChatType) {
  const router = useRouter()
  return ({ replace = false } = {}) => {
    analytics.capture('chat_setup_mode_selected', { mode })
    const library = { pathname: '/create', params: { mode } } as const
    if (replace) router.replace(library)
    else router.navigate(library)
  }
}
