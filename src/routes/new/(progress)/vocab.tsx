import { ComingSoon } from '@/design/ComingSoon'

export default function VocabScreen() {
  return <ComingSoon title="Vocab" />
}
