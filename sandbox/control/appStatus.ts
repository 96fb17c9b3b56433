/** Notice at the top of the classic screens. With the status "ok" there is none. */
export const appStatus = { status: 'ok', title: '', message: '' }
