/*
 * Serves `/new/roleplay` with the `ComingSoon` screen, titled "Roleplay".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function RoleplayScreen() {
  return <ComingSoon title="Roleplay" />
}
