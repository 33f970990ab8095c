interface MenuPage {
  /** The position of the page's first entry. */
  index: number;
  /** How wide all entries before it are together. */
  x: number;
}

/** Where the pages of a row of entries begin when there is only so much room. */
export function getMenuPages(widths: number[], room: number): MenuPage[] {
  const pages = [{ index: 0, x: 0 }];
  let x = 0;
  widths.forEach((width, index) => {
    const page = pages[pages.length - 1];
    if (index > page.index && x + width - page.x > room) pages.push({ index, x });
    x += width;
  });
  return pages;
}
