export { triggerHaptic, triggerHapticNotification, triggerHapticSelection } from '@/platform/haptics'
