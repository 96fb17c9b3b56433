/** Props that make a word inside a text a link: screen readers and the Tab key stop at it, and Enter opens it. */
export const wordLink = (onPress: () => void) => ({
  role: 'link' as const,
  onPress,
  onKeyDown: ({ key }: { key: string }) => key === 'Enter' && onPress(),
})
