/** How many pixels an image needs for each one of the page's: fine screens get twice as many. */
export const getPixelScale = (): number => (window.devicePixelRatio > 1 ? 2 : 1);
