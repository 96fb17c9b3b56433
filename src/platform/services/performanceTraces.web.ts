/** Only phones are measured. */
export function startTrace(_name: string, _attributes: Record<string, string>) {}
export function stopTrace(_name: string, _attributes?: Record<string, string>) {}
