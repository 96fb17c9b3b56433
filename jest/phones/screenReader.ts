import type { TestInstance } from 'test-renderer'

/** Lists the controls that TalkBack or VoiceOver can't name or press, judging by the props of the native views. */
export function findScreenReaderFaults(view: TestInstance, accessibleParent?: TestInstance): string[] {
  const { props } = view
  if (props['aria-hidden']) return []
  const isButton = props.accessible && props.onClick
  const name = `${view.type} "${props.accessibilityLabel ?? ''}"`
  const faults = [
    // `Switch` ignores `aria-label`.
    /Switch/.test(String(view.type)) && !props.accessibilityLabel && `${name} has no label`,
    // VoiceOver treats an accessible view as one element and ignores its children.
    isButton && accessibleParent && `${name} is hidden inside another element`,
    // Without `onAccessibilityTap`, VoiceOver touches the centre of the element, which another view may cover.
    isButton && !props.onAccessibilityTap && `${name} can't be pressed where it is covered`,
    props['aria-pressed'] && !props.accessibilityState?.selected && `${name} doesn't say that it is on`,
  ].filter((fault) => typeof fault === 'string')
  const children = view.children.filter((child) => typeof child !== 'string')
  const parent = props.accessible ? view : accessibleParent
  return [...faults, ...children.flatMap((child) => findScreenReaderFaults(child, parent))]
}
