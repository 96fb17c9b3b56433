import { useEffect, useState } from 'react'
import { getTargetLanguages, loadLanguageConfigs } from './languages'

/** What can be learnt. The catalogue is there since the start of the app, as a rule. */
export function useTargetLanguages() {
  const [languages, setLanguages] = useState(getTargetLanguages)
  useEffect(() => {
    if (languages.length > 0) return
    let unmounted = false
    void loadLanguageConfigs().then(() => {
      if (!unmounted) setLanguages(getTargetLanguages())
    })
    return () => {
      unmounted = true
    }
  }, [])
  return languages
}
