/** The id in a route's parameter. 0 is one: a new learner's first chapter and objective have it. An empty text is none. */
export function routeId(parameter: string | undefined) {
  const id = parameter ? Number(parameter) : Number.NaN
  return Number.isFinite(id) ? id : undefined
}
