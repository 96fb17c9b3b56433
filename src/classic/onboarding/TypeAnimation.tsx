import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { StyledText } from '../controls/StyledText'

const BLINK_MS = 500

type TypeAnimationProps = {
  sequence: string[]
  /** Milliseconds per character. */
  speed: number
  /** Milliseconds before the first character. */
  delay: number
}

/** Milliseconds for which a complete text stays visible. */
const PAUSE_MS = 1000

/** Types and deletes one text after the other, endlessly. Its height is 0, so that the views around it never move. */
export function TypeAnimation({ sequence, speed, delay }: TypeAnimationProps) {
  const frames = sequence.flatMap((text) => framesOf(text, speed))
  /** Number of frames that have been shown. */
  const [count, setCount] = useState(0)
  const { shown, ms } = frames[count % frames.length]!
  const waitMs = count === 0 ? delay + ms : ms
  useEffect(() => {
    const timer = setTimeout(() => setCount(count + 1), waitMs)
    return () => clearTimeout(timer)
  }, [count, waitMs])
  const isCursorVisible = useBlink()
  return (
    <View style={styles.container}>
      <StyledText type="title" style={styles.text}>{`${shown}${isCursorVisible ? '|' : ' '}`}</StyledText>
    </View>
  )
}

/** Returns the visible parts of a text while it is typed and deleted, and how long each of them is shown. */
function framesOf(text: string, speed: number) {
  const typed = Array.from({ length: text.length }, (_, length) => ({ shown: text.slice(0, length), ms: speed }))
  return [...typed, { shown: text, ms: PAUSE_MS + speed }, ...[...typed].reverse()]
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
