/*
 * Renders samples of the classic controls, grouped into titled sections for buttons, sheets,
 * lists, loaders, icons and text. The groups share no state: a group that reacts to taps keeps its
 * own hooks, so a tap in one group does not change the state of another. Sample texts and words
 * are module constants, which keeps them the same across renders. The toast and modal samples only
 * send requests through a store and a hook; `Gallery` mounts `ToastPortal` and `ModalPortal`
 * beside the page.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { ActionModal, type ActionModalHandle } from '@/classic/controls/ActionModal'
import { BlueButton } from '@/classic/controls/BlueButton'
import { renderBoldText } from '@/classic/controls/boldText'
import { CircularLoader } from '@/classic/controls/CircularLoader'
import { ConditionalScrollFadeInFlatList } from '@/classic/controls/ConditionalScrollFadeInFlatList'
import { ConditionalScrollView } from '@/classic/controls/ConditionalScrollView'
import { classicColors } from '@/classic/controls/colors'
import { fontStyles, type TextType } from '@/classic/controls/fonts'
import { GreyBox } from '@/classic/controls/GreyBox'
import { GreyTag } from '@/classic/controls/GreyTag'
import { LearnIcon } from '@/classic/controls/icons/LearnIcon'
import { LEVEL_ICONS } from '@/classic/controls/icons/LevelIcons'
import { PlanIcon } from '@/classic/controls/icons/PlanIcon'
import { RoleplayIcon } from '@/classic/controls/icons/RoleplayIcon'
import { StreakIcon } from '@/classic/controls/icons/StreakIcon'
import { VocabIcon } from '@/classic/controls/icons/VocabIcon'
import { ModalContentWithTitle } from '@/classic/controls/ModalContentWithTitle'
import { BackButton, PageTitle } from '@/classic/controls/PageTitle'
import { PulsingCircle } from '@/classic/controls/PulsingCircle'
import { Reconnecting } from '@/classic/controls/Reconnecting'
import { RoundActionButton } from '@/classic/controls/RoundActionButton'
import { SelectableCircle } from '@/classic/controls/SelectableCircle'
import { SkeletonBlock } from '@/classic/controls/SkeletonBlock'
import { StyledMarkdown } from '@/classic/controls/StyledMarkdown'
import { StyledText } from '@/classic/controls/StyledText'
import { useGatedZoomAnimation } from '@/classic/controls/useGatedZoomAnimation'
import { useSafeModal } from '@/classic/controls/useSafeModal'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { Section } from './Section'

/** The controls of the classic screens. */
export function Classic() {
  // The text samples come from the keys of `fontStyles`, so a new style appears here without an
  // edit. `Object.keys` is typed as `string[]`, hence the cast to `TextType[]`.
  // `numberOfLines={1}` keeps a sample of a large style on one line.
  return (
    <View style={styles.page}>
      <ClassicButtons />
      <ClassicSheets />
      <ClassicLists />
      <ClassicWaiting />
      <ClassicIcons />
      <Section title="Classic text">
        {(Object.keys(fontStyles) as TextType[]).map((type) => (
          <StyledText key={type} type={type} numberOfLines={1}>
            {type}
          </StyledText>
        ))}
        {renderBoldText('Already have an account? {bold}Sign In{/bold}', { type: 'small' })}
        <StyledMarkdown>{MARKDOWN}</StyledMarkdown>
      </Section>
    </View>
  )
}

/**
 * Covers a heading, single and double asterisks, a bulleted list and a numbered list in one
 * string. `Classic` stands above this constant but reads it only while rendering, when the module
 * has finished loading.
 */
const MARKDOWN = `# Past tense

Say *comí*, not **como**.

- yesterday: *ayer*
- last week: *la semana pasada*

1. First
2. Second`

/**
 * One boolean drives both circles: the first shows it and the second its opposite, so exactly one
 * is selected. Both handlers flip the value, which means that a tap on the circle that is already
 * selected moves the selection to the other one.
 */
function ClassicButtons() {
  const [selected, setSelected] = useState(true)
  return (
    <Section title="Classic buttons">
      <PageTitle left={<BackButton />}>Settings</PageTitle>
      <BlueButton onPress={() => {}}>Start Talking</BlueButton>
      <BlueButton small disabled onPress={() => {}}>
        Small and disabled
      </BlueButton>
      <RoundActionButton color={classicColors['light-red']} textColor={classicColors.red} onPress={() => {}}>
        Delete
      </RoundActionButton>
      <View style={styles.row}>
        <SelectableCircle label="Word" selected={selected} onSelect={() => setSelected(!selected)} />
        <SelectableCircle label="Word" selected={!selected} onSelect={() => setSelected(!selected)} />
        <GreyTag>Travel</GreyTag>
      </View>
    </Section>
  )
}

/**
 * Opens overlays in three ways: through a ref for the action sheet, through the store for the
 * toasts, and through a hook for the modal. `ActionModal` therefore has to be rendered here, while
 * the modal's content is created only when its button is pressed.
 */
