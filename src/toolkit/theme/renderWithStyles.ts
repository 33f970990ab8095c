import { strToHash } from '../../core/util/common';

/**
 * The rules of all styled components as one style element. A component adds its rules to the page only when it is first
 * drawn, so the rules of a later drawing alone would not do.
 */
function collectStyles(): string {
  const elements = [...document.querySelectorAll<HTMLStyleElement>('style[data-styled]')];
  const rules = elements.flatMap(({ sheet }) => [...(sheet?.cssRules ?? [])].map((rule) => rule.cssText));
  const css = rules.join('\n').replaceAll('</', '<\\/');
  const version = elements[0]?.dataset.styledVersion ?? '';
  return `<style data-styled="${strToHash(css)}" data-styled-version="${version}">${css}</style>`;
}

/**
 * What a drawing function gives, with the styles that its components need in another document, as markup. Equal styles
 * have an equal `data-styled`, so that the document takes them once.
 */
export async function renderWithStyles<Result>(
  render: () => Result | Promise<Result>,
): Promise<{ result: Result; styles: string }> {
  const result = await render();
  return { result, styles: collectStyles() };
}
