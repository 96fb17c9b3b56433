import { isTablet, TABLET_MAX_CONTENT_WIDTH } from '@/design/type'

/** Of the list and of the button below it. */
export const CONTENT_WIDTH = isTablet ? TABLET_MAX_CONTENT_WIDTH : 354
