import { useRouter } from 'expo-router'
import { TabSlot, useTabsWithTriggers } from 'expo-router/ui'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { useAuthenticatedResync } from '@/core/account/useAuthenticatedResync'
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { CustomTabBar, TABS } from './CustomTabBar'

/** The classic tabs. They also keep the learner's data up to date, and open the questionnaire if there is no plan. */
export function MainTabs() {
  // `NavigationContent` shows another tab only if it gets new children, and the React Compiler would reuse the old
  // ones.
  'use no memo'
  useAuthenticatedResync()
  usePlanRedirect()
  const { NavigationContent } = useTabsWithTriggers({ triggers: TABS.map((tab) => ({ type: 'internal', ...tab })) })
  return (
    <NavigationContent>
      <TabSlot style={styles.screens} />
      <CustomTabBar />
    </NavigationContent>
  )
}

/** Opens the questionnaire if the active language has no plan. */
function usePlanRedirect() {
  const router = useRouter()
  const isEmpty = usePlanStore(({ status }) => status === PlanStatus.EMPTY)
  const language = useUserActiveLanguage()?.language
  useEffect(() => {
    if (!isEmpty || !language) return
    router.replace({ pathname: '/language_onboarding', params: { language, source: 'v4_intro' } })
  }, [isEmpty, language, router])
}

// Limits the height of the screens, so that long ones scroll and the tab bar stays visible.
const styles = StyleSheet.create({ screens: { flexBasis: 0, flexShrink: 1, overflow: 'hidden' } })
