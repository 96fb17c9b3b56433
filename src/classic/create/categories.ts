/*
 * Holds the categories of the two libraries, looked up by chat type. The lists differ in content
 * and order, but both begin with `ALL`.
 */
import { CHAT_TYPES } from '@/core/constants'

/** The category that contains all items. */
export const ALL = 'ALL'

const ROLEPLAY_LIBRARY_CATEGORIES = [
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

const LESSON_LIBRARY_CATEGORIES = [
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

/**
 * The keys are the values of `CHAT_TYPES`, so a mode leads straight to its list.
 */
export const LIBRARY_CATEGORIES = {
  [CHAT_TYPES.ROLEPLAY]: ROLEPLAY_LIBRARY_CATEGORIES,
  [CHAT_TYPES.LESSON]: LESSON_LIBRARY_CATEGORIES,
}
