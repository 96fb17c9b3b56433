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

/** Passes the style of a view to its node in Yoga. */
exports.setStyle = (node, style) => {
  for (const [name, value] of Object.entries(style)) {
    const [setter, ...edge] = setters[name] ?? [`set${name[0].toUpperCase()}${name.slice(1)}`]
    if (!node[setter] || !/number|string/.test(typeof value) || (value === 'auto' && !node[`${setter}Auto`])) continue
    const constant = constants[name] && `${constants[name]}_${value.toUpperCase().replace('-', '_')}`
    node[setter](...edge, constant ? (yoga[constant] ?? 0) : value)
  }
}
