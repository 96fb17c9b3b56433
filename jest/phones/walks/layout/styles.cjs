const { styleOf } = require('./props.cjs')

const { yoga } = engines

/** Yoga's functions for styles whose names differ from its own, with their first argument. */
const setters = {
  position: ['setPositionType'],
  gap: ['setGap', yoga.GUTTER_ALL],
  rowGap: ['setGap', yoga.GUTTER_ROW],
  columnGap: ['setGap', yoga.GUTTER_COLUMN],
  inset: ['setPosition', yoga.EDGE_ALL],
}
for (const side of ['', 'Horizontal', 'Vertical', 'Left', 'Right', 'Top', 'Bottom', 'Start', 'End']) {
  const edge = yoga[`EDGE_${side.toUpperCase() || 'ALL'}`]
  setters[`margin${side}`] = ['setMargin', edge]
  setters[`padding${side}`] = ['setPadding', edge]
  setters[`border${side}Width`] = ['setBorder', edge]
  if (side) setters[side.toLowerCase()] = ['setPosition', edge]
}

/** The beginning of the names of Yoga's constants, such as `ALIGN_FLEX_START`. */
const constants = {
  alignContent: 'ALIGN',
  alignItems: 'ALIGN',
  alignSelf: 'ALIGN',
  boxSizing: 'BOX_SIZING',
  direction: 'DIRECTION',
  display: 'DISPLAY',
  flexDirection: 'FLEX_DIRECTION',
  flexWrap: 'WRAP',
  justifyContent: 'JUSTIFY',
  overflow: 'OVERFLOW',
  position: 'POSITION_TYPE',
}

/** Styles and sizes that native code gives to its views. Those of the app have priority. */
const nativeStyles = {
  KeyboardProvider: () => ({ flex: 1 }),
  /** `edges` has the value `off` for sides without padding. */
  RNCSafeAreaView({ edges }) {
    const { insets } = phone.screen
    const paddingOf = (side) => (edges?.[side] === 'off' ? 0 : insets[side])
    return {
      paddingTop: paddingOf('top'),
      paddingRight: paddingOf('right'),
      paddingBottom: paddingOf('bottom'),
      paddingLeft: paddingOf('left'),
    }
  },
  RNSScreenStackHeaderConfig: () => ({ display: 'none' }),
  RCTSwitch: () => ({ width: 51, height: 31 }),
  AndroidSwitch: () => ({ width: 47, height: 27 }),
  /** Any padding of the app replaces all of these (`AndroidTextInputComponentDescriptor.h`). */
  AndroidTextInput: (_, style) =>
    Object.keys(style).some((name) => name.startsWith('padding'))
      ? {}
      : { paddingHorizontal: 4, paddingTop: 10, paddingBottom: 11 },
}

/** Passes the style of a view to its node in Yoga. */
exports.applyStyle = (node, view) => {
  const ownStyle = styleOf(view)
  const style = { ...nativeStyles[view.type]?.(view.props, ownStyle), ...ownStyle }
  for (const [name, value] of Object.entries(style)) {
    const [setter, ...edge] = setters[name] ?? [`set${name[0].toUpperCase()}${name.slice(1)}`]
    if (!node[setter] || !/number|string/.test(typeof value) || (value === 'auto' && !node[`${setter}Auto`])) continue
    const constant = constants[name] && `${constants[name]}_${value.toUpperCase().replace('-', '_')}`
    node[setter](...edge, constant ? (yoga[constant] ?? 0) : value)
  }
}
