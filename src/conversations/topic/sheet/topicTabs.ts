import type { LibraryTopic } from '@/core/records/topic'
import type { TextKey } from '@/core/texts/english'
import type { Translate } from '@/core/texts/useLocalization'

const ALL = 'All'
/** The tab with the learner's own topics. The name differs from all categories. */
export const MY_TOPICS = '__myTopics__'

/** Returns the tabs: all topics, the learner's own, then the categories in the order of the library. */
export function topicTabs(library: LibraryTopic[], hasOwnTopics: boolean) {
  const categories = library.map(({ category }) => category).filter(Boolean)
  return [...new Set([ALL, ...(hasOwnTopics ? [MY_TOPICS] : []), ...categories])]
}

export const topicsOf = (library: LibraryTopic[], tab: string) =>
  tab === ALL ? library : library.filter(({ category }) => category === tab)

/** Returns the category's translation or, without one, its name. */
export function localizeTopicCategory(category: string, t: Translate) {
  const key = `new.chat.topicCategory.${category.toLowerCase()}`
  const text = t(key as TextKey)
  return text === key ? category : text
}
