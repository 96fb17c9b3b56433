import { type Ref, type RefObject, useImperativeHandle, useRef, useState } from 'react'
import type { LibraryTopic, UserTopic } from '@/core/records/topic'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import { BottomSheetHeader } from '@/design/BottomSheetHeader'
import { useOneAtATime } from '@/design/useOneAtATime'
import { analytics } from '@/platform/analytics'
import { CreateTopicView } from './sheet/CreateTopicView'
import { LibraryView } from './sheet/LibraryView'
import { useUserTopics } from './sheet/useUserTopics'

export type ChatTopicsSheetHandle = {
  present: () => void
  /** Opens the view in which the learner writes a topic of their own. */
  presentCreate: () => void
}

export type TopicsMemory = {
  /** The text of a topic that has not been created yet. */
  draft: string
  tab?: string
}

type Props = {
  ref: Ref<ChatTopicsSheetHandle>
  /** Keeps the draft and the tab until the sheet opens again. */
  memoryRef: RefObject<TopicsMemory>
  onSelectTopic: (topic: LibraryTopic) => void
  onSelectUserTopic: (topic: UserTopic, source: 'saved' | 'created') => void
  /** Called when the sheet closes and no topic was selected. */
  onDismiss: () => void
}

/** The sheet in which the learner selects a topic from the library, one of their own, or creates a new one. */
export function ChatTopicsSheet({ ref, memoryRef, onSelectTopic, onSelectUserTopic, onDismiss }: Props) {
  const { t } = useLocalization()
  const sheet = useRef<BottomSheetHandle>(null)
  const [view, setView] = useState<'library' | 'create'>('library')
  const [text, setText] = useState('')
  const [tab, setTab] = useState<string>()
  const [submitting, setSubmitting] = useState(false)
  const userTopics = useUserTopics()
  /** A new object each time the sheet opens. A topic created for an earlier one is not selected. */
  const visit = useRef<{ hasChosen: boolean }>(undefined)

  function present(first: typeof view) {
    visit.current = { hasChosen: false }
    setView(first)
    setText(memoryRef.current.draft)
    setTab(memoryRef.current.tab)
    sheet.current?.present()
  }
  useImperativeHandle(ref, () => ({ present: () => present('library'), presentCreate: () => present('create') }))

  function choose(select: () => void) {
    if (!visit.current || visit.current.hasChosen) return
    visit.current.hasChosen = true
    select()
    void sheet.current?.dismiss()
  }

  function handleDismiss() {
    const { hasChosen = false } = visit.current ?? {}
    visit.current = undefined
    if (!hasChosen) onDismiss()
  }

  const createTopic = useOneAtATime(async () => {
    const described = text.trim()
    if (!described) return
    const startedIn = visit.current
    const event = { input_length: described.length }
    setSubmitting(true)
    analytics.capture('chat_setup_custom_topic_submitted', event)
    const topic = await userTopics.create(described)
    setSubmitting(false)
    if (!topic) return
    const { id, mode } = topic
    analytics.capture('chat_setup_custom_topic_generated', { mode, user_topic_id: id, ...event })
    if (startedIn === visit.current) choose(() => onSelectUserTopic(topic, 'created'))
  })

  function write(written: string) {
    memoryRef.current.draft = written
    setText(written)
  }

  function changeTab(chosen: string) {
    memoryRef.current.tab = chosen
    setTab(chosen)
  }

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
          onTab={changeTab}
          onCreate={() => {
            analytics.capture('chat_setup_custom_topic_opened')
            setView('create')
          }}
          onSelectTopic={(topic) => choose(() => onSelectTopic(topic))}
          onSelectUserTopic={(topic) => choose(() => onSelectUserTopic(topic, 'saved'))}
        />
      ) : (
        <CreateTopicView text={text} onChangeText={write} submitting={submitting} onSubmit={createTopic} />
      )}
    </BottomSheet>
  )
}
