/*
 * Adds a caption and two optional buttons to a PhotoSwipe viewer by registering elements with the
 * viewer's own interface. The functions have to run once `lightbox.ui` exists, because without it
 * the registration is skipped silently. The caption follows the viewer's change event, while the
 * buttons read the current state only when they are clicked.
 */
import type Lightbox from 'photoswipe';
import { getRuntime } from '../../../core/slots/runtimeSlot';
import { i18n } from '../../../core/texts/i18n';
import { defaultOnError } from '../../ui/failures';

const icon = (path: string) =>
  `<svg class="pswp__icn" viewBox="0 0 32 32" width="32" height="32" aria-hidden="true"><path d="${path}"/></svg>`;
const corners = 'M7 13V7h6v2H9v4zM19 7h6v6h-2V9h-4zM7 19h2v4h4v2H7zM23 19h2v6h-6v-2h4z';
const arrowOutOfBox = 'M15 19V9.8l-3 3-1.4-1.4L16 6l5.4 5.4-1.4 1.4-3-3V19zM8 15h2v9h12v-9h2v11H8z';

/** The title below each picture. */
export function addCaption(lightbox: Lightbox): void {
  lightbox.ui?.registerElement({
    name: 'caption',
    className: 'pswp__caption pswp__hide-on-close',
    appendTo: 'root',
    onInit: (element) => {
      element.setAttribute('aria-live', 'polite');
      // One element serves all slides, so its content has to be written anew at each change.
      lightbox.on('change', () => {
        const title: string | Node | null | undefined = lightbox.currSlide?.data.title;
        // A string goes in as a text node, so markup in a title shows as plain characters; a Node
        // is put in itself.
        element.replaceChildren(title ?? '');
        // Judged by the text, so a title of spaces hides the caption too.
        element.hidden = !element.textContent?.trim();
      });
    },
  });
}

/** A button that fills the screen with the viewer, and ends that. */
export function addFullscreenButton(lightbox: Lightbox): void {
  if (!document.fullscreenEnabled) return;
  lightbox.ui?.registerElement({
    name: 'fullscreen',
    order: 12,
    isButton: true,
    title: i18n.get('PhotoSwipe.controls.fullscreen'),
    html: icon(corners),
    onClick: () => {
      // Asks the document rather than keeping a flag, so the button stays right after the user has
      // left with Escape.
      void (document.fullscreenElement ? document.exitFullscreen() : lightbox.element?.requestFullscreen());
    },
  });
}

/** A button that hands the picture's address to other apps. */
export function addShareButton(lightbox: Lightbox): void {
  if (!getRuntime().isShareAvailable()) return;
  lightbox.ui?.registerElement({
    name: 'share',
    order: 8,
    isButton: true,
    title: i18n.get('PhotoSwipe.controls.share'),
    html: icon(arrowOutOfBox),
    onClick: () => {
      // Other apps don't know this page, so a relative address has to be completed: `pics/a.jpg`
      // on a page under `/news/` becomes `/news/pics/a.jpg` with the site in front.
      const url = new URL(lightbox.currSlide?.data.src ?? '', window.location.href).href;
      getRuntime().share({ url }).catch(defaultOnError);
    },
  });
}
