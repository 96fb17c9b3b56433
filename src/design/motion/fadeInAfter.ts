/**
 * Style for an animated view: fades in after a delay in ms, so that a loading indicator does not flash during a short
 * wait.
 */
export const fadeInAfter = (animationDelay: number) =>
  ({
    animationName: { from: { opacity: 0 } },
    animationDelay,
    animationDuration: 200,
    animationFillMode: 'backwards',
  }) as const
