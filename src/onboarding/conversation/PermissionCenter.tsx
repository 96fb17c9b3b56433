import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import {
  canRequestNotificationPermissions,
  getNotificationPermissions,
  requestNotificationPermissions,
} from '@/core/account/notificationPermission'
import { storeSignUp } from '@/core/account/unfinishedSignUp'
import { captureWarning } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/text/AppText'
import { grid, spacing, textStyles } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'
import { AnimationView } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'
import { getMicrophonePermissionStatus } from '@/platform/sound/microphonePermission'
import { BlockingMicSheet } from '@/stage/conversation/BlockingMicSheet'
import { checkMicrophonePermission } from '@/voice/room/checkMicrophonePermission'

const PERMISSIONS = {
  microphone: {
    animation: animations.mic,
    title: 'new.onboarding.permission.microphone.title',
    check: async () => (await getMicrophonePermissionStatus()).status === 'granted',
    request: checkMicrophonePermission,
  },
  notifications: {
    animation: animations.notifications,
    title: 'new.onboarding.permission.notifications.title',
    check: getNotificationPermissions,
    request: async () => (await canRequestNotificationPermissions()) && (await requestNotificationPermissions()),
  },
} as const
type Permission = keyof typeof PERMISSIONS

/** Time for the learner to read the explanation before the system's dialog opens. */
const REQUEST_DELAY_MS = 1500

type Props = {
  permission: Permission
  /** `wasShown` is true if the explanation was visible. It then needs time to fade out. */
  onDone: (result: { wasShown: boolean }) => void
}

/** `wasAsked` is false if the permission had already been granted. */
type Answer = { isGranted: boolean; wasAsked: boolean }

/**
 * Asks for a permission if it hasn't been granted. Learners can refuse notifications, but need a microphone to
 * continue.
 */
export function PermissionCenter({ permission, onDone }: Props) {
  const [isRefused, setRefused] = useState(false)
  const isExplained = usePermissionRequest(permission, ({ isGranted, wasAsked }) => {
    if (isGranted || permission === 'notifications') return onDone({ wasShown: wasAsked })
    setRefused(true)
    // iOS ends the app when the learner allows the microphone in the settings. Keep the chosen language for the
    // restart.
    void storeSignUp({ isRequested: false })
  })
  return (
    <>
      {isExplained && <Explanation permission={permission} />}
      {permission === 'microphone' && (
        <BlockingMicSheet
          visible={isRefused}
          onGranted={() => setRefused(false)}
          onResolved={() => onDone({ wasShown: true })}
        />
      )}
    </>
  )
}

/** Checks and requests the permission. Returns true when the explanation should be visible. */
function usePermissionRequest(permission: Permission, onAnswer: (answer: Answer) => void) {
  const [isExplained, setExplained] = useState(false)
  const answer = useEffectEvent(onAnswer)

  useEffect(() => {
    const { check, request } = PERMISSIONS[permission]
    let isUnmounted = false
    let timer: ReturnType<typeof setTimeout> | undefined

    /** If the permission can't be read, it counts as refused. */
    const tryAction = async (action: () => Promise<boolean>, name: string) => {
      try {
        return await action()
      } catch (error) {
        captureWarning(`${permission} permission ${name} failed`, error)
        return false
      }
    }
    const ask = async () => {
      const isGranted = await tryAction(request, 'request')
      if (!isUnmounted) answer({ isGranted, wasAsked: true })
    }
    void tryAction(check, 'check').then((isGranted) => {
      if (isUnmounted) return
      if (isGranted) return answer({ isGranted, wasAsked: false })
      setExplained(true)
      timer = setTimeout(ask, REQUEST_DELAY_MS)
    })
    return () => {
      isUnmounted = true
      clearTimeout(timer)
    }
  }, [permission])

  return isExplained
}

function Explanation({ permission }: { permission: Permission }) {
  const { t } = useLocalization()
  const { top } = useSafeAreaInsets()
  const { animation, title } = PERMISSIONS[permission]
  return (
    <View style={[styles.announcement, { paddingTop: top + spacing[64] }]}>
      <AnimationView file={animation} style={styles.animation} />
      <AppText role="heading" variant="headingXl" style={[styles.title, textStyles.primary]}>
        {t(title)}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  announcement: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[32],
    paddingHorizontal: grid.margin,
    paddingBottom: spacing[120],
    pointerEvents: 'none',
  },
  animation: { width: 120, height: 120 },
  title: { maxWidth: isTablet ? TABLET_COMPACT_WIDTH : 320, textAlign: 'center' },
})
