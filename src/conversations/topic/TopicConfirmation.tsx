/*
 * Renders the confirmation screens for a lesson and for a roleplay, which share a hook, a layout
 * and a card. A screen hands its constant to `useTopicConfirmation` and gets back the card along
 * with the state and handlers of the buttons. It keeps the card to build the content and spreads
 * the rest into `Confirmation`, which draws the frame and the start button. The roleplay screen
 * differs in the narrower card and in the roles below it.
 */
import type { ComponentProps } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BrimoIcon } from '@/conversations/topic/BrimoIcon'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomFadeAction } from '@/design/layout/BottomFadeAction'
import { IntroCard } from '@/design/layout/IntroCard'
import { Screen } from '@/design/layout/Screen'
import { Button } from '@/design/press/Button'
import { AppText } from '@/design/text/AppText'
import { colors, grid, layoutStyles, primitive, radius, spacing, tabletStyles } from '@/design/tokens'
import type { ConfirmationCard } from './confirmationCard'
import { useTopicConfirmation } from './useTopicConfirmation'

/**
 * `as const` keeps the literal types, so `mode` is 'lesson' and not just a string. Without it, the
 * hook's parameter could no longer tell the permitted values from other text.
 */
const LESSON = {
  mode: 'lesson',
  appliedAction: 'start_lesson',
  conversationPath: '/new/lesson-conversation',
} as const

const ROLEPLAY = {
  mode: 'roleplay',
  appliedAction: 'start_roleplay',
  conversationPath: '/new/roleplay-conversation',
} as const

/** Asks the learner to confirm a lesson. */
export function LessonScreen() {
  const { t } = useLocalization()
  const { card, ...confirmation } = useTopicConfirmation(LESSON)
  // Without a card there is nothing to confirm, so the screen stays blank. The check follows the
  // hooks, which must run in the same order in each render.
  if (!card) return null
  return (
    <Confirmation {...confirmation} title={t('new.lesson.title')} startLabel={t('new.lesson.start')}>
      <TopicCard card={card} />
    </Confirmation>
  )
}

/** Asks the learner to confirm a roleplay. Also shows who plays which role. */
export function RoleplayScreen() {
  const { t } = useLocalization()
  // The card may lack `roles` even here: `toConfirmationCard` leaves them out for a topic of the
  // learner's own unless both are filled in. The footer is then undefined.
  const { card, ...confirmation } = useTopicConfirmation(ROLEPLAY)
  if (!card) return null
  return (
    <Confirmation {...confirmation} title={t('new.roleplay.title')} startLabel={t('new.roleplay.practice')}>
      <View style={styles.roleplayCard}>
        <TopicCard card={card} footer={card.roles && <Roles {...card.roles} />} />
      </View>
    </Confirmation>
  )
}

/**
 * Derived from the hook's return type, so a value added there reaches `Confirmation` through the
 * spread without a second declaration.
 */
type ConfirmationProps = Omit<ReturnType<typeof useTopicConfirmation>, 'card'> & {
  title: string
  startLabel: string
  children: React.ReactNode
}

/**
 * The start button floats over the scrolling content. The content's bottom padding is therefore
 * the bottom inset plus the same `spacing[120]` as the fade's height, which lets the end of a long
 * description scroll clear of it. While `isStarting` is true, the button is disabled and its label
 * changes, so a second press can't start another conversation.
 */
function Confirmation({ title, startLabel, isStarting, handleStart, handleBack, children }: ConfirmationProps) {
  const { t } = useLocalization()
  const { bottom } = useSafeAreaInsets()
  return (
    <Screen title={title} onBack={handleBack}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.body, { paddingBottom: bottom + spacing[120] }]}
      >
        <View style={tabletStyles.contentColumn}>{children}</View>
      </ScrollView>
      <BottomFadeAction fadeHeight={spacing[120]} style={{ paddingBottom: bottom + spacing[24] }}>
        <View style={layoutStyles.fullWidth}>
          <Button size="large" disabled={isStarting} onPress={handleStart}>
            {isStarting ? t('common.starting') : startLabel}
          </Button>
        </View>
      </BottomFadeAction>
    </Screen>
  )
}

/**
 * The type of `footer` is taken from `IntroCard`, so it follows that component if it changes. The
 * lesson screen passes none.
 */
function TopicCard({ card, footer }: { card: ConfirmationCard } & Pick<ComponentProps<typeof IntroCard>, 'footer'>) {
  return (
    <IntroCard
      fillParent={false}
      illustration={<BrimoIcon icon={card.icon} />}
      title={card.title}
      description={card.description}
      footer={footer}
    />
  )
}

/**
 * `NonNullable` removes the undefined case from the type, so the caller has to check `card.roles`
 * first, as `RoleplayScreen` does.
 */
function Roles({ user, ai }: NonNullable<ConfirmationCard['roles']>) {
  const { t } = useLocalization()
  return (
    <View style={styles.roles}>
      <RoleIndicator player={t('new.roleplay.you')} role={user} />
      <RoleIndicator player={t('new.roleplay.brimo')} role={ai} />
    </View>
  )
}

function RoleIndicator({ player, role }: { player: string; role: string }) {
  return (
    <View style={styles.role}>
      <AppText variant="bodyTextS" style={styles.roleName}>
        {player} {role}
      </AppText>
    </View>
  )
}

/**
 * `flexGrow` with centered content puts a short card in the middle of the screen, yet lets a
 * taller one grow and scroll. The roles wrap, so two long names end up below each other.
 */
const styles = StyleSheet.create({
  body: { flexGrow: 1, justifyContent: 'center', paddingTop: spacing[24], paddingHorizontal: grid.margin },
  roleplayCard: { width: '100%', maxWidth: 320, alignSelf: 'center' },
  roles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing[8] },
  role: {
    minHeight: spacing[40],
    justifyContent: 'center',
    paddingVertical: spacing[8],
    paddingHorizontal: spacing[16],
    borderRadius: radius.small,
    backgroundColor: primitive.blues[100],
  },
  roleName: { color: colors.background.accent },
})
