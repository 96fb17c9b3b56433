import { skipToken, useQuery } from '@tanstack/react-query'
import { useLocalSearchParams } from 'expo-router'
import { type ComponentRef, useRef } from 'react'
import type { TextInput } from 'react-native'
import {
  getGeneratedLesson,
  getGeneratedScenario,
  getRecentLessons,
  getRecentRoleplays,
} from '@/core/api/conversations'
import { CHAT_TYPES, type ChatType } from '@/core/constants'
import { queryClient, queryKeys } from '@/core/queryCache'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { TEXT_SCALE } from '@/design/type'
import { classicColors } from '../controls/colors'
import { Divider } from '../controls/Divider'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { LearnIcon } from '../controls/icons/LearnIcon'
import { GreyTextInput } from './GreyTextInput'
import { SetupForm } from './SetupForm'
import { useReplaceableTexts } from './useReplaceableTexts'
import { useTopicSuggestion } from './useTopicSuggestion'
import { useVisibleLastField } from './useVisibleLastField'

/** The form for a lesson or roleplay about a topic of the learner's choice. */
export function CustomSetup() {
  const { mode } = useLocalSearchParams<{ mode: string }>()
  return mode === CHAT_TYPES.ROLEPLAY ? <RoleplaySetup /> : <LessonSetup />
}

const EMPTY_ROLEPLAY = { userRole: '', aiRole: '', scenario: '' }

function RoleplaySetup() {
  const { t } = useLocalization()
  const { texts: roleplay, edit, fill, confirmReplacement } = useReplaceableTexts(EMPTY_ROLEPLAY)
  const aiRoleInput = useRef<ComponentRef<typeof TextInput>>(null)
  const scenarioInput = useRef<ComponentRef<typeof TextInput>>(null)
  const lastField = useVisibleLastField()

  const recent = useRecentChats(
    CHAT_TYPES.ROLEPLAY,
    getRecentRoleplays,
    '[getRecentRoleplays] Failed to get recent roleplays',
  )
  const { isGenerating, generate } = useTopicSuggestion({
    request: getGeneratedScenario,
    onSuggestion: (suggested) => fill(toRoleplay(suggested)),
    message: 'error.roleplay.scenario.generate.message',
    context: '[generateScenario] Failed to generate scenario',
  })
  const iconSize = scaledFontSize(20)
  return (
    <SetupForm
      topic={{ mode: CHAT_TYPES.ROLEPLAY, ...roleplay }}
      isGenerating={isGenerating}
      onGenerate={() => confirmReplacement(generate)}
      recentChats={recent.map((chat) => ({
        id: chat.id,
        title: chat.scenario,
        reuse: () => confirmReplacement(() => fill(toRoleplay(chat))),
      }))}
      lastField={lastField}
    >
      <GreyTextInput
        icon={<Ionicons name="person-outline" size={iconSize} />}
        placeholder={t('speak.roleplay.role.you')}
        autoCapitalize="words"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => aiRoleInput.current?.focus()}
        value={roleplay.userRole}
        onChangeText={(userRole) => edit({ userRole })}
      />
      <Divider />
      <GreyTextInput
        ref={aiRoleInput}
        icon={<LearnIcon width={iconSize} height={iconSize} color={classicColors.black} />}
        placeholder={t('speak.roleplay.role.brimo')}
        autoCapitalize="words"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => scenarioInput.current?.focus()}
        value={roleplay.aiRole}
        onChangeText={(aiRole) => edit({ aiRole })}
      />
      <Divider />
      <GreyTextInput
        ref={scenarioInput}
        icon={<Ionicons name="image-outline" size={iconSize} />}
        placeholder={t('speak.roleplay.scenario.placeholder')}
        {...multilineProps}
        {...lastField.fieldProps}
        value={roleplay.scenario}
        onChangeText={(scenario) => edit({ scenario })}
      />
    </SetupForm>
  )
}

const EMPTY_LESSON = { goal: '' }

function LessonSetup() {
  const { t } = useLocalization()
  const { texts, edit, fill, confirmReplacement } = useReplaceableTexts(EMPTY_LESSON)
  const { goal } = texts
  const lastField = useVisibleLastField()
  const recent = useRecentChats(CHAT_TYPES.LESSON, getRecentLessons, '[getRecentLessons] Failed to get recent lessons')
  const { isGenerating, generate } = useTopicSuggestion({
    request: getGeneratedLesson,
    onSuggestion: ({ goal }) => fill({ goal }),
    message: 'error.lesson.goal.generate.message',
    context: '[generateLessonGoal] Failed to generate lesson goal',
  })
  return (
    <SetupForm
      topic={{ mode: CHAT_TYPES.LESSON, goal }}
      isGenerating={isGenerating}
      onGenerate={() => confirmReplacement(generate)}
      recentChats={recent.map(({ id, goal }) => ({
        id,
        title: goal ?? '',
        reuse: () => confirmReplacement(() => fill({ goal: goal ?? '' })),
      }))}
      lastField={lastField}
    >
      <GreyTextInput
        icon={<Ionicons name="locate-outline" size={scaledFontSize(20)} />}
        placeholder={t('speak.lesson.goal.placeholder')}
        {...multilineProps}
        {...lastField.fieldProps}
        value={goal}
        onChangeText={(goal) => edit({ goal })}
      />
    </SetupForm>
  )
}

/** Returns the learner's recent lessons or roleplays, or an empty list until they are loaded. */
function useRecentChats<Chat>(mode: ChatType, fetchRecent: (language: string) => Promise<Chat[]>, failure: string) {
  const language = useUserActiveLanguage()?.language
  const { data = [] } = useQuery(
    {
      queryKey: queryKeys.recentChats(mode, language ?? ''),
      queryFn: language ? () => fetchRecent(language) : skipToken,
      refetchOnMount: 'always',
      meta: { failure },
    },
    queryClient,
  )
  return data
}

const toRoleplay = (roleplay: { user_role: string; ai_role: string; scenario: string }) => ({
  userRole: roleplay.user_role,
  aiRole: roleplay.ai_role,
  scenario: roleplay.scenario,
})

const multilineProps = {
  multiline: true,
  returnKeyType: 'done',
  submitBehavior: 'blurAndSubmit',
  // Larger text needs more lines, and each line is higher, so the height grows with the square of the scale.
  style: { height: 100 * TEXT_SCALE ** 2 },
} as const
