/*
 * Serves `/new/lesson-conversation` with the `ComingSoon` screen, titled "Lesson Conversation".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function LessonConversationScreen() {
  return <ComingSoon title="Lesson Conversation" />
}
