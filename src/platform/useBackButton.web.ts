/** A browser's back button belongs to the browser. */
export function useBackButton(_handler: () => boolean) {}
