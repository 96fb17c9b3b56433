import { ComingSoon } from '@/design/ComingSoon'

export default function Mastered() {
  return <ComingSoon title="Mastered" />
}
