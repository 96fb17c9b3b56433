import { Failure } from '@/design/Failure'
import { Loading } from '../controls/Loading'
import { CloseResults } from './CloseResults'

type Props = { isError: boolean; refetch: () => unknown }

/** In place of results that are awaited or could not be read. Nobody has to wait for them. */
export function MissingResults({ isError, refetch }: Props) {
  return (
    <>
      <CloseResults />
      {isError ? <Failure onRetry={refetch} /> : <Loading />}
    </>
  )
}
