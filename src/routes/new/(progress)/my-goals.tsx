import { ComingSoon } from '@/design/ComingSoon'

export default function MyGoalsScreen() {
  return <ComingSoon title="My Goals" />
}
