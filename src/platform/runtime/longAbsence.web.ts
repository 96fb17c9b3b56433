/** Never calls `callback`: learners may go on talking while they look at another tab. */
export const onLongAbsence = (_callback: () => void) => () => {}
