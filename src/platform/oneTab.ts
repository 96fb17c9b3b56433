/** A phone runs the app once. */
export const inOneTab = <Result>(work: () => Promise<Result>) => work()
