import { type KeyboardEvent, type MouseEvent, type ReactNode, useEffect, useRef } from 'react';
import { a11yUtil } from '../core/a11y/a11yUtil';
import type { GalleryItem } from '../core/bridge/gallery';
import { sanitize } from '../core/dom/sanitize';
import { i18n } from '../core/texts/i18n';
import { ImagePreview } from '../toolkit/viewers/photo/ImagePreview';

const wrapper = '.fullscreen-preview-wrapper';
const images = 'img:not(.user-pic, .no-fullscreen-preview)';
const pictures = `${images}, .picture-gallery figure, .picture-gallery-widget figure`;
/** Carousels repeat their first and last picture. */
const allPictures = `${images}, .picture-gallery figure, .picture-gallery-widget .swiper-slide:not(.swiper-slide-duplicate) figure`;

/** Pictures in links and buttons are part of these, however deep they lie in them. */
function isPreviewable(picture: Element, owner: Element): boolean {
  const leadsElsewhere =
    picture.closest('a, button, .news-feed-post-image') || picture.matches('.attachment');
  return !leadsElsewhere && picture.closest(wrapper) === owner;
}

function findPicture(target: Element): Element | null {
  const blurred = target.matches('.blurry') ? target.parentElement?.querySelector('img') : null;
  return target.closest(pictures) ?? blurred ?? null;
}

const getSource = (picture: Element) =>
  ['data-preview-src', 'src', 'data-src'].map((name) => picture.getAttribute(name)).find(Boolean);

/** What a picture shows, if somebody has said it. */
function getText(picture: Element): string {
  const text = picture.getAttribute('title') || picture.getAttribute('alt');
  return text === i18n.get('media.image') ? '' : sanitize(text, 'flat');
}

function toGalleryItem(picture: Element): GalleryItem | [] {
  const { previewWidth, previewHeight } = (picture as HTMLElement).dataset;
  const natural = picture instanceof HTMLImageElement ? picture : undefined;
  const src = getSource(picture);
  const w = Number(previewWidth ?? (natural?.naturalWidth || picture.getAttribute('width')));
  const h = Number(previewHeight ?? (natural?.naturalHeight || picture.getAttribute('height')));
  return src && w && h ? { src, w, h, title: getText(picture) } : [];
}

const getPictures = (owner: Element) =>
  [...owner.querySelectorAll(allPictures)].filter((picture) => isPreviewable(picture, owner));

/** Makes each picture a button that opens it, for keyboards and screen readers. */
function makeButtons(owner: Element): void {
  for (const picture of getPictures(owner)) {
    if (picture.getAttribute('role') !== 'button') picture.setAttribute('role', 'button');
    picture.setAttribute('tabindex', '0');
    const isNamed = picture.matches('img[alt]:not([alt=""]), [aria-label]');
    if (!isNamed) picture.setAttribute('aria-label', getText(picture) || i18n.get('media.image'));
  }
}

/** Does so for pictures that come later, too, until the returned function is called. */
export function keepButtons(owner: Element): () => void {
  makeButtons(owner);
  // Pictures of stored content change their role when they have been loaded.
  const observer = new MutationObserver(() => makeButtons(owner));
  observer.observe(owner, { childList: true, subtree: true, attributeFilter: ['role'] });
  return () => observer.disconnect();
}

/** Opens the picture that was pressed inside the element, which has the class of this component, among its others. */
export function openPicture(event: Event | MouseEvent | KeyboardEvent, owner: Element): void {
  if (!a11yUtil.isTriggerEvent(event)) return;
  const picture = findPicture(event.target as Element);
  const source = picture && isPreviewable(picture, owner) && getSource(picture);
  if (!source) return;
  event.preventDefault();
  new ImagePreview(getPictures(owner).flatMap(toGalleryItem)).show(source);
}

/** Opens the pictures inside it in the photo viewer. */
export function FullscreenPreviewWrapper({ children }: { children?: ReactNode }) {
  const element = useRef<HTMLDivElement>(null);
  useEffect(() => keepButtons(element.current as HTMLElement), []);
  const open = (event: MouseEvent | KeyboardEvent) => openPicture(event, event.currentTarget);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the pictures inside are the buttons.
    <div ref={element} className="fullscreen-preview-wrapper" onClick={open} onKeyDown={open}>
      {children}
    </div>
  );
}

declare module '../core/registry/modules' {
  interface RegistryModules {
    FullscreenPreviewWrapper: typeof FullscreenPreviewWrapper;
  }
}
