/*
 * Serves `/create/custom` with the `ComingSoon` screen, titled "Custom Roleplay Lesson".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function CustomRoleplayLesson() {
  return <ComingSoon title="Custom Roleplay Lesson" />
}
