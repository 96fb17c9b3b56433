import type { ReactNode } from 'react'
import Animated from 'react-native-reanimated'
import { disabledFade } from '@/design/disabledFade'
import { SettingsPage } from '../settings/SettingsPage'

type ChoicePageProps = { title: string; disabled?: boolean; children: ReactNode }

/** A settings page with a list of options, one of which is selected. */
export function ChoicePage({ title, disabled = false, children }: ChoicePageProps) {
  return (
    <SettingsPage title={title}>
      <Animated.View role="radiogroup" aria-label={title} style={[{ gap: 8 }, disabledFade(disabled)]}>
        {children}
      </Animated.View>
    </SettingsPage>
  )
}
