/*
 * Shows the loading indicators of the design system. The skeleton bars are state, so a bar can be
 * added while the others are already on screen.
 */
import { useState } from 'react'
import { CircularLoader } from '@/design/loading/CircularLoader'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { Button } from '@/design/press/Button'
import { primitive } from '@/design/tokens'
import { Section } from './Section'

export function Waiting() {
  // Widths in percent, falling by 12. The next one follows from the count: three bars give 100 - 3
  // × 12 = 64. The width is also the key, so existing bars stay mounted when one is added.
  const [bars, setBars] = useState([100, 88, 76])
  return (
    <Section title="Waiting">
      <SkeletonGroup style={{ gap: 8 }}>
        {bars.map((width) => (
          <SkeletonBar key={width} height={24} width={`${width}%`} />
        ))}
      </SkeletonGroup>
      <Button size="small" variant="secondary" onPress={() => setBars([...bars, 100 - bars.length * 12])}>
        Add a bar in step
      </Button>
      <CircularLoader />
      <CircularLoader size={24} strokeWidth={3} color={primitive.brand.blue} />
      <LoadingDots />
    </Section>
  )
}
