/** How a spinner is drawn beside a word. */
export const smallSpinner = { radius: 3, length: 2, width: 1.5, lines: 10 };
