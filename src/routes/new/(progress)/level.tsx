import { ComingSoon } from '@/design/ComingSoon'

export default function LevelScreen() {
  return <ComingSoon title="Level" />
}
