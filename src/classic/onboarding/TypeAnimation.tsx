import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { StyledText } from '../controls/StyledText'
import { nextTick, START, shownText } from './typing'

const BLINK_MS = 500

type TypeAnimationProps = {
  sequence: string[]
  /** Milliseconds per character. */
  speed?: number
  /** Milliseconds for which a complete text stays visible. */
  pause?: number
  loop?: boolean
  /** Milliseconds before the first character. */
  delay?: number
}

/** Types and deletes one text after the other. Its height is 0, so that the views around it never move. */
export function TypeAnimation({ sequence, speed = 60, pause = 1000, loop = true, delay = 0 }: TypeAnimationProps) {
  const [typing, setTyping] = useState(START)
  const isCursorVisible = useBlink()
  const { wait, next } = nextTick(typing, { sequence, loop, delayMs: delay, letterMs: speed, pauseMs: pause })
  useEffect(() => {
    if (!next) return
    const timer = setTimeout(() => setTyping(next), wait)
    return () => clearTimeout(timer)
    // `next` is a new object in every render. As a dependency, it would restart the timer.
  }, [typing, wait])
  return (
    <View style={styles.container}>
      <StyledText
        type="title"
        style={styles.text}
      >{`${shownText(typing, sequence)}${isCursorVisible ? '|' : ' '}`}</StyledText>
    </View>
  )
}

/** Returns true and false in turn. */
function useBlink() {
  const [isOn, setOn] = useState(true)
  useEffect(() => {
    const timer = setInterval(() => setOn((wasOn) => !wasOn), BLINK_MS)
    return () => clearInterval(timer)
  }, [])
  return isOn
}

const styles = StyleSheet.create({
  container: { alignSelf: 'stretch', height: 0, overflow: 'visible' },
  text: { position: 'absolute', left: 0, right: 0, textAlign: 'center' },
})
