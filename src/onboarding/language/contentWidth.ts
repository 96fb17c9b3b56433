import { isTablet, TABLET_MAX_CONTENT_WIDTH } from '@/design/type'

/** Width of the list and of the button below it. */
export const CONTENT_WIDTH = isTablet ? TABLET_MAX_CONTENT_WIDTH : 354
