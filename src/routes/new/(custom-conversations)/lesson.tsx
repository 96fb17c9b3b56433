import { ComingSoon } from '@/design/ComingSoon'

export default function LessonScreen() {
  return <ComingSoon title="Lesson" />
}
