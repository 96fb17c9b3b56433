/** Returns a function that calls `create` only once for each pair of languages, and remembers the results. */
export function oncePerLanguage<Result>(create: (language: string, nativeLanguage: string) => Result) {
  const results = new Map<string, Result>()
  return (language: string, nativeLanguage: string) => {
    const languages = `${language} ${nativeLanguage}`
    const result = results.get(languages) ?? create(language, nativeLanguage)
    results.set(languages, result)
    return result
  }
}
