/** Returns a copy of the selection without the item if it was selected, else with the item. */
export const toggled = <Item>(selection: Item[], item: Item) =>
  selection.includes(item) ? selection.filter((other) => other !== item) : [...selection, item]
