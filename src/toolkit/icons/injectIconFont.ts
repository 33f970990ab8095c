import eot from 'icon-font/corvane-icons.eot';
import svg from 'icon-font/corvane-icons.svg';
import ttf from 'icon-font/corvane-icons.ttf';
import woff from 'icon-font/corvane-icons.woff';
import woff2 from 'icon-font/corvane-icons.woff2';

/** The font stays invisible until it has loaded, so that no letters flash in place of pictures. */
const fontFace = (family: string) => `@font-face {
  font-family: "${family}";
  src: url("${eot}");
  src: url("${eot}#iefix") format("embedded-opentype"), url("${woff2}") format("woff2"),
    url("${woff}") format("woff"), url("${ttf}") format("truetype"), url("${svg}#corvane-icons") format("svg");
  font-weight: normal;
  font-style: normal;
  font-display: block;
}`;

/** Declares the icon font to a document, once. */
export function injectIconFont(target: Document): void {
  // Stored content, which may know the id too, never gets into the head.
  if (target.head.querySelector('#icon-font-styles')) return;
  const style = target.createElement('style');
  style.id = 'icon-font-styles';
  style.textContent = `${fontFace('corvane-icons')}
${fontFace('vel-icon')}
.vel-icon, .corvane-icon { font-family: "corvane-icons"; }`;
  target.head.append(style);
  // The icons of the first page come with it, not after it.
  void target.fonts?.load('1em corvane-icons').catch(() => {});
}
