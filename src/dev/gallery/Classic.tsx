import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useToastStore } from '@/core/stores/useClassicToastStore'
import { ActionModal, type ActionModalHandle } from '@/design/classic/ActionModal'
import { BlueButton } from '@/design/classic/BlueButton'
import { renderBoldText } from '@/design/classic/boldText'
import { CircularLoader } from '@/design/classic/CircularLoader'
import { ConditionalScrollFadeInFlatList } from '@/design/classic/ConditionalScrollFadeInFlatList'
import { ConditionalScrollView } from '@/design/classic/ConditionalScrollView'
import { classicColors } from '@/design/classic/colors'
import { fontStyles, type TextType } from '@/design/classic/fonts'
import { GreyBox } from '@/design/classic/GreyBox'
import { GreyTag } from '@/design/classic/GreyTag'
import { LearnIcon } from '@/design/classic/icons/LearnIcon'
import { LEVEL_ICONS } from '@/design/classic/icons/LevelIcons'
import { PlanIcon } from '@/design/classic/icons/PlanIcon'
import { RoleplayIcon } from '@/design/classic/icons/RoleplayIcon'
import { StreakIcon } from '@/design/classic/icons/StreakIcon'
import { VocabIcon } from '@/design/classic/icons/VocabIcon'
import { ModalContentWithTitle } from '@/design/classic/ModalContentWithTitle'
import { hideModal } from '@/design/classic/modals'
import { BackButton, PageTitle } from '@/design/classic/PageTitle'
import { PulsingCircle } from '@/design/classic/PulsingCircle'
import { Reconnecting } from '@/design/classic/Reconnecting'
import { RoundActionButton } from '@/design/classic/RoundActionButton'
import { SelectableCircle } from '@/design/classic/SelectableCircle'
import { SkeletonBlock } from '@/design/classic/SkeletonBlock'
import { StyledMarkdown } from '@/design/classic/StyledMarkdown'
import { StyledText } from '@/design/classic/StyledText'
import { useSafeModal } from '@/design/classic/useSafeModal'
import { useGatedZoomAnimation } from '@/design/useGatedZoomAnimation'
import { Section } from './Section'

/** The controls of the classic screens. */
export function Classic() {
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
        {renderBoldText('Already have an account? {bold}Sign In{/bold}', false, 'small')}
        <StyledMarkdown>{MARKDOWN}</StyledMarkdown>
      </Section>
    </View>
  )
}

const MARKDOWN = `# Past tense

Say *comí*, not **como**.

- yesterday: *ayer*
- last week: *la semana pasada*

1. First
2. Second`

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
        <SelectableCircle selected={selected} onSelect={() => setSelected(!selected)} />
        <SelectableCircle selected={!selected} onSelect={() => setSelected(!selected)} />
        <GreyTag>Travel</GreyTag>
      </View>
    </Section>
  )
}

function ClassicSheets() {
  const sheet = useRef<ActionModalHandle<{ level: number }>>(null)
  const { showSafeModal } = useSafeModal()
  const { showError, showInfo } = useToastStore()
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
        onPress={() => {
          let open = ''
          showSafeModal(
            () => (
              <ModalContentWithTitle title="Transcript" autoscroll closeModal={() => hideModal(open)}>
                <StyledText>{'A long talk about breakfast.\n'.repeat(60)}</StyledText>
              </ModalContentWithTitle>
            ),
            {},
            (id) => {
              open = id ?? ''
            },
          )
        }}
      >
        Modal
      </BlueButton>
      <ActionModal
        ref={sheet}
        cancel
        title="🔄 Change level?"
        actionText="Confirm"
        actionFunction={() => sheet.current?.dismiss()}
      >
        {({ level }) => renderBoldText(`You will go on with {bold}level ${level}{/bold}.`, true)}
      </ActionModal>
    </Section>
  )
}

const WORDS = Array.from({ length: 30 }, (_, index) => `word ${index + 1}`)

function ClassicLists() {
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

function ClassicIcons() {
  const [drawn, setDrawn] = useState(0)
  return (
    <Section title="Classic icons">
      <View style={styles.row}>
        <LearnIcon color="black" width={40} height={40} />
        <VocabIcon width={40} height={40} />
        <RoleplayIcon width={40} height={40} />
        <PlanIcon key={drawn} animated width={40} height={40} />
        <StreakIcon width={34} height={40} />
        <StreakIcon lit={false} width={34} height={40} />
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

const styles = StyleSheet.create({
  page: { flex: 1, gap: 32 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  box: { height: 220, padding: 12 },
  word: { padding: 12 },
})
