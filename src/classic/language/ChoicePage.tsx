import type { ReactNode } from 'react'
import Animated from 'react-native-reanimated'
import { disabledFade } from '@/design/disabledFade'
import { SettingsPage } from '../settings/SettingsPage'

type ChoicePageProps = { title: string; disabled?: boolean; children: ReactNode }

/** A page of answers, one of which holds already. */
export function ChoicePage({ title, disabled = false, children }: ChoicePageProps) {
  return (
    <SettingsPage title={title}>
      <Animated.View role="radiogroup" aria-label={title} style={[{ gap: 8 }, disabledFade(disabled)]}>
        {children}
      </Animated.View>
    </SettingsPage>
  )
}
