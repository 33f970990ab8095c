const read = () => ({ width: window.innerWidth, height: window.innerHeight });

let size = read();
window.addEventListener('resize', () => {
  size = read();
});

/** The window's inner size. Reading it from the window makes the browser lay out the page first, this doesn't. */
export const getWindowSize = () => size;
