/** The markup as the body of a document that loads no images and runs no script. */
export function parseMarkup(markup: string): HTMLElement {
  const { body } = document.implementation.createHTMLDocument('');
  body.innerHTML = markup;
  return body;
}
