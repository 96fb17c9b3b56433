/*
 * Sums up what a chat was about, above its results. Lessons and roleplays each build their texts
 * twice from the same `Line` component: in a short form that stays on the page, and in full for a
 * sheet. `ExpandableInfo` places the short form next to a button that opens the sheet.
 */
import { type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { Ionicons } from '../controls/icons/Ionicons'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { StyledText } from '../controls/StyledText'

/**
 * The short form has only the goal. The sheet adds the steps, numbered from 1, and leaves out
 * their heading if there are none.
 */
export function LessonInfo({ goal, overview }: { goal: string; overview: string[] }) {
  const { t } = useLocalization()
  // Shared by the short and the full line, so both carry the same label.
  const label = t('speak.lesson.goal.label')
  return (
    <ExpandableInfo lines={[<Line key="goal" label={label} text={goal} short />]}>
      <Line label={label} text={goal} />
      {overview.length > 0 && <StyledText type="bold">{t('speak.lesson.overview')}:</StyledText>}
      {overview.map((step, index) => (
        <StyledText key={step}>
          {index + 1}. {step}
        </StyledText>
      ))}
    </ExpandableInfo>
  )
}

/**
 * The scenario appears only in the sheet, while the two roles are also visible on the page.
 */
type RoleplayInfoProps = { userRole: string; aiRole: string; scenario: string }

export function RoleplayInfo({ userRole, aiRole, scenario }: RoleplayInfoProps) {
  const { t } = useLocalization()
  // Rendered once as short lines and once in full. The labels serve as React keys, so they must
  // differ from each other.
  const roles = [
    { label: t('speak.conversation.you'), text: userRole },
    { label: t('common.brimo'), text: aiRole },
  ]
  return (
    <ExpandableInfo lines={roles.map((role) => <Line key={role.label} {...role} short />)}>
      {roles.map((role) => (
        <Line key={role.label} {...role} />
      ))}
      <Line label={t('speak.roleplay.scenario.title')} text={scenario} />
    </ExpandableInfo>
  )
}

/** Shows short lines, and a button that opens the full texts in a sheet. */
function ExpandableInfo({ lines, children }: { lines: ReactNode; children: ReactNode }) {
  const { t } = useLocalization()
  // The sheet is opened through its handle, so opening it needs no state here and doesn't render
  // this component again.
  const sheet = useRef<SheetHandle>(null)
  return (
    <View style={styles.row}>
      <View style={styles.lines}>{lines}</View>
      <PressableFeedback aria-label={t('accessibility.more')} hitSlop={10} onPress={() => sheet.current?.present()}>
        <Ionicons name="ellipsis-horizontal" size={24} />
      </PressableFeedback>
      <Sheet ref={sheet} label={t('accessibility.more')} style={styles.texts}>
        {children}
      </Sheet>
    </View>
  )
}

/**
 * The short form is centered and cut off after one line. In the full form, `undefined` lifts the
 * limit, so the text wraps as far as it needs to.
 */
function Line({ label, text, short = false }: { label: string; text: string; short?: boolean }) {
  return (
    <StyledText numberOfLines={short ? 1 : undefined} style={short && styles.centered}>
      <StyledText type={short ? 'bigMedium' : 'bold'}>{label}:</StyledText> {text}
    </StyledText>
  )
}

/**
 * `flex: 1` gives the lines the width that the button leaves over, so a long text is cut off
 * instead of pushing the button out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 12 },
  lines: { flex: 1, gap: 4 },
  centered: { textAlign: 'center' },
  texts: { gap: 12, paddingHorizontal: 24, paddingTop: 8 },
})
