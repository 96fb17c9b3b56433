/*
 * Shows one form for two kinds of chat, driven by a `Form` object that holds everything in which
 * lessons and roleplays differ. All input ends up in a single `texts` state: typing, a generated
 * suggestion and a tap on a recent chat each pass a partial set of texts to `fill`, which merges
 * it. The create button reads the same state and stays disabled while a field of the form is
 * empty. While a suggestion is loading, the fields and recent chats are faded and out of reach, so
 * that the learner's edits and the suggestion don't overwrite each other.
 */
import { skipToken, useQuery } from '@tanstack/react-query'
import { useLocalSearchParams } from 'expo-router'
import { type ComponentRef, Fragment, useRef, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, type TextInput, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import {
  getGeneratedLesson,
  getGeneratedScenario,
  getRecentLessons,
  getRecentRoleplays,
} from '@/core/api/conversations'
import { CHAT_TYPES, type ChatType } from '@/core/constants'
import { queryClient, queryKeys } from '@/core/queryCache'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { disabledFade } from '@/design/motion/disabledFade'
import { TEXT_SCALE } from '@/design/type'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { KeyboardAvoidingView } from '@/platform/screens/KeyboardAvoidingView'
import { classicColors } from '../controls/colors'
import { Divider } from '../controls/Divider'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { LearnIcon } from '../controls/icons/LearnIcon'
import { BackButton, PageTitle } from '../controls/PageTitle'
import { StyledText } from '../controls/StyledText'
import { CreateChatButton } from './CreateChatButton'
import { GenerateButton } from './GenerateButton'
import { GreyTextInput } from './GreyTextInput'
import { RecentChats } from './RecentChats'

/**
 * Holds the fields of both forms, so that one state fits either. The fields a form doesn't show
 * stay empty, which is why checks go through `fields` and not through all keys.
 */
const NO_TEXTS = { userRole: '', aiRole: '', scenario: '', goal: '' }
type Texts = typeof NO_TEXTS

/**
 * What differs between the two kinds of chat. A new field needs a key in `NO_TEXTS`, an entry in
 * `FIELDS` and a place in `fields`, whose order is also the order on the screen and of the
 * keyboard's next key.
 */
type Form = {
  mode: ChatType
  fields: (keyof Texts)[]
  /** Returns texts for the fields, which the server has made up. */
  suggest: () => Promise<Partial<Texts>>
  /**
   * `message` is a text key for the learner's toast, `report` the wording for the error report.
   */
  suggestionError: { message: string; report: string }
  getRecent: (language: string) => Promise<{ id: number; title: string; texts: Partial<Texts> }[]>
  recentError: string
}

/**
 * The server's snake case names are converted by `toTexts` for suggestions and recent chats alike,
 * so the rest of the form only sees the keys of `Texts`.
 */
const ROLEPLAY: Form = {
  mode: CHAT_TYPES.ROLEPLAY,
  fields: ['userRole', 'aiRole', 'scenario'],
  // `toTexts` is a constant defined further down. The arrow function delays its use until a press,
  // when the module has been fully evaluated; passing a call or the bare name here would fail at
  // load.
  suggest: async () => toTexts(await getGeneratedScenario()),
  suggestionError: {
    message: 'error.roleplay.scenario.generate.message',
    report: '[generateScenario] Failed to generate scenario',
  },
  // A roleplay has no title of its own in the list, so its scenario serves as one, while `texts`
  // carries all three fields for refilling the form.
  getRecent: async (language) =>
    (await getRecentRoleplays(language)).map((chat) => ({ id: chat.id, title: chat.scenario, texts: toTexts(chat) })),
  recentError: '[getRecentRoleplays] Failed to get recent roleplays',
}

const LESSON: Form = {
  mode: CHAT_TYPES.LESSON,
  fields: ['goal'],
  suggest: getGeneratedLesson,
  suggestionError: {
    message: 'error.lesson.goal.generate.message',
    report: '[generateLessonGoal] Failed to generate lesson goal',
  },
  // A recent lesson may lack a goal. The empty string keeps `texts` free of null, which the form's
  // check against '' would take for a filled field.
  getRecent: async (language) =>
    (await getRecentLessons(language)).map(({ id, goal }) => ({ id, title: goal ?? '', texts: { goal: goal ?? '' } })),
  recentError: '[getRecentLessons] Failed to get recent lessons',
}

const toTexts = (roleplay: { user_role: string; ai_role: string; scenario: string }) => ({
  userRole: roleplay.user_role,
  aiRole: roleplay.ai_role,
  scenario: roleplay.scenario,
})

/** The form for a lesson or roleplay about a topic of the learner's choice. */
export function CustomSetup() {
  const { t } = useLocalization()
  const { top } = useSafeAreaInsets()
  // Any mode but roleplay, a missing one included, gives the lesson form. The constants live
  // outside the component, so the form is the same object on each render.
  const form = useLocalSearchParams<{ mode: string }>().mode === CHAT_TYPES.ROLEPLAY ? ROLEPLAY : LESSON
  const { mode, fields } = form
  const [texts, setTexts] = useState(NO_TEXTS)
  // Merges into the latest state, not the state of the render that created it, so a suggestion
  // that arrives seconds later still builds on current texts. For example, { scenario: 'At the
  // market' } replaces the scenario and keeps both roles.
  const fill = (newTexts: Partial<Texts>) => setTexts((previous) => ({ ...previous, ...newTexts }))
  const { isGenerating, generate } = useSuggestion(form, fill)
  const recentChats = useRecentChats(form)
  // Splits off `goal`, so that a roleplay topic doesn't have that key at all. `CreateChatButton`
  // tells the kinds apart by its presence, and an empty goal left in would turn the roleplay into
  // a lesson.
  const { goal, ...roleplay } = texts
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.screen}>
      <PageTitle left={<BackButton />}>{t(`speak.${mode}.custom.title`)}</PageTitle>
      <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false} style={styles.scroll}>
        <View style={styles.heading}>
          <StyledText type="bold" style={styles.headingText}>
            {t(`speak.${mode}.custom.subtitle`)}
          </StyledText>
          <GenerateButton isGenerating={isGenerating} generate={() => void generate()} />
        </View>
        <Animated.View {...unreachableIf(isGenerating)} style={disabledFade(isGenerating)}>
          <TopicFields fields={fields} texts={texts} onChange={fill} />
          <RecentChats heading={t(`speak.${mode}.recent`)} chats={recentChats} onSelect={(chat) => fill(chat.texts)} />
        </Animated.View>
      </ScrollView>
      <CreateChatButton
        topic={mode === CHAT_TYPES.ROLEPLAY ? { mode, ...roleplay } : { mode, goal }}
        disabled={fields.some((field) => texts[field] === '')}
      />
    </KeyboardAvoidingView>
  )
}

