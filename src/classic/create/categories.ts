/** The category that contains all items. */
export const ALL = 'ALL'

export const ROLEPLAY_LIBRARY_CATEGORIES = [
  ALL,
  'Life',
  'Food',
  'Travel',
  'Beginner',
  'Social',
  'Shopping',
  'Education',
  'Romance',
  'Work',
  'Entertainment',
  'Persuade',
  'Health',
  'Debates',
]

export const LESSON_LIBRARY_CATEGORIES = [
  ALL,
  'Beginner',
  'Life',
  'Food',
  'Travel',
  'Shopping',
  'Grammar',
  'Social',
  'Culture',
  'Romance',
  'Health',
  'Education',
  'Work',
  'Advanced',
]

/** Returns the items of a category in rows of two. */
export function libraryRows<Item extends { category: string }>(items: Item[], category: string) {
  const shown = category === ALL ? items : items.filter((item) => item.category === category)
  return Array.from({ length: Math.ceil(shown.length / 2) }, (_, row) => shown.slice(row * 2, row * 2 + 2))
}
