import { Redirect } from 'expo-router'
import { useIsNewFlow } from '@/start/useIsNewFlow'

/** Opens the app's first screen if no route matches the URL. */
export default function NotFound() {
  return <Redirect href={useIsNewFlow() ? '/new' : '/'} />
}
