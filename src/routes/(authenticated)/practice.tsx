import { ComingSoon } from '@/design/ComingSoon'

export default function Practice() {
  return <ComingSoon title="Practice" />
}
