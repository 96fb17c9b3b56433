import { Redirect } from 'expo-router'
import { useIsNewFlow } from '@/start/useIsNewFlow'

/** An address that leads nowhere leads home. */
export default function NotFound() {
  return <Redirect href={useIsNewFlow() ? '/new' : '/'} />
}
