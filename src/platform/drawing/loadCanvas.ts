/** On phones, Skia is built into the app. */
export async function loadCanvas(): Promise<void> {}
