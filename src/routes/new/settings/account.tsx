import { ComingSoon } from '@/design/ComingSoon'

export default function AccountScreen() {
  return <ComingSoon title="Account" />
}
