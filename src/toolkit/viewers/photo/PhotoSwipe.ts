import { createFocusTrap } from 'focus-trap';
import Lightbox, { type PhotoSwipeOptions } from 'photoswipe';
import 'photoswipe/style.css';
import { a11yUtil } from '../../../core/a11y/a11yUtil';
import { bridge } from '../../../core/bridge/bridge';
import type { GalleryItem } from '../../../core/bridge/gallery';
import { hasPhotoMarker } from '../../../core/navigation/addresses';
import { markAddress } from '../../../core/navigation/browserHistory';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import { zarn } from '../../../core/registry/zarn';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { watchForDialogs } from '../../dialog/openDialogs';
import { addCaption, addFullscreenButton, addShareButton } from './controls';
import './photoViewer.css';

interface PhotoViewerOptions extends Partial<PhotoSwipeOptions> {
  /** A button that fills the screen; by default wherever that is possible. */
  fullscreenEl?: boolean;
  /** A button that shares the picture. */
  shareEl?: boolean;
}

/** The photo viewer. It opens when it is created; while one is open, another one does nothing. */
export class PhotoSwipe {
  private readonly lightbox?: Lightbox;
  private readonly opener = document.activeElement;
  /** Whether a question has come up over the viewer. */
  readonly isCovered = watchForDialogs();

  constructor(items?: GalleryItem[] | null, options: PhotoViewerOptions = {}) {
    if (!items?.length || zarn.find('activeGallery')) return;
    this.lightbox = new Lightbox(completeOptions(items, options));
    this.show(this.lightbox, options);
  }

  /** Closes the viewer; during its opening as soon as that is over. */
  close(): void {
    const { lightbox } = this;
    if (lightbox?.opener.isOpen) lightbox.close();
    else lightbox?.on('openingAnimationEnd', () => lightbox.close());
  }

  private show(lightbox: Lightbox, { fullscreenEl, shareEl }: PhotoViewerOptions): void {
    zarn.setModule('activeGallery', this);
    lightbox.on('uiRegister', () => {
      addCaption(lightbox);
      if (shareEl) addShareButton(lightbox);
      if (fullscreenEl ?? vel.native !== 'android') addFullscreenButton(lightbox);
    });
    lightbox.on('loadComplete', ({ content }) => measure(lightbox, content));
    // A push message or a jump in the history has opened a page, which would stay out of sight.
    const stopFollowing = navigationMgr.on('onNavigate', () => this.close());
    lightbox.on('destroy', () => {
      stopFollowing();
      this.onClosed();
    });
    lightbox.init();
    lightbox.element?.setAttribute('aria-modal', 'true');
    lightbox.element?.setAttribute('aria-label', i18n.get('PhotoSwipe.label'));
    this.takeKeys(lightbox);
    if (a11yUtil.accessibilityModeEnabled) navigationMgr._ariaHideAllOverlays();
    if (navigationMgr.useHistory) markAddress('photo-view');
    void this.hideStatusBar(lightbox);
  }

  /** Keeps the keyboard in the viewer, unless something opens above. */
  private takeKeys(lightbox: Lightbox): void {
    const { element, opener } = lightbox;
    if (!element) return;
    const options = { initialFocus: false, fallbackFocus: element, returnFocusOnDeactivate: false } as const;
    const trap = createFocusTrap(element, { ...options, escapeDeactivates: false, allowOutsideClick: true });
    trap.activate();
    // Only now, for a dialog below takes the focus back until then.
    element.focus({ preventScroll: true });
    lightbox.on('destroy', () => void trap.deactivate());
    lightbox.on('keydown', (event) => this.isCovered() && event.preventDefault());
    // The library takes the keys only when the viewer has opened; until then they would act on what lies below.
    element.addEventListener('keydown', (event) => {
      if (event.key !== 'Escape' || opener.isOpen) return;
      event.preventDefault();
      this.close();
    });
  }

  private async hideStatusBar(lightbox: Lightbox): Promise<void> {
    if (isNativePhone()) await bridge.allowAnyOrientation();
    await bridge.setStatusBarVisible(false);
    // Android doesn't report that the window has grown.
    if (isNativePhone() && vel.native === 'android') setTimeout(() => lightbox.updateSize(), 100);
  }

  private onClosed(): void {
    Reflect.deleteProperty(window, 'activeGallery');
    if (document.fullscreenElement) void document.exitFullscreen();
    if (a11yUtil.accessibilityModeEnabled) navigationMgr._ariaShowTopMostOverlay();
    if (this.opener instanceof HTMLElement && !this.isCovered()) this.opener.focus({ preventScroll: true });
    if (navigationMgr.useHistory && hasPhotoMarker(window.location.pathname)) navigationMgr.historyBack();
    void showStatusBar();
  }
}

/** Room for the buttons around a picture and the caption below it. */
const wideScreenPadding = { top: 60, bottom: 72, left: 72, right: 72 };
const noPadding = { top: 0, bottom: 0, left: 0, right: 0 };

const isNativePhone = () => Boolean(vel.native && vel.mobile);

async function showStatusBar(): Promise<void> {
  if (isNativePhone()) await bridge.forcePortrait();
  await bridge.setStatusBarVisible(true);
}

function completeOptions(items: GalleryItem[], options: PhotoViewerOptions): PhotoSwipeOptions {
  const say = (control: string) => i18n.get(`PhotoSwipe.controls.${control}`);
  return {
    loop: false,
    closeOnVerticalDrag: Boolean(vel.touch),
    wheelToZoom: true,
    zoom: !vel.mobile,
    bgOpacity: 1,
    paddingFn: ({ x }) => (x > 800 ? wideScreenPadding : noPadding),
    closeTitle: say('close'),
    zoomTitle: say('zoom'),
    arrowPrevTitle: say('previous'),
    arrowNextTitle: say('next'),
    errorMsg: i18n.get('PhotoSwipe.error'),
    // The page would scroll to what gets the focus back.
    returnFocus: false,
    // The library's own trap would take the focus back from a question above.
    trapFocus: false,
    ...options,
    index: options.index ?? 0,
    showHideAnimationType: 'fade',
    dataSource: items.map(({ src, w, h, title }) => ({
      src,
      width: w,
      height: h,
      title,
      alt: typeof title === 'string' ? title : (title?.textContent ?? ''),
    })),
  };
}

type LoadedContent = Parameters<Parameters<typeof Lightbox.prototype.on<'loadComplete'>>[1]>[0]['content'];

/** Shows a picture in its own size that came without one. */
function measure(lightbox: Lightbox, { data, element, index }: LoadedContent): void {
  if (data.width && data.height) return;
  if (!(element instanceof HTMLImageElement) || !element.naturalWidth) return;
  data.width = element.naturalWidth;
  data.height = element.naturalHeight;
  lightbox.refreshSlideContent(index);
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    /** The viewer that is open. */
    activeGallery: { close(): void; isCovered(): boolean };
    'vel.ui.widget.PhotoSwipe': typeof PhotoSwipe;
  }
}
zarn.setModule('vel.ui.widget.PhotoSwipe', PhotoSwipe);
