export { PlainStack as default } from '@/start/PlainStack'
