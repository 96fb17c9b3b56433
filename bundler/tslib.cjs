// In place of the helpers for old browsers, of which the backend's client uses two.
exports.__rest = (object, names) => Object.fromEntries(Object.entries(object).filter(([name]) => !names.includes(name)))

/** Runs a generator as an async function: what it yields is awaited. */
exports.__awaiter = async (self, parameters, _Promise, generator) => {
  const steps = generator.apply(self, parameters)
  let step = steps.next()
  while (!step.done) {
    try {
      step = steps.next(await step.value)
    } catch (error) {
      step = steps.throw(error)
    }
  }
  return step.value
}
exports.__esModule = true
