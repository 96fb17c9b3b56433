/** Lets a modal screen slide away as it leaves. Phones do so by themselves. */
export const useSlideAway = () => (leave: () => void) => leave()
