import { Failure } from '@/design/Failure'
import { Loading } from '../controls/Loading'
import { CloseResults } from './CloseResults'

type Props = { isError: boolean; tryAgain: () => void }

/** In place of results that are awaited or could not be read. Nobody has to wait for them. */
export function MissingResults({ isError, tryAgain }: Props) {
  return (
    <>
      <CloseResults />
      {isError ? <Failure onRetry={tryAgain} /> : <Loading />}
    </>
  )
}
