export { NewIndex as default } from '@/onboarding/NewIndex'
