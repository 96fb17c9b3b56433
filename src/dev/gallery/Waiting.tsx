import { useState } from 'react'
import { Button } from '@/design/Button'
import { CircularLoader } from '@/design/CircularLoader'
import { LoadingDots } from '@/design/classic/LoadingDots'
import { SkeletonBar, SkeletonGroup } from '@/design/Skeleton'
import { primitive } from '@/design/tokens'
import { Section } from './Section'

export function Waiting() {
  const [bars, setBars] = useState(3)
  return (
    <Section title="Waiting">
      <SkeletonGroup style={{ gap: 8 }}>
        {Array.from({ length: bars }, (_, index) => (
          <SkeletonBar key={index} height={24} width={`${100 - index * 12}%`} />
        ))}
      </SkeletonGroup>
      <Button size="small" variant="secondary" onPress={() => setBars(bars + 1)}>
        Add a bar in step
      </Button>
      <CircularLoader />
      <CircularLoader size={24} strokeWidth={3} color={primitive.brand.blue} />
      <LoadingDots />
    </Section>
  )
}
