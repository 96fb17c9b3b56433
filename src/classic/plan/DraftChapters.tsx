/*
 * Continues the trail below the active chapter, with a piece of path before each title. The path
 * is mirrored with the side of the title that follows it.
 */
import { StyleSheet, View } from 'react-native'
import { StyledText } from '../controls/StyledText'
import { PlanTrailPath } from './PlanTrailPath'

/** The titles of later chapters, alternately on the right and on the left. */
export function DraftChapters({ draftChapters }: { draftChapters: string[] }) {
  // Titles serve as keys, so they must be unique within the chapter. Index 0 is on the right,
  // index 1 on the left.
  return draftChapters.map((title, index) => {
    const isLeft = index % 2 === 1
    return (
      <View key={title}>
        <View style={styles.trail}>
          <PlanTrailPath mirror={isLeft} />
        </View>
        <StyledText type="bold" color="light-grey-2" style={[styles.title, isLeft && styles.left]}>
          {title}
        </StyledText>
      </View>
    )
  })
}

const styles = StyleSheet.create({
  trail: { alignItems: 'center' },
  title: { alignSelf: 'flex-end', width: '70%', paddingVertical: 8, textAlign: 'center' },
  left: { alignSelf: 'flex-start' },
})
