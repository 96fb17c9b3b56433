/*
 * Serves `/new/calibration-confirm` with the `ComingSoon` screen, titled "Calibration Confirm".
 */
import { ComingSoon } from '@/design/ComingSoon'

export default function CalibrationConfirmScreen() {
  return <ComingSoon title="Calibration Confirm" />
}
