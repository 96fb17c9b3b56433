/*
 * Lists topics in a grid below a row of category tabs, with a card for creating a topic in front.
 * The tabs are computed from the loaded library and from whether the learner has topics of their
 * own. The parent stores the chosen tab by its identifier, and the index is worked out again in
 * each render. Selections go up to the parent, while deletion is handled here, after a
 * confirmation.
 */
import { BrimoIcon } from '@/conversations/topic/BrimoIcon'
import type { LibraryTopic, UserTopic } from '@/core/records/topic'
import { useLocalization } from '@/core/texts/useLocalization'
import { CustomIcon } from '@/design/icons/CustomIcon'
import { Button } from '@/design/press/Button'
import { AppText } from '@/design/text/AppText'
import { textStyles } from '@/design/tokens'
import { showAlert } from '@/platform/dialogs/alert'
import { analytics } from '@/platform/services/analytics'
import { triggerHaptic } from '@/platform/touch/haptics'
import { Grid, GridCard } from './GridCard'
import { TabBar } from './TabBar'
import { localizeTopicCategory, MY_TOPICS, topicsOf, topicTabs } from './topicTabs'
import { useTopicLibrary } from './useTopicLibrary'
import type { useUserTopics } from './useUserTopics'

const ICON_SIZE = 48

type Props = {
  /**
   * Passed in rather than queried here, so the sheet's creation form and this list work with the
   * same hook result.
   */
  userTopics: ReturnType<typeof useUserTopics>
  /** The selected tab. Undefined: the first one. */
  chosenTab: string | undefined
  onTab: (tab: string) => void
  onCreate: () => void
  onSelectTopic: (topic: LibraryTopic) => void
  onSelectUserTopic: (topic: UserTopic) => void
}

/** All topics, with a tab for each category. */
export function LibraryView({ userTopics, chosenTab, onTab, onCreate, onSelectTopic, onSelectUserTopic }: Props) {
  const { t } = useLocalization()
  const { libraryTopics, loading, reload } = useTopicLibrary()
  // The learner's tab exists only while they have a topic, so it can disappear after a deletion.
  const tabs = topicTabs(libraryTopics, userTopics.topics.length > 0)
  // A tab that is unset or gone gives -1, which becomes 0. If the learner deletes their last topic
  // while on their own tab, the view thus falls back to all topics.
  const activeIndex = Math.max(0, tabs.indexOf(chosenTab ?? ''))
  // Index 0 is filled even when nothing has loaded, because `topicTabs` starts with the tab for
  // all topics.
  const activeTab = tabs[activeIndex]!
  // Empty for the learner's own tab, as no category has its name. The grid and the message below
  // check for that tab separately.
  const visibleTopics = topicsOf(libraryTopics, activeTab)

  function askToDelete(topic: UserTopic) {
    triggerHaptic('medium')
    showAlert(
      t('new.chat.customTopic.delete.title'),
      t('new.chat.customTopic.delete.message', { title: topic.title }),
      [
        { text: t('common.cancel'), style: 'cancel' },
        {
          text: t('common.delete'),
          style: 'destructive',
          onPress() {
            analytics.capture('chat_setup_user_topic_deleted', { user_topic_id: topic.id, mode: topic.mode })
            // Not awaited: `remove` takes the card out of the cached list at once, and reports a
            // failure itself.
            void userTopics.remove(topic)
          },
        },
      ],
    )
  }

  // The tab bar gets translated labels but returns an index, which is mapped back to the
  // identifier in `tabs`. The chosen tab is therefore independent of the wording. With an empty
  // library, the loading text shows during a fetch, and the error text with the retry button after
  // it. Pressing retry sets `loading` again, which hides the button until the fetch ends. If
  // topics are already there, a fetch in the background changes nothing here.
  return (
    <>
      <TabBar
        tabs={tabs.map((tab) =>
          tab === MY_TOPICS ? t('new.chat.customTopic.myTopics') : localizeTopicCategory(tab, t),
        )}
        activeIndex={activeIndex}
        onTabPress={(index) => onTab(tabs[index]!)}
      />
      <Grid>
        <GridCard
          icon={<CustomIcon name="plusSparkle" size={ICON_SIZE} />}
          subtitle={t('new.chat.customTopic.tile.subtitle')}
          title={t('new.chat.customTopic.title')}
          onPress={onCreate}
        />
        {activeTab === MY_TOPICS
          ? userTopics.topics.map((topic) => (
              <GridCard
                key={topic.id}
                icon={<BrimoIcon icon={topic.icon} size={ICON_SIZE} />}
                title={topic.title}
                onPress={() => onSelectUserTopic(topic)}
                onLongPress={() => askToDelete(topic)}
              />
            ))
          : visibleTopics.map((topic) => (
              <GridCard
                key={topic.id}
                icon={<BrimoIcon icon={topic.icon} size={ICON_SIZE} />}
                subtitle={localizeTopicCategory(topic.category, t)}
                title={topic.title}
                onPress={() => onSelectTopic(topic)}
              />
            ))}
      </Grid>
      {activeTab !== MY_TOPICS && visibleTopics.length === 0 && (
        <AppText variant="bodyTextL" style={[textStyles.secondary, textStyles.centered]}>
          {t(loading ? 'new.chat.loadingTopics' : 'error.screen.title')}
        </AppText>
      )}
      {/* The library is never empty, so loading it has failed. */}
      {libraryTopics.length === 0 && !loading && (
        <Button variant="cream100" onPress={() => reload()}>
          {t('error.plan.failed.retry')}
        </Button>
      )}
    </>
  )
}
