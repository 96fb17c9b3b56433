import type { ReactNode } from 'react'
import Animated from 'react-native-reanimated'
import { disabledFade } from '@/design/motion/disabledFade'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { SettingsPage } from '../settings/SettingsPage'

type ChoicePageProps = {
  title: string
  /** True while a choice is being saved. */
  disabled?: boolean
  children: ReactNode
}

/** A settings page with a list of options, one of which is selected. */
export function ChoicePage({ title, disabled = false, children }: ChoicePageProps) {
  return (
    <SettingsPage title={title}>
      <Animated.View
        role="radiogroup"
        aria-label={title}
        {...unreachableIf(disabled)}
        style={[{ gap: 8 }, disabledFade(disabled)]}
      >
        {children}
      </Animated.View>
    </SettingsPage>
  )
}
