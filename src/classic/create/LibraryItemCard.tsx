/*
 * Shows one library item, a lesson or a roleplay, as a card with a close button and a button that
 * creates a chat from it. The key `goal` decides the kind twice: once for the details in the
 * middle and once for the topic handed to `CreateChatButton`, so both tests must stay the same.
 * Only the details scroll; the heading and both buttons stay in place. The card keeps no state,
 * and the parent decides what `onDismiss` does.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { CHAT_TYPES } from '@/core/constants'
import type { LessonLibraryItem, RoleplayLibraryItem } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { renderBoldText } from '../controls/boldText'
import { CloseButton } from '../controls/CloseButton'
import { classicColors } from '../controls/colors'
import { GreyBox } from '../controls/GreyBox'
import { StyledText } from '../controls/StyledText'
import { type ChatTopic, CreateChatButton } from './CreateChatButton'

/**
 * The code below tells the two kinds apart with `'goal' in item`. This tests for the key and not
 * for its value, so a roleplay item must not carry `goal`, not even as undefined.
 */
export type LibraryItem = RoleplayLibraryItem | LessonLibraryItem

type LibraryItemCardProps = {
  item: LibraryItem
  /** Called when the learner presses the close button. */
  onDismiss: () => void
}

/** A card in the middle of the screen that is as high as its content. */
export function LibraryItemCard({ item, onDismiss }: LibraryItemCardProps) {
  return (
    <View style={styles.place}>
      <View style={styles.card}>
        <CloseButton onPress={onDismiss} style={styles.close} />
        <StyledText role="heading" type="title">
          {item.emoji} {item.title}
        </StyledText>
        <ScrollView style={styles.scroll} contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
          {'goal' in item ? <LessonDetails {...item} /> : <RoleplayDetails {...item} />}
        </ScrollView>
        <CreateChatButton topic={toTopic(item)} />
      </View>
    </View>
  )
}

/**
 * Picks only the fields that the chat needs, so the title and emoji stay behind in the card.
 */
function toTopic(item: LibraryItem): ChatTopic {
  if ('goal' in item) {
    const { goal, overview, additional_instructions } = item
    // `??` turns null into undefined, while an empty string passes through unchanged.
    return { mode: CHAT_TYPES.LESSON, goal, overview, additional_instructions: additional_instructions ?? undefined }
  }
  // Roles change from snake case to the camel case of `ChatTopic`; the lesson fields above keep
  // their names.
  const { user_role: userRole, ai_role: aiRole, scenario } = item
  return { mode: CHAT_TYPES.ROLEPLAY, userRole, aiRole, scenario }
}

function RoleplayDetails({ user_role, ai_role, scenario }: RoleplayLibraryItem) {
  const { t } = useLocalization()
  return (
    <>
      <View style={styles.roles}>
        <LabeledText label={t('speak.roleplay.role.you')}>{user_role}</LabeledText>
        <LabeledText label={t('speak.roleplay.role.brimo')}>{ai_role}</LabeledText>
      </View>
      <LabeledText label={t('speak.roleplay.scenario.title')}>{scenario}</LabeledText>
    </>
  )
}

/**
 * Steps are numbered from their position, so index 0 shows as 1. The text of a step is also its
 * React key, which is why the steps of one overview have to differ.
 */
function LessonDetails({ goal, overview }: LessonLibraryItem) {
  const { t } = useLocalization()
  return (
    <>
      <StyledText>{goal}</StyledText>
      <StyledText type="bold">{t('speak.lesson.overview')}</StyledText>
      <View style={styles.overview}>
        {overview.map((step, index) => (
          <View key={step} style={styles.step}>
            <View style={styles.number}>
              <StyledText type="labelBold">{index + 1}</StyledText>
            </View>
            <StyledText style={styles.fill}>{step}</StyledText>
          </View>
        ))}
      </View>
      <GreyBox style={styles.note}>{renderBoldText(t('speak.lesson.note'), { type: 'small' })}</GreyBox>
    </>
  )
}

/**
 * `fill` lets two of these share a row in equal halves, as the two roles do, whatever the length
 * of their texts.
 */
function LabeledText({ label, children }: { label: string; children: string }) {
  return (
    <View style={styles.fill}>
      <StyledText type="bold">{label}</StyledText>
      <StyledText>{children}</StyledText>
    </View>
  )
}

/**
 * `box-none` lets touches beside the card reach what lies behind it, while the card itself still
 * takes them. `card` and `scroll` may shrink but don't grow: a short item gives a low card, and a
 * long one makes the details scroll once the height runs out.
 */
const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'center', alignItems: 'center', pointerEvents: 'box-none' },
  card: {
    flexShrink: 1,
    width: '100%',
    maxWidth: 560,
    gap: 16,
    padding: 20,
    borderRadius: 32,
    backgroundColor: classicColors.white,
  },
  close: { alignSelf: 'flex-start' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 16 },
  roles: { flexDirection: 'row', gap: 16 },
  fill: { flex: 1 },
  overview: { gap: 10 },
  step: { flexDirection: 'row', gap: 10 },
  number: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: classicColors['light-grey-3'],
  },
  note: { padding: 16 },
})
