/*
 * Shows a button that turns subtitles on or off, and shares the hook that reads this preference.
 * The button keeps no state of its own: a press writes the opposite value to the preferences
 * store, and the store's change renders it again.
 */
import Svg, { Path, Rect } from 'react-native-svg'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'

/**
 * Subtitles count as shown while the preferences are not loaded or don't contain this setting.
 */
export const useShowsSubtitles = () => useUserPreferencesStore(({ preferences }) => preferences?.show_subtitles ?? true)

export function SubtitlesToggle() {
  const { t } = useLocalization()
  const showsSubtitles = useShowsSubtitles()
  const updatePreferences = useUserPreferencesStore((store) => store.updatePreferences)
  return (
    <PressableFeedback
      aria-label={t('accessibility.subtitles')}
      aria-pressed={showsSubtitles}
      hitSlop={8}
      onPress={() => void updatePreferences({ show_subtitles: !showsSubtitles })}
    >
      <CCIcon size={scaledFontSize(25)} opacity={showsSubtitles ? 1 : 0.5} />
    </PressableFeedback>
  )
}

/**
 * Drawn on a 27-unit grid and scaled to `size`. With its stroke, the frame reaches from 1 to 26
 * horizontally and from 4 to 23 vertically.
 */
function CCIcon({ size, opacity }: { size: number; opacity: number }) {
  const stroke = {
    stroke: classicColors.black,
    strokeWidth: 2,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const
  return (
    <Svg width={size} height={size} viewBox="0 0 27 27" fill="none" opacity={opacity}>
      <Rect x={2} y={5} width={23} height={17} rx={4} {...stroke} />
      <Path d="M12 11.3A2.8 2.8 0 1 0 12 15.7M20 11.3A2.8 2.8 0 1 0 20 15.7" {...stroke} />
    </Svg>
  )
}
