/*
 * Lays out a form whose heading, fields and recent chats scroll, while the create button stays
 * below them. `topic` drives the rest: its `mode` selects the texts, and its values decide whether
 * the button is enabled. The fields come from the parent as `children`, so an edit arrives here as
 * a new `topic`. During generation, the fields and recent chats are dimmed and passed through
 * `unreachableIf`.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { KeyboardAvoidingView } from '@/platform/KeyboardAvoidingView'
import { unreachableIf } from '@/platform/unreachableIf'
import { BackButton, PageTitle } from '../controls/PageTitle'
import { StyledText } from '../controls/StyledText'
import { type ChatTopic, CreateChatButton } from './CreateChatButton'
import { GenerateButton } from './GenerateButton'
import { type RecentChat, RecentChats } from './RecentChats'
import type { useVisibleLastField } from './useVisibleLastField'

type SetupFormProps = {
  topic: ChatTopic
  isGenerating: boolean
  onGenerate: () => void
  recentChats: RecentChat[]
  /**
   * This has to come from the same hook call whose `fieldProps` are on the last field, because
   * that call's refs hold the measurements.
   */
  lastField: ReturnType<typeof useVisibleLastField>
  children: ReactNode
}

/** The layout of the forms for a lesson and a roleplay. */
export function SetupForm({ topic, isGenerating, onGenerate, recentChats, lastField, children }: SetupFormProps) {
  const { t } = useLocalization()
  const { top } = useSafeAreaInsets()
  // Only an empty string makes the topic incomplete. Undefined passes, so an optional value
  // doesn't block the button, and a text of spaces passes too. With userRole 'Guest', aiRole ''
  // and scenario 'Hotel', the result is false.
  const isComplete = Object.values(topic).every((text) => text !== '')
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.screen}>
      <PageTitle left={<BackButton />}>{t(`speak.${topic.mode}.custom.title`)}</PageTitle>
      <ScrollView
        {...lastField.scrollViewProps}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
      >
        <View style={styles.heading}>
          <StyledText type="bold" style={styles.headingText}>
            {t(`speak.${topic.mode}.custom.subtitle`)}
          </StyledText>
          <GenerateButton isGenerating={isGenerating} generate={onGenerate} />
        </View>
        <View
          {...lastField.containerProps}
          {...unreachableIf(isGenerating)}
          style={[styles.inputs, isGenerating && styles.disabled]}
        >
          {children}
        </View>
        <View {...unreachableIf(isGenerating)} style={isGenerating && styles.disabled}>
          <RecentChats heading={t(`speak.${topic.mode}.recent`)} chats={recentChats} />
        </View>
      </ScrollView>
      <CreateChatButton topic={topic} disabled={!isComplete} />
    </KeyboardAvoidingView>
  )
}

/**
 * `scroll` takes the height that the title and the button leave over. `overflow: 'hidden'` on
 * `inputs` clips the fields to the rounded corners of their container.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    gap: 16,
    paddingTop: 8,
    paddingHorizontal: 16,
    // `KeyboardAvoidingView` replaces `paddingBottom`.
    marginBottom: 16,
  },
  scroll: { flex: 1 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8, marginBottom: 12 },
  headingText: { flexShrink: 1 },
  inputs: { overflow: 'hidden', borderRadius: 20 },
  disabled: { opacity: 0.5 },
})
