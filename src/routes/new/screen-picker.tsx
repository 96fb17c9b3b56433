import { ComingSoon } from '@/design/ComingSoon'

export default function ScreenPicker() {
  return <ComingSoon title="Screen Picker" />
}
