import { useRouter } from 'expo-router'
import { TabSlot, useTabsWithTriggers } from 'expo-router/ui'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { useAuthenticatedResync } from '@/core/account/useAuthenticatedResync'
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { CustomTabBar, TABS } from './CustomTabBar'

/** The three tabs, and what belongs to being signed in: a fresh streak, and a plan. */
export function MainTabs() {
  // The router draws the chosen tab only if its content is handed over anew.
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

/** A language without a plan leads to the questions that make one. */
function usePlanRedirect() {
  const router = useRouter()
  const isEmpty = usePlanStore(({ status }) => status === PlanStatus.EMPTY)
  const language = useUserActiveLanguage()?.language
  useEffect(() => {
    if (!isEmpty || !language) return
    router.replace({ pathname: '/language_onboarding', params: { language, source: 'v4_intro' } })
  }, [isEmpty, language, router])
}

// A long screen scrolls, and leaves the bar its place.
const styles = StyleSheet.create({ screens: { flexBasis: 0, flexShrink: 1, overflow: 'hidden' } })
