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
