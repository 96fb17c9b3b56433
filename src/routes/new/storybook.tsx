import { ComingSoon } from '@/design/ComingSoon'

export default function StorybookScreen() {
  return <ComingSoon title="Storybook" />
}
