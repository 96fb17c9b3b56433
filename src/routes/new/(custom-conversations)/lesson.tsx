/*
 * Serves `/new/lesson` through a loader that imports `LessonScreen` only when called.
 */
import { lazyScreen } from '@/core/lazyScreen'

export default lazyScreen(async () => (await import('@/conversations/topic/TopicConfirmation')).LessonScreen)
