/*
 * Presents a bottom sheet that switches between the topic library and a form for a new topic, and
 * reports at most one choice per opening. The parent opens it through the ref, which starts a
 * visit. A tap or a finished creation goes through `choose`, which marks the visit before it
 * closes the sheet, so that the dismissal isn't also reported as a cancellation. The draft and the
 * tab live outside the component and survive it, while the visit ends with the dismissal.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { create } from 'zustand'
import { onSignedOut } from '@/core/account/useAuth'
import type { LibraryTopic, UserTopic } from '@/core/records/topic'
import { useLocalization } from '@/core/texts/useLocalization'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { analytics } from '@/platform/services/analytics'
import { CreateTopicView } from './sheet/CreateTopicView'
import { LibraryView } from './sheet/LibraryView'
import { useUserTopics } from './sheet/useUserTopics'

export type ChatTopicsSheetHandle = {
  present: () => void
  /** Opens the view in which the learner writes a topic of their own. */
  presentCreate: () => void
}

type TopicInput = {
  /** The text of a topic that has not been created yet. */
  draft: string
  /**
   * Undefined until the learner presses a tab. `LibraryView` then shows the first one.
   */
  tab?: string
}

/** A store, because the sheet loses its state when the chat ends. */
const useTopicInput = create<TopicInput>()(() => ({ draft: '' }))
// `setState` merges, so `tab` must be named here. Left out, it would carry over to the next
// learner who signs in.
onSignedOut(() => useTopicInput.setState({ draft: '', tab: undefined }))

type Props = {
  ref: Ref<ChatTopicsSheetHandle>
  onSelectTopic: (topic: LibraryTopic) => void
  onSelectUserTopic: (topic: UserTopic, source: 'saved' | 'created') => void
  /** Called when the sheet closes and no topic was selected. */
  onDismiss: () => void
}

/** The sheet in which the learner selects a topic from the library, one of their own, or creates a new one. */
export function ChatTopicsSheet({ ref, onSelectTopic, onSelectUserTopic, onDismiss }: Props) {
  const { t } = useLocalization()
  const sheet = useRef<BottomSheetHandle>(null)
  const [view, setView] = useState<'library' | 'create'>('library')
  const { draft, tab } = useTopicInput()
  const [submitting, setSubmitting] = useState(false)
  const userTopics = useUserTopics()
  /** A new object each time the sheet opens. A topic created for an earlier one is not selected. */
  const visit = useRef<{ hasChosen: boolean }>(undefined)

  // The visit has to exist before the learner can tap anything, because `choose` ignores calls
  // without one.
  function present(firstView: typeof view) {
    visit.current = { hasChosen: false }
    setView(firstView)
    sheet.current?.present()
  }
  useImperativeHandle(ref, () => ({ present: () => present('library'), presentCreate: () => present('create') }))

  // Of two quick taps on different topics, the first sets `hasChosen` and the second returns
  // early. The flag is set before `dismiss`, since `handleDismiss` reads it.
  function choose(select: () => void) {
    if (!visit.current || visit.current.hasChosen) return
    visit.current.hasChosen = true
    select()
    void sheet.current?.dismiss()
  }

  // Clearing the visit makes `choose` do nothing once the sheet is closed. If no visit is set, the
  // dismissal counts as one without a choice.
  function handleDismiss() {
    const { hasChosen = false } = visit.current ?? {}
    visit.current = undefined
    if (!hasChosen) onDismiss()
  }

  // Text made up of spaces is dropped before anything is sent or logged. The analytics events
  // carry the length of the trimmed text, not the text itself.
  const createTopic = useOneAtATime(async () => {
    const description = draft.trim()
    if (!description) return
    // Remembered because the learner can close the sheet, or close and reopen it, while the topic
    // is being created.
    const visitAtStart = visit.current
    const event = { input_length: description.length }
    setSubmitting(true)
    analytics.capture('chat_setup_custom_topic_submitted', event)
    const topic = await userTopics.create(description)
    // Reached after a failure too, because `create` then resolves to undefined instead of
    // throwing. The form becomes editable again and still holds the draft.
    setSubmitting(false)
    if (!topic) return
    const { id, mode } = topic
    analytics.capture('chat_setup_custom_topic_generated', { mode, user_topic_id: id, ...event })
    // After a reopening, `visit.current` is a different object, so the topic is saved but not
    // selected. After a mere closing it is undefined, which doesn't match either.
    if (visit.current === visitAtStart) choose(() => onSelectUserTopic(topic, 'created'))
  })

  const close = () => void sheet.current?.dismiss()
  const goBack = () => setView('library')
  return (
    <BottomSheet
      ref={sheet}
      scrollable
      maxHeightRatio={0.85}
      onDismiss={handleDismiss}
      onBack={view === 'create' ? goBack : undefined}
      header={
        view === 'library' ? (
          <BottomSheetHeader title={t('new.chat.chooseTopic')} align="center" onClose={close} />
        ) : (
          <BottomSheetHeader
            title={t('new.chat.customTopic.title')}
            body={t('new.chat.customTopic.subtitle')}
            onBack={goBack}
            onClose={close}
          />
        )
      }
    >
      {view === 'library' ? (
        <LibraryView
          userTopics={userTopics}
          chosenTab={tab}
          onTab={(chosenTab) => useTopicInput.setState({ tab: chosenTab })}
          onCreate={() => {
            analytics.capture('chat_setup_custom_topic_opened')
            setView('create')
          }}
          onSelectTopic={(topic) => choose(() => onSelectTopic(topic))}
          onSelectUserTopic={(topic) => choose(() => onSelectUserTopic(topic, 'saved'))}
        />
      ) : (
        <CreateTopicView
          text={draft}
          onChangeText={(text) => useTopicInput.setState({ draft: text })}
          submitting={submitting}
          onSubmit={createTopic}
        />
      )}
    </BottomSheet>
  )
}
