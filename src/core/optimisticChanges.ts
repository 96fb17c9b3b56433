import { onSignedOut } from './account/useAuth'
import { createQueue } from './waiting'

type ChangedState<Value> = { getValue: () => Value; setValue: (value: Value) => void }

/**
 * Returns a function that changes a value at once on this device, and then on the server, after all earlier changes. If
 * the server refuses a change, the value goes back to the last confirmed one, plus the changes that are still pending.
 */
export function createOptimisticChanges<Value>({ getValue, setValue }: ChangedState<Value>) {
  type Change = (value: Value) => Value
  let sendInTurn = createQueue()
  let confirmedValue: Value
  let pendingChanges: Change[] = []
  // Late responses must neither change the data of the next learner nor delay their changes.
  onSignedOut(() => {
    pendingChanges = []
    sendInTurn = createQueue()
  })

  /**
   * `send` gets the last confirmed value with this change. Rejects if `send` fails, unless the learner has signed out
   * since.
   */
  return async function change(apply: Change, send: (changedValue: Value) => Promise<unknown>) {
    const isPending = () => pendingChanges.includes(apply)
    if (pendingChanges.length === 0) confirmedValue = getValue()
    pendingChanges = [...pendingChanges, apply]
    setValue(apply(getValue()))

    function end(newValue: Value) {
      confirmedValue = newValue
      pendingChanges = pendingChanges.filter((pending) => pending !== apply)
      setValue(pendingChanges.reduce((value, applyNext) => applyNext(value), newValue))
    }
    await sendInTurn(async () => {
      if (!isPending()) return
      const changedValue = apply(confirmedValue)
      try {
        await send(changedValue)
        if (isPending()) end(changedValue)
      } catch (error) {
        if (!isPending()) return
        end(confirmedValue)
        throw error
      }
    })
  }
}