function ClassicSheets() {
  // The type argument fixes the shape of the data passed to `present` as `actionFunctionProps`,
  // here a `level`. The sheet's child is a function that takes `level`, so level 3 gives "You will
  // go on with {bold}level 3{/bold}.", which `renderBoldText` then formats. The ref is null until
  // the sheet has mounted, and `?.` makes a press do nothing in that case.
  const sheet = useRef<ActionModalHandle<{ level: number }>>(null)
  const { showSafeModal } = useSafeModal()
  const { showError, showInfo } = useClassicToastStore()
  return (
    <Section title="Classic sheets">
      <BlueButton small onPress={() => sheet.current?.present({ actionFunctionProps: { level: 3 } })}>
        Action sheet for level 3
      </BlueButton>
      <BlueButton small onPress={() => showError('error.export.title', 'error.export.message')}>
        Error toast
      </BlueButton>
      <BlueButton small onPress={() => showInfo('common.done', 'common.gotIt')}>
        Info toast
      </BlueButton>
      <BlueButton
        small
        onPress={() =>
          showSafeModal((close) => (
            <ModalContentWithTitle title="Transcript" autoscroll closeModal={close}>
              <StyledText>{'A long talk about breakfast.\n'.repeat(60)}</StyledText>
            </ModalContentWithTitle>
          ))
        }
      >
        Modal
      </BlueButton>
      <ActionModal ref={sheet} cancel title="🔄 Change level?" actionText="Confirm" actionFunction={() => {}}>
        {({ level }) => renderBoldText(`You will go on with {bold}level ${level}{/bold}.`, { centered: true })}
      </ActionModal>
    </Section>
  )
}

/**
 * The index starts at 0, so 1 is added: the entries run from "word 1" to "word 30". They must stay
 * unique because the list uses the word itself as its key.
 */
const WORDS = Array.from({ length: 30 }, (_, index) => `word ${index + 1}`)

/**
 * Both boxes get more content than they can show, to bring out the scrolling state. A box is 220
 * high, while 30 rows with 12 of padding above and below need 30 × 24 = 720 before any text is
 * counted.
 */
function ClassicLists() {
  // Starts as true, so the tip mounts together with the section, before `zoom.trigger` has been
  // called from the button.
  const [tip, setTip] = useState(true)
  const zoom = useGatedZoomAnimation()
  return (
    <Section title="Classic lists">
      <GreyBox style={styles.box}>
        <ConditionalScrollFadeInFlatList
          data={WORDS}
          keyExtractor={(word) => word}
          estimatedItemSize={100}
          renderItem={({ item }) => <StyledText style={styles.word}>{item}</StyledText>}
        />
      </GreyBox>
      <GreyBox style={styles.box}>
        <ConditionalScrollView>
          <StyledText>{'More text than fits. '.repeat(40)}</StyledText>
        </ConditionalScrollView>
      </GreyBox>
      <BlueButton
        small
        onPress={() => {
          // Runs before the state change, so the trigger has already been called when React
          // renders the tip in or out. Reanimated uses `entering` when the view mounts and
          // `exiting` when it unmounts, which is why the tip is removed from the tree and not just
          // hidden.
          zoom.trigger()
          setTip(!tip)
        }}
      >
        Zoom the tip
      </BlueButton>
      {tip && (
        <Animated.View entering={zoom.entering} exiting={zoom.exiting}>
          <GreyTag>A tip</GreyTag>
        </Animated.View>
      )}
    </Section>
  )
}

/**
 * Needs no state, as these samples are fixed by their props. The skeleton's `layout` is read as a
 * list of blocks: one bar of full width and 40 high, then three columns of 60.
 */
function ClassicWaiting() {
  return (
    <Section title="Classic waiting">
      <View style={styles.row}>
        <CircularLoader variant="tiny" color="black" />
        <CircularLoader color={classicColors.primary} rounded />
        <CircularLoader variant="large" color={classicColors.primary} showTrack rounded />
        <PulsingCircle color={classicColors.primary} containerSize={60} />
      </View>
      <Reconnecting />
      <SkeletonBlock
        layout={[
          { type: 'bar', height: 40, width: '100%' },
          { type: 'columns', columns: 3, height: 60 },
        ]}
      />
    </Section>
  )
}

/**
 * Shows the streak icon both lit and unlit, and takes the level icons from the entries of
 * `LEVEL_ICONS`, so an added level turns up by itself.
 */
function ClassicIcons() {
  // Serves only as the `key` of `PlanIcon`. When it goes from 0 to 1, React discards the old icon
  // and mounts a new one, so an `animated` icon starts afresh. Without the changing key, a press
  // would merely render the same instance again.
  const [drawn, setDrawn] = useState(0)
  return (
    <Section title="Classic icons">
      <View style={styles.row}>
        <LearnIcon color="black" width={40} height={40} />
        <VocabIcon width={40} height={40} />
        <RoleplayIcon width={40} height={40} />
        <PlanIcon key={drawn} animated width={40} height={40} />
        <StreakIcon width={34} />
        <StreakIcon lit={false} width={34} />
      </View>
      <GreyBox style={[styles.row, { padding: 12 }]}>
        {Object.entries(LEVEL_ICONS).map(([level, LevelIcon]) => (
          <LevelIcon key={level} width={40} height={40} />
        ))}
      </GreyBox>
      <BlueButton small onPress={() => setDrawn(drawn + 1)}>
        Draw the plan again
      </BlueButton>
    </Section>
  )
}

/**
 * `row` wraps, so samples that don't fit the width of a narrow screen continue on the next line.
 */
const styles = StyleSheet.create({
  page: { flex: 1, gap: 32 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  box: { height: 220, padding: 12 },
  word: { padding: 12 },
})
