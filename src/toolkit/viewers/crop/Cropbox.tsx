import { renderInto } from '../../../core/dom/componentRoots';
import { zarn } from '../../../core/registry/zarn';
import { type CropArea, type CropResult, createCropResult } from './CropArea';
import { CropboxContent, type CropboxOptions } from './CropboxContent';

/** A picture with a frame for the part that the user chooses, to be put into a dialog. */
export class Cropbox {
  readonly ratio?: number;
  /** The chosen part, empty until the picture has loaded. */
  pos: Partial<CropArea> = {};
  private widget?: HTMLElement;

  constructor(
    readonly source: string | null | undefined,
    readonly options: CropboxOptions = {},
  ) {
    if (!source) return;
    this.ratio = options.ratio;
    this.widget = document.createElement('div');
    this.widget.className = 'cropbox';
    renderInto(
      this.widget,
      <CropboxContent
        source={source}
        options={options}
        onCrop={(area) => {
          this.pos = area;
        }}
      />,
    );
  }

  getWidget(): HTMLElement | undefined {
    return this.widget;
  }

  /** The chosen part; nothing before the picture has loaded. */
  getCropData(): CropResult | undefined {
    const { x, y, width, height } = this.pos;
    if (!this.source || x === undefined || y === undefined || !width || !height) return undefined;
    return createCropResult(this.source, { x, y, width, height });
  }

  /** For callers that changed the dialog around the box. The frame follows by itself. */
  recalcPos(): void {}
}

/** What the editor's fields crop with. */
export { Cropbox as ImageCropWidget };

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.Cropbox': typeof Cropbox;
  }
}
zarn.setModule('vel.ui.widget.Cropbox', Cropbox);
