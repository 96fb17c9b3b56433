/*
 * Offers a lesson and a roleplay as two cards that slide in from below. A press on a card opens
 * the library of its mode through `useNavigateCreateChat`, while going back calls `onBack` and
 * leaves it to the parent to swap this view for another. Both cards share one layout, in which
 * `mode` selects the texts as well as the destination.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { SlideInDown, SlideOutDown } from 'react-native-reanimated'
import { CHAT_TYPES, type ChatType } from '@/core/constants'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { ShrinkPressableFeedback } from '@/design/press/ShrinkPressableFeedback'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { useBackButton } from '@/platform/screens/useBackButton'
import { classicColors } from '../controls/colors'
import { GreyTag } from '../controls/GreyTag'
import { Ionicons } from '../controls/icons/Ionicons'
import { RoleplayIcon } from '../controls/icons/RoleplayIcon'
import { StyledText } from '../controls/StyledText'
import { useNavigateCreateChat } from './useNavigateCreateChat'

/** Offers a lesson or a roleplay. Beginners see the lesson first. */
export function AnimatedModeView({ onBack }: { onBack: () => void }) {
  const { t } = useLocalization()
  // Only level 1 counts as a beginner. Without an active language the comparison is false, so the
  // roleplay comes first.
  const isBeginner = useUserActiveLanguage()?.level === 1
  // Gets the same callback as the visible back link, so both ways lead to the same place.
  useBackButton(true, onBack)
  // Created once and placed either before or after the roleplay card. The two conditions below
  // exclude each other, so the lesson appears exactly once.
  const lesson = (
    <ModeCard
      mode={CHAT_TYPES.LESSON}
      icon={<Ionicons name="sparkles" size={22} />}
      callToAction={t('speak.lesson.start')}
    />
  )
  return (
    <Animated.View entering={SlideInDown.duration(300)} exiting={SlideOutDown.duration(300)} style={styles.view}>
      <SpokenTitle>{t('speak.explore')}</SpokenTitle>
      <PressableFeedback onPress={onBack} style={styles.back}>
        <Ionicons name="chevron-back" size={24} />
        <StyledText>{t('common.back')}</StyledText>
      </PressableFeedback>
      {isBeginner && lesson}
      <ModeCard
        mode={CHAT_TYPES.ROLEPLAY}
        icon={<RoleplayIcon width={22} height={22} />}
        callToAction={t('speak.startSpeaking')}
      />
      {!isBeginner && lesson}
    </Animated.View>
  )
}

/**
 * The other texts of a card come from keys built with `mode`, so another mode would need its own
 * `title`, `description` and `tag` texts.
 */
type ModeCardProps = { mode: ChatType; icon: ReactNode; callToAction: string }

function ModeCard({ mode, icon, callToAction }: ModeCardProps) {
  const { t } = useLocalization()
  const navigateCreateChat = useNavigateCreateChat(mode)
  // The arrow function keeps the press event away from `navigateCreateChat`, whose first parameter
  // is an options object with `replace`.
  return (
    <ShrinkPressableFeedback onPress={() => navigateCreateChat()} style={styles.card}>
      <View style={styles.line}>
        <StyledText type="bigMedium">{t(`speak.${mode}.title`)}</StyledText>
        {icon}
      </View>
      <StyledText type="small">{t(`speak.${mode}.description`)}</StyledText>
      <View style={[styles.line, styles.lastLine]}>
        <GreyTag>{t(`speak.${mode}.tag`)}</GreyTag>
        <View style={styles.action}>
          <StyledText type="bold">{callToAction}</StyledText>
          <Ionicons name="chevron-forward" size={20} />
        </View>
      </View>
    </ShrinkPressableFeedback>
  )
}

/**
 * `lastLine` may wrap when the tag and the call to action don't fit side by side. `marginLeft:
 * 'auto'` then still keeps the call to action at the right edge.
 */
const styles = StyleSheet.create({
  view: { gap: 15 },
  back: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 4, paddingRight: 16 },
  card: {
    gap: 8,
    padding: 24,
    borderWidth: 2,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 40,
    backgroundColor: classicColors.white,
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  lastLine: { flexWrap: 'wrap', gap: 8, marginTop: 8 },
  action: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 'auto' },
})
