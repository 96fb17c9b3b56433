import { Failure } from '@/design/Failure'
import { Loading } from '../controls/Loading'
import { CloseResults } from './CloseResults'

type Props = { isError: boolean; tryAgain: () => void }

/** Shown while results are loading, or if that has failed. The learner can close it at any time. */
export function MissingResults({ isError, tryAgain }: Props) {
  return (
    <>
      <CloseResults />
      {isError ? <Failure onRetry={tryAgain} /> : <Loading />}
    </>
  )
}
