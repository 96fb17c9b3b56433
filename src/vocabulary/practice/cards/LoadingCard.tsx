/*
 * Stands in for an exercise that is still being generated, with bars placed by `CardFace` where
 * the text and the note will be.
 */
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { layoutStyles } from '@/design/tokens'
import { CardFace } from './CardFace'

export function LoadingCard() {
  return (
    <SkeletonGroup style={layoutStyles.flex1}>
      <CardFace note={<SkeletonBar width="45%" height={16} borderRadius={8} />}>
        <SkeletonBar width="65%" height={40} />
      </CardFace>
    </SkeletonGroup>
  )
}
