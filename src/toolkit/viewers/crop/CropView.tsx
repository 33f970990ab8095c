import type { Size } from '../../../core/dom/mediaUtil';
import { zarn } from '../../../core/registry/zarn';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { MobileHeader } from '../../header/MobileHeader';
import { getMaxMobileCroppingDimensions } from '../../images/articleImageSize';
import { getPreviewSize, resizeImage } from '../../images/imageAddresses';
import { preloadImg } from '../../images/preloadImages';
import { ComponentPage } from '../../pages/ComponentPage';
import { type CropArea, type CropResult, createCropResult, type StartArea } from './CropArea';
import { ImageCropper } from './ImageCropper';

interface CropViewOptions {
  /** The shape of the frame. */
  type?: 'square' | 'circle';
  ratio?: number;
  src: string;
  /** The size of the full picture; phones then work on a smaller copy. */
  width?: number;
  height?: number;
  /** The part to begin with, in pixels of the full picture. */
  cropArea?: StartArea;
  /** The frame. */
  viewport?: Partial<Size>;
  /** The area around it. */
  boundary?: Partial<Size>;
  /** Gets the chosen part, and the view to hide. */
  onDone?: (result: CropResult, view: CropView) => void;
}

/** A page in which the user chooses a part of a picture. It opens when it is created. */
export class CropView extends ComponentPage {
  override readonly frame = null;
  protected override readonly titleKey = 'CropView.title';
  readonly options: CropViewOptions & ReturnType<typeof completeSizes>;
  /** The address of the picture as it is shown. */
  src: string;
  /** The size of what is shown, as a part of the full size. */
  scaleFactor = 1;
  private area?: CropArea;

  constructor(options: CropViewOptions) {
    super('CropView');
    this.options = { ...options, type: options.type ?? 'square', ...completeSizes(options) };
    this.src = options.src;
    const { width, height } = options;
    if (vel.mobile && width && height) this.loadCopy({ width, height });
    else void this.show();
  }

  /** Closes the page. */
  hide(): void {
    this._onClose();
  }

  protected override getIsOverlay() {
    return true;
  }

  protected override getHeader() {
    return null;
  }

  override render() {
    const { type, ratio, viewport, boundary } = this.options;
    const aspect = ratio ?? viewport.width / viewport.height;
    const frame = {
      width: Math.min(viewport.width, viewport.height * aspect),
      height: Math.min(viewport.height, viewport.width / aspect),
    };
    return (
      <>
        <MobileHeader
          title={this.title}
          onBack={() => this.hide()}
          left={!vel.mobile && this.createButton('cancel', () => this.hide())}
          right={this.createButton('save', () => this.finish())}
        />
        <div className="page-content" style={{ maxWidth: boundary.width, maxHeight: boundary.height }}>
          <ImageCropper
            fileUrl={this.src}
            cropInfo={this.getStartArea()}
            onCrop={(area) => {
              this.area = area;
            }}
            aspect={aspect}
            cropShape={type === 'circle' ? 'round' : 'rect'}
            objectFit="cover"
            // The picture covers the frame and shows around it.
            style={{ containerStyle: { ...frame, margin: 'auto', overflow: 'visible' } }}
          />
        </div>
      </>
    );
  }

  /** Phones have little memory, so they show a copy that is no larger than they can crop. */
  private loadCopy(full: Size): void {
    const limit = getMaxMobileCroppingDimensions();
    const size = getPreviewSize(null, limit.width, limit.height, full.width, full.height);
    this.src = resizeImage(this.options.src, size);
    preloadImg(this.src, (image) => {
      // The service may have answered with the full picture.
      this.scaleFactor = (image.naturalWidth || size.width) / full.width;
      void this.show();
    });
  }

  private getStartArea(): CropArea | undefined {
    const { cropArea } = this.options;
    if (!cropArea) return undefined;
    const shown = (pixels: number) => Math.round(pixels * this.scaleFactor);
    const { pos, size } = cropArea;
    return { x: shown(pos.x), y: shown(pos.y), width: shown(size.width), height: shown(size.height) };
  }

  private finish(): void {
    if (!this.area) return;
    this.options.onDone?.(createCropResult(this.options.src, this.area, this.scaleFactor), this);
  }

  private createButton(key: 'save' | 'cancel', onClick: () => void) {
    const name = key === 'save' ? 'ok-button' : 'cancel-button';
    return (
      <button key={key} type="button" className={`header-button ${name}`} onClick={onClick}>
        {i18n.get(key)}
      </button>
    );
  }
}

/** The frame takes most of the screen's short side; on phones the area around it is the screen. */
function completeSizes({ viewport, boundary }: CropViewOptions) {
  // Browsers on Android count their bars and the keyboard out of the window.
  const usesScreen = vel.platform === 'web' && vel.os === 'android';
  const width = usesScreen ? window.screen.availWidth : window.innerWidth;
  const height = usesScreen ? window.screen.availHeight : window.innerHeight;
  const side = Math.round(Math.min(width, height) * 0.8);
  const max = Math.max(width, height);
  const area = {
    width: boundary?.width ?? (vel.compact ? width : max),
    height: boundary?.height ?? (vel.compact ? height : max),
  };
  return {
    viewport: { width: viewport?.width ?? side, height: viewport?.height ?? side },
    boundary: { ...area, max, isMax: area.width === max && area.height === max },
  };
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.CropView': typeof CropView;
  }
}
zarn.setModule('vel.ui.widget.CropView', CropView);
