import type { LibraryTopic } from '@/core/records/topic'
import type { TextKey } from '@/core/texts/english'
import type { Translate } from '@/core/texts/useLocalization'

const ALL = 'All'
/** The learner's own. No category has this name. */
export const MY_TOPICS = '__myTopics__'

/** The tabs in their order: everything, what the learner has written, then the categories as they come. */
export function topicTabs(library: LibraryTopic[], hasOwnTopics: boolean) {
  const categories = library.map(({ category }) => category).filter(Boolean)
  return [...new Set([ALL, ...(hasOwnTopics ? [MY_TOPICS] : []), ...categories])]
}

export const topicsOf = (library: LibraryTopic[], tab: string) =>
  tab === ALL ? library : library.filter(({ category }) => category === tab)

/** A category that the texts don't know is shown by its own name. */
export function localizeTopicCategory(category: string, t: Translate) {
  const key = `new.chat.topicCategory.${category.toLowerCase()}`
  const text = t(key as TextKey)
  return text === key ? category : text
}
