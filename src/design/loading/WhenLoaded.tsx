import type { ReactNode } from 'react'
import type { ScreenData } from '@/core/createReader'
import { Failure } from './Failure'

type WhenLoadedProps = { data: ScreenData; skeleton: ReactNode; children: ReactNode }

/** Renders `children` once `data` has loaded. Until then, renders `skeleton`, or an error with a retry. */
export function WhenLoaded({ data, skeleton, children }: WhenLoadedProps) {
  if (data.isLoaded) return children
  return data.hasFailed ? <Failure onRetry={data.tryAgain} /> : skeleton
}
