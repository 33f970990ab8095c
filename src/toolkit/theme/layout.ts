/** Begins the class names that the kit's components put into the document. */
export const UI_COMMONS_PREFIX = 'ui-commons__';

/** Widths in pixels at which widgets change their layout. */
export const BREAKPOINT_S = 600;
export const BREAKPOINT_M = 920;
export const BREAKPOINT_L = 1280;

/** Marks a box whose text is cut after some lines, and tells how many and by which means. */
export const clampContainerClass = 'dotdotdot-container';
export const clampAttribute = 'data-clamp';
export const nativeClampAttribute = 'data-use-native-clamp';
