/** A short phrase that the learner can tap instead of speaking. */
export type ConversationBubble = {
  id: string
  label: string
  /** Without `onPress`, the bubble looks disabled. */
  onPress?: () => void
  /** By default, the first bubble is in the center and the others are on the right. */
  align?: 'left' | 'right' | 'center'
  /** Additional distance from the side to which the bubble is aligned, in pixels. */
  offset?: number
  tail?: 'bottom-right' | 'bottom-left'
}
