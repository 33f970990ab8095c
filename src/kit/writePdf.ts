/** A small PDF document as an address: one page for each text. */
export function writePdf(texts: string[]): string {
  // Objects 1 to 3 are the catalog, the page tree and the font. Each text then adds a page and its
  // drawing, so three texts give pages 4, 6 and 8 with their contents in 5, 7 and 9.
  const pageNumbers = texts.map((_, index) => 4 + index * 2);
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${texts.length}/Kids[${pageNumbers.map((number) => `${number} 0 R`).join(' ')}]>>`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
    ...texts.flatMap((text, index) => {
      // The bars start at 48 and are at most 499 wide, which leaves 48 on the right of 595, too.
      // The remainder varies their widths: 499, 432, 365, then 478.
      const drawing = `0.04 0.36 0.39 rg 0 742 595 100 re f 1 g BT /F 28 Tf 48 780 Td (${text}) Tj ET
        0.8 g ${Array.from({ length: 18 }, (_, line) => `48 ${690 - line * 34} ${499 - ((line * 67) % 180)} 12 re f`).join(' ')}`;
      return [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F 3 0 R>>>>/Contents ${5 + index * 2} 0 R>>`,
        `<</Length ${drawing.length}>>stream\n${drawing}\nendstream`,
      ];
    }),
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    // Taken before the object is added, so the first one starts at 9, the length of the header
    // line.
    const place = file.length;
    file += `${index + 1} 0 obj${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  // Entry 0 is the head of the free list, hence one entry more than there are objects.
  const table = `xref\n0 ${places.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  const end = `trailer<</Root 1 0 R/Size ${places.length + 1}>>\nstartxref\n${file.length}\n%%EOF`;
  return URL.createObjectURL(new Blob([file, table, end], { type: 'application/pdf' }));
}
