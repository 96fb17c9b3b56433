import { Children, Fragment, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ScreenData } from '@/core/createReader'
import { WhenLoaded } from '@/design/loading/WhenLoaded'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { Divider } from '../controls/Divider'
import { GreyBox } from '../controls/GreyBox'
import { BackButton, PageTitle } from '../controls/PageTitle'
import { PressableHighlightFeedback } from '../controls/PressableHighlightFeedback'
import { SkeletonBlock, skeletonBars } from '../controls/SkeletonBlock'
import { StyledText } from '../controls/StyledText'

type SettingsPageProps = {
  title: string
  /** The settings. Until they have loaded, placeholders replace the switches, which would show wrong values. */
  data?: ScreenData
  children: ReactNode
}

export function SettingsPage({ title, data, children }: SettingsPageProps) {
  return (
    <View style={styles.screen}>
      <PageTitle left={<BackButton />} style={styles.title}>
        {title}
      </PageTitle>
      <ConditionalScrollView
        // By default, the first tap while the keyboard is open only closes it. This also affects taps in a sheet that
        // is rendered inside this view.
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        {data ? (
          <WhenLoaded data={data} skeleton={<SettingsSkeleton />}>
            {children}
          </WhenLoaded>
        ) : (
          children
        )}
      </ConditionalScrollView>
    </View>
  )
}

const SettingsSkeleton = () => <SkeletonBlock layout={skeletonBars(180)} />

/** A group of rows with a line between them. */
export function SettingsGroup({ title, children }: { title?: string; children: ReactNode }) {
  const rows = Children.toArray(children)
  return (
    <View style={styles.group}>
      {title && <StyledText type="bold">{title}</StyledText>}
      <GreyBox style={styles.rows}>
        {rows.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows of a group keep their order
          <Fragment key={index}>
            {index > 0 && <Divider />}
            {row}
          </Fragment>
        ))}
      </GreyBox>
    </View>
  )
}

type SettingsRowProps = {
  label: string
  /** A value or a control at the end of the row. */
  children?: ReactNode
  /** Moves a value that is too long to a line of its own. */
  wraps?: boolean
  onPress?: () => void
  disabled?: boolean
}

export function SettingsRow({ label, children, wraps, onPress, disabled }: SettingsRowProps) {
  const content = (
    <>
      <StyledText style={styles.label}>{label}</StyledText>
      {children}
    </>
  )
  const style = [styles.row, wraps && styles.wrapping]
  if (!onPress) return <View style={style}>{content}</View>
  return (
    <PressableHighlightFeedback disabled={disabled} onPress={onPress} style={style}>
      {content}
    </PressableHighlightFeedback>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 8 },
  title: { paddingHorizontal: 16, marginBottom: 16 },
  content: { gap: 20, paddingHorizontal: 24, paddingBottom: 24 },
  group: { gap: 8 },
  rows: { overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 60,
    paddingHorizontal: 20,
    paddingVertical: 12,
  },
  wrapping: { flexWrap: 'wrap', alignContent: 'center', rowGap: 4 },
  label: { flexShrink: 1 },
})
