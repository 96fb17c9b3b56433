import { StyleSheet } from 'react-native'
import { Failure } from '@/design/loading/Failure'
import { CloseButton } from '../controls/CloseButton'
import { Loading } from '../controls/Loading'
import { useBackOrHome } from '../controls/useBackOrHome'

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

export function CloseResults() {
  return <CloseButton size={40} onPress={useBackOrHome()} style={styles.close} />
}

const styles = StyleSheet.create({ close: { alignSelf: 'flex-start', marginHorizontal: 16 } })
