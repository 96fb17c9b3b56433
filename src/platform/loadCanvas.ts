/** Phones bring the canvas with them; see the browser's version. */
export async function loadCanvas(): Promise<void> {}
