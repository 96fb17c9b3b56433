/** On phones the app runs only once, so there is no other tab to wait for. */
export const inOneTab = <Result>(_name: string, work: () => Promise<Result>) => work()
