/** Makes a word inside a text a stop for screen readers and for the Tab key, where Enter opens it as a press does. */
export const wordLink = (onPress: () => void) => ({
  role: 'link' as const,
  onPress,
  onKeyDown: ({ key }: { key: string }) => key === 'Enter' && onPress(),
})
