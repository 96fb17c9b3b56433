export { NewIndex as default } from '@/onboarding/entry/NewIndex'
