/** Parses an id in a route parameter. Returns undefined if there is no number. */
export function routeId(parameter: string | undefined) {
  const id = parameter ? Number(parameter) : Number.NaN
  return Number.isFinite(id) ? id : undefined
}
