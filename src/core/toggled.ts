/** The selection with the item taken out, or added if it was not there. */
export const toggled = <Item>(selection: Item[], item: Item) =>
  selection.includes(item) ? selection.filter((other) => other !== item) : [...selection, item]
