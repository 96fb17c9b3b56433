import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { StyledText } from '../controls/StyledText'
import { nextTick, START } from './typing'

const BLINK_MS = 500

type TypeAnimationProps = {
  sequence: string[]
  /** Milliseconds for one character. */
  speed?: number
  /** How long a whole text stands. */
  pause?: number
  loop?: boolean
  /** Before the first character. */
  delay?: number
}

/** Types one text after the other and takes it away again. It takes no room, so that nothing around it moves. */
export function TypeAnimation({ sequence, speed = 60, pause = 1000, loop = true, delay = 0 }: TypeAnimationProps) {
  const [typing, setTyping] = useState(START)
  const cursorOn = useBlink()
  const { wait, next } = nextTick(typing, { sequence, speed, pause, loop, delay })
  useEffect(() => {
    if (!next) return
    const timer = setTimeout(() => setTyping(next), wait)
    return () => clearTimeout(timer)
    // The next state is new with every render; the one it follows is not.
  }, [typing, wait])
  return (
    <View style={styles.place}>
      <StyledText type="title" style={styles.text}>{`${typing.shown}${cursorOn ? '|' : ' '}`}</StyledText>
    </View>
  )
}

function useBlink() {
  const [on, setOn] = useState(true)
  useEffect(() => {
    const timer = setInterval(() => setOn((was) => !was), BLINK_MS)
    return () => clearInterval(timer)
  }, [])
  return on
}

const styles = StyleSheet.create({
  place: { alignSelf: 'stretch', height: 0, overflow: 'visible' },
  text: { position: 'absolute', left: 0, right: 0, textAlign: 'center' },
})
