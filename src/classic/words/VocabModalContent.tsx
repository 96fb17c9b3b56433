/*
 * Loads the explanation of a tapped word and shows a skeleton until `data` arrives. The loaded
 * fields are then reshaped into one `InsertVocabItem`, which both the heading and the save button
 * receive, so the word on display is also the one passed on for saving. The heading and the
 * sentence each call `usePlayAudio` for themselves, while saving goes through
 * `useVocabSaveStatus`.
 */
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { useVocabSaveStatus } from '@/words/useVocabSaveStatus'
import { useVocabMetadataQuery } from '@/words/word-info/useVocabMetadataQuery'
import { CloseButton } from '../controls/CloseButton'
import { classicColors } from '../controls/colors'
import { fontStyles } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { PressableHighlightFeedback } from '../controls/PressableHighlightFeedback'
import { RoundActionButton } from '../controls/RoundActionButton'
import { SkeletonBlock, skeletonBars } from '../controls/SkeletonBlock'
import { StyledText } from '../controls/StyledText'
import { PlaybackIcon } from './PlaybackIcon'
import { TextPlayback } from './TextPlayback'
import type { TappedWord } from './useVocabModal'

type VocabModalContentProps = TappedWord & { onClose: () => void }

export function VocabModalContent({ word, context, language, voice, onClose }: VocabModalContentProps) {
  const { t } = useLocalization()
  const { data, error, isError } = useVocabMetadataQuery(word, language, context)
  // An effect event sees the `error` of the latest render without being a dependency of the effect
  // below. A new error object alone therefore does not show the message again.
  const showFailure = useEffectEvent(() => {
    showError('error.vocab.load')
    captureError('[getVocabMetadata] Failed to fetch vocab metadata', error)
  })
  // Reports when `isError` turns true, not on each render. If it goes back to false and a later
  // attempt fails, the learner is told again.
  useEffect(() => {
    if (isError) showFailure()
  }, [isError])

  // Everything below may rely on `data`. New hooks belong above this return, because React needs
  // the same hooks in the same order in each render.
  if (!data) {
    return (
      <View style={styles.content}>
        <SkeletonBlock layout={skeletonBars(90, 70, 60)} />
      </View>
    )
  }
  // The sentence and its translation are taken out because the item stores them under other names,
  // `usage_context` and `usage_context_translation`. The remaining fields are copied as they are.
  const { contextSentence, contextTranslation, ...details } = data
  const item: InsertVocabItem = {
    ...details,
    type: 'word',
    usage_context: contextSentence,
    usage_context_translation: contextTranslation,
  }
  // The sentence shown here comes from the loaded data. The `context` prop only goes into the
  // query.
  return (
    <View style={styles.content}>
      <View style={styles.heading}>
        <Word item={item} language={language} voice={voice} />
        <CloseButton onPress={onClose} />
      </View>
      {contextSentence && (
        <View style={styles.context}>
          <StyledText type="bold">{t('vocab.practice.inContext')}</StyledText>
          <TextPlayback text={contextSentence} translation={contextTranslation} language={language} voice={voice} />
        </View>
      )}
      <SaveVocabButton item={item} />
    </View>
  )
}

/** Width of the icon and the button beside a word, and of the padding around them. */
const RESERVED_WIDTH = 140

type WordProps = Pick<TappedWord, 'language' | 'voice'> & { item: InsertVocabItem }

/** A word with its translation. A tap reads the word aloud. */
function Word({ item, language, voice }: WordProps) {
  const { t } = useLocalization()
  const { playTTS, status } = usePlayAudio()
  const showsRomanization = useRomanizationEnabled(language)
  const { text, translation, romanization, tags } = item
  const wordStyle = useLongWordStyle(text, fontStyles.vocabWord, RESERVED_WIDTH)
  // The press is disabled unless the status is `DEFAULT`, so a second tap cannot start the reading
  // again while one is under way. `!!` turns a tag count of 0 into false, because React Native
  // cannot render a bare 0 outside a text component.
  return (
    <PressableHighlightFeedback
      disabled={status !== PlayingStatus.DEFAULT}
      onPress={() => playTTS(text, language, voice)}
      style={styles.word}
    >
      <View style={styles.spoken}>
        <StyledText style={[wordStyle, styles.text]}>{text}</StyledText>
        <PlaybackIcon status={status} size={30} />
      </View>
      <StyledText type="small">{translation ?? t('vocab.translation.missing')}</StyledText>
      {showsRomanization && romanization && <StyledText type="smallLight">{romanization}</StyledText>}
      {!!tags?.length && (
        <StyledText type="small" color="dark-grey">
          {tags.join(', ')}
        </StyledText>
      )}
    </PressableHighlightFeedback>
  )
}

function SaveVocabButton({ item }: { item: InsertVocabItem }) {
  const { t } = useLocalization()
  const language = useUserActiveLanguage()?.language
  const { saved, opacityProgress, toggleSave } = useVocabSaveStatus(item, language, 'vocab_tap_modal')
  // The filled bookmark lies exactly over the outlined one, and only its opacity changes: at 0 the
  // outline shows, at 1 the filled icon covers it. The value is read inside the animated style, so
  // the fade does not need a new render for each frame.
  const filledIconStyle = useAnimatedStyle(() => ({ opacity: opacityProgress.get() }))
  return (
    <RoundActionButton
      color={classicColors.primary}
      icon={
        <View>
          <Ionicons name="bookmark-outline" size={20} color="white" />
          <Animated.View style={[StyleSheet.absoluteFill, filledIconStyle]}>
            <Ionicons name="bookmark" size={20} color="white" />
          </Animated.View>
        </View>
      }
      onPress={toggleSave}
    >
      {t(saved ? 'vocab.save.success' : 'vocab.save')}
    </RoundActionButton>
  )
}

/**
 * `flex: 1` gives the word the width beside the close button. `flexShrink: 1` on its text lets a
 * long word give way, so that the playback icon keeps its place in the row.
 */
const styles = StyleSheet.create({
  content: { gap: 20, paddingHorizontal: 24, paddingTop: 8 },
  heading: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  word: { flex: 1, gap: 4 },
  spoken: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flexShrink: 1 },
  context: { gap: 8 },
})
