export { ClassicStack as default } from '@/classic/ClassicStack'
