import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { type AnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { spacing } from '@/design/tokens'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { useFooterBandHeight } from '@/stage/conversation/footerMetrics'
import { useHomeNavBarHeight } from '../nav-bar/homeNavBarHeight'
import { Breadcrumbs } from './Breadcrumbs'
import { StartButton } from './StartButton'
import { TitleBlock, textChangeAnimation } from './TitleBlock'
import { useSlideGesture } from './useSlideGesture'

type AnyStyle = StyleProp<AnimatedStyle<ViewStyle>>

export type HomeCarouselSlide = {
  id: string
  meta: string
  title: string
  onStartPress: () => void
  startDisabled: boolean
}

type Props = {
  slides: HomeCarouselSlide[]
  activeIndex: number
  onIndexChange: (index: number) => void
  /** Whether the texts and dots react to touches. */
  interactive: boolean
  /** Distance of the carousel from the top of the window. */
  containerTopY: number
  textFadeStyle: AnyStyle
  buttonAnimStyle: AnyStyle
  dotsAnimStyle: AnyStyle
  startFlipProgress: SharedValue<number>
}

/** The cards from which the learner starts a conversation, one at a time. */
export function HomeOverlayCarousel({ slides, activeIndex, interactive, containerTopY, ...props }: Props) {
  const { width, height } = useWindowDimensions()
  const navBarHeight = useHomeNavBarHeight()
  const footerHeight = useFooterBandHeight()
  const isLow = useIsLowWindow()
  const [dotsTop, setDotsTop] = useState(0)
  const slide = slides[activeIndex] ?? slides[0]
  if (!slide) return null

  const zoneProps = { count: slides.length, index: activeIndex, onIndexChange: props.onIndexChange, interactive }
  const spaceAboveTexts = Math.max(0, containerTopY - navBarHeight)
  const distanceToFooter = height - footerHeight - (containerTopY + dotsTop)
  return (
    <View pointerEvents="box-none" style={[styles.column, { width }]}>
      <SlideZone {...zoneProps} style={{ marginTop: -spaceAboveTexts, paddingBottom: spacing[isLow ? 16 : 32] }}>
        {/* In browsers, the exit animation starts where the last render put the card, so move it only by rendering. */}
        <Animated.View key={slide.id} {...textChangeAnimation} style={{ paddingTop: spaceAboveTexts }}>
          <Animated.View style={props.textFadeStyle}>
            <TitleBlock meta={slide.meta} title={slide.title} />
          </Animated.View>
        </Animated.View>
      </SlideZone>
      <Animated.View style={props.buttonAnimStyle}>
        <StartButton
          onPress={slide.onStartPress}
          disabled={slide.startDisabled}
          flipProgress={props.startFlipProgress}
        />
      </Animated.View>
      <View style={styles.dots} onLayout={({ nativeEvent }) => setDotsTop(nativeEvent.layout.y)}>
        <SlideZone
          {...zoneProps}
          nextSlide={slides[activeIndex + 1] ?? slides[0]}
          style={{ paddingTop: spacing[isLow ? 8 : 40], minHeight: distanceToFooter }}
        >
          <Animated.View style={[styles.centred, props.dotsAnimStyle]}>
            {slides.length > 1 && <Breadcrumbs totalSteps={slides.length} currentStep={activeIndex + 1} />}
          </Animated.View>
        </SlideZone>
      </View>
    </View>
  )
}

type ZoneProps = Parameters<typeof useSlideGesture>[0] & {
  /** The slide that a tap opens. Its title is the label for screen readers. */
  nextSlide?: HomeCarouselSlide
  style: ViewStyle
  children: ReactNode
}

/** Area for swipes and taps. Extends over all free space around the texts or dots, so that swipes are easy to make. */
function SlideZone({ nextSlide, style, children, ...slides }: ZoneProps) {
  return (
    <GestureDetector gesture={useSlideGesture(slides)}>
      <View
        {...(nextSlide && slides.count > 1 && { accessible: true, role: 'button', 'aria-label': nextSlide.title })}
        {...unreachableIf(!slides.interactive)}
        style={[styles.zone, style]}
      >
        {children}
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  zone: { width: '100%' },
  dots: { width: '100%' },
  centred: { alignItems: 'center' },
})
