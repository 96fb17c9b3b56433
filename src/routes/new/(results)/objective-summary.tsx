import { ComingSoon } from '@/design/ComingSoon'

export default function ObjectiveSummaryScreen() {
  return <ComingSoon title="Objective Summary" />
}
