/** The notice that the classic screens show on top; "ok" shows none. */
export const appStatus = { status: 'ok', title: '', message: '' }
