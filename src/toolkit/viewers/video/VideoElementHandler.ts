/*
 * Puts play buttons into the video placeholders below a target and opens the chosen video in a
 * dialog. The constructor serves the placeholders that are there, then an observer repeats the
 * search for later ones, while a single delegated listener hands clicks to `openVideo`. Buttons
 * and dialog both rely on `readPlayer`, so a placeholder without a usable player gets no button
 * and opens nothing. Disposing ends the observing and the listening, but leaves the buttons in
 * place.
 */
import { domUtil } from '../../../core/dom/domUtil';
import { element } from '../../../core/dom/element';
import { startAddress } from '../../../core/environment/startAddress';
import { i18n } from '../../../core/texts/i18n';
import { Dialog } from '../../dialog/Dialog';
import { IconGlyph } from '../../icons/IconGlyph';
import { onLoadVideoIframe, playVideo, playVideoIframe } from './playVideo';
import { readPlayer } from './replaceVideo';

const hosts = ['youtube', 'vimeo', 'wistia'];

/** Gives the videos in a piece of content their play buttons, later ones too, and plays them in a dialog. */
export class VideoElementHandler {
  private readonly observer = new MutationObserver(() => this.addButtons());
  /**
   * Kept in a field because `dispose` needs the same function to take the listener off. The
   * event's target may be an icon deep in the button, from which `openVideo` climbs to the
   * placeholder.
   */
  private readonly onClick = (event: Event) => openVideo(event.target as Element);

  constructor(
    private readonly target: HTMLElement | null | undefined,
    private readonly selector = '.video:not(.replaced)',
  ) {
    if (!target) return;
    this.addButtons();
    this.observer.observe(target, { childList: true, subtree: true });
    domUtil.on(target, 'click', selector, this.onClick);
  }

  getTarget(): HTMLElement | null | undefined {
    return this.target;
  }

  getSelector(): string {
    return this.selector;
  }

  /** Stops watching. */
  dispose(): void {
    this.observer.disconnect();
    if (this.target) domUtil.off(this.target, this.onClick);
  }

  private addButtons(): void {
    // `:is()` holds a list of selectors together: `.a, .b` would otherwise match `.a` itself
    // instead of its blocker. Appending a button wakes the observer again, and the
    // `:not(:has(button))` part is what ends that round without a second button.
    const places = `:is(${this.selector}) .blocker:not(:has(button))`;
    for (const place of this.target?.querySelectorAll(places) ?? []) {
      if (!readPlayer(place.closest('.video'))) continue;
      const named = { type: 'button', 'aria-label': i18n.get('video.play') };
      place.append(element('button', 'play vel-icon vel-icon-play no-styles', [IconGlyph.play], named));
    }
  }
}

/** Plays the video that the element stands in, or is, in a dialog. */
export function openVideo(element: Element): void {
  const placeholder = element.closest('.video');
  const markup = readPlayer(placeholder);
  if (!placeholder || !markup || startAddress.embedMode === 'sharepoint') return;
  // Built from freshly read markup, so the changes below touch the dialog's copy and the
  // placeholder can be opened again.
  const content = domUtil.createEl('div', null, markup);
  const video = content.querySelector('video');
  const frame = content.querySelector('iframe');
  const address = placeholder.getAttribute('data-url');
  // An address on the placeholder wins over the one in the stored player, and goes to the first
  // source only.
  if (address) content.querySelector('source')?.setAttribute('src', address);
  video?.setAttribute('controls', 'true');
  video?.setAttribute('controlsList', 'nodownload');
  video?.setAttribute('disablePictureInPicture', 'true');
  // Comes before the dialog takes the content, so that the load listener is in place before the
  // frame starts loading there.
  if (!video && frame) prepareFrame(frame, placeholder);

  new Dialog({
    type: 'alert',
    ariaLabel: i18n.get('rendering.video'),
    cssClass: 'wide video-preview',
    content,
    okButtonClass: 'light',
    okButtonText: i18n.get('close'),
    nativeUI: false,
  });
  if (video) playVideo(video);
}

function prepareFrame(frame: HTMLIFrameElement, placeholder: Element): void {
  // `readPlayer` has removed the frame's classes, yet the functions in `playVideo` recognise the
  // site by them. A placeholder with `video youtube` gives its frame `youtube`, and this has to
  // happen before the next line reads it.
  frame.classList.add(...hosts.filter((host) => placeholder.classList.contains(host)));
  playVideoIframe(frame);
  // Once only, as a frame that moves to another page fires load again and would be told to play
  // again.
  frame.addEventListener('load', () => onLoadVideoIframe(frame, true), { once: true });
}

/**
 * Affects types only: the registry's interface learns the class under this name.
 */
declare module '../../../core/registry/modules' {
  interface RegistryModules {
    VideoElementHandler: typeof VideoElementHandler;
  }
}