/**
 * Wraps one request for made-up texts. The texts are handed over only on success, so a failure
 * leaves what the learner has typed and shows a toast.
 */
function useSuggestion({ suggest, suggestionError }: Form, onSuggestion: (texts: Partial<Texts>) => void) {
  const [isGenerating, setIsGenerating] = useState(false)
  async function generate() {
    Keyboard.dismiss()
    setIsGenerating(true)
    try {
      onSuggestion(await suggest())
    } catch (error) {
      captureError(suggestionError.report, error)
      useClassicToastStore.getState().showError('error.common.generation.title', suggestionError.message)
    }
    // The catch ends the error, so this runs after success and failure alike and gives the fields
    // back.
    setIsGenerating(false)
  }
  return { isGenerating, generate }
}

/** Returns the learner's recent lessons or roleplays, or an empty list until they are loaded. */
function useRecentChats({ mode, getRecent, recentError }: Form) {
  // Without an active language the query is skipped and the list stays empty. Once there is one,
  // it becomes part of the key, so each language and mode has its own cache entry. Cached chats
  // show at once, but every mount fetches again, because a chat may have been created since.
  const language = useUserActiveLanguage()?.language
  const { data = [] } = useQuery(
    {
      queryKey: queryKeys.recentChats(mode, language ?? ''),
      queryFn: language ? () => getRecent(language) : skipToken,
      refetchOnMount: 'always',
      meta: { failure: recentError },
    },
    queryClient,
  )
  return data
}

const ICON_SIZE = scaledFontSize(20)

/**
 * Covers each key of `Texts`, so a lookup by field can't miss. `as const` keeps the placeholders
 * as literal text keys for `t`.
 */
const FIELDS = {
  userRole: { icon: <Ionicons name="person-outline" size={ICON_SIZE} />, placeholder: 'speak.roleplay.role.you' },
  aiRole: {
    icon: <LearnIcon width={ICON_SIZE} height={ICON_SIZE} color={classicColors.black} />,
    placeholder: 'speak.roleplay.role.brimo',
  },
  scenario: {
    icon: <Ionicons name="image-outline" size={ICON_SIZE} />,
    placeholder: 'speak.roleplay.scenario.placeholder',
  },
  goal: { icon: <Ionicons name="locate-outline" size={ICON_SIZE} />, placeholder: 'speak.lesson.goal.placeholder' },
} as const

type TopicFieldsProps = { fields: (keyof Texts)[]; texts: Texts; onChange: (texts: Partial<Texts>) => void }

/** The last field has several lines. In the others, the keyboard offers to go to the next field. */
function TopicFields({ fields, texts, onChange }: TopicFieldsProps) {
  const { t } = useLocalization()
  // Keeps the inputs by position, so that submitting one can focus the next. In a roleplay, index
  // 0 moves on to 1; from the last, index 2, the lookup of 3 gives undefined and the optional call
  // does nothing.
  const inputs = useRef<(ComponentRef<typeof TextInput> | null)[]>([])
  return (
    <View style={styles.fields}>
      {fields.map((field, index) => (
        <Fragment key={field}>
          {index > 0 && <Divider />}
          <GreyTextInput
            ref={(input) => {
              inputs.current[index] = input
            }}
            icon={FIELDS[field].icon}
            placeholder={t(FIELDS[field].placeholder)}
            {...(index === fields.length - 1 ? LAST_FIELD : FIELD)}
            onSubmitEditing={() => inputs.current[index + 1]?.focus()}
            value={texts[field]}
            onChangeText={(text) => onChange({ [field]: text })}
          />
        </Fragment>
      ))}
    </View>
  )
}

/**
 * 'submit' leaves the focus in place, so the keyboard stays up while the focus moves to the next
 * field.
 */
const FIELD = { autoCapitalize: 'words', returnKeyType: 'next', submitBehavior: 'submit' } as const

/**
 * A lesson's only field is also its last, so the goal gets this style. 'blurAndSubmit' makes the
 * return key finish the input where a multiline field would otherwise add a line. At a scale of
 * 1.5 the height is 100 * 2.25 = 225.
 */
const LAST_FIELD = {
  multiline: true,
  returnKeyType: 'done',
  submitBehavior: 'blurAndSubmit',
  // Larger text needs more lines, and each line is higher, so the height grows with the square of the scale.
  style: { height: 100 * TEXT_SCALE ** 2 },
} as const

/**
 * `fields` clips its children, because the grey rows have square corners and only the group as a
 * whole is rounded.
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
  fields: { overflow: 'hidden', borderRadius: 20 },
})
