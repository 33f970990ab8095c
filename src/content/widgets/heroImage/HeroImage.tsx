import { mediaUtil } from '../../../core/dom/mediaUtil';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { zarn } from '../../../core/registry/zarn';
import { ContentWidget } from '../ContentWidget';
import { findOwnParts } from '../settings/ownParts';
import { getFixedBannerHeight } from '../settings/shownHeight';
import { writePlaceholder, writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import { HeroImageView } from './HeroImageView';

/** The settings of the dialog, and the options under which they are stored. */
const options = {
  mobileZone: 'mobile-zone',
  backgroundImageUrl: 'background-image-url',
  cropOriginX: 'crop-origin-x',
  cropOriginY: 'crop-origin-y',
  cropWidth: 'crop-width',
  cropHeight: 'crop-height',
  backgroundOverlayColor: 'background-overlay-color',
  fixedHeightMobile: 'fixed-height-mobile',
  fixedHeightDesktop: 'fixed-height-desktop',
} as const;
type Setting = keyof typeof options;
type Option = (typeof options)[Setting] | 'background-overlay-opacity';
type HeroImageValues = WidgetValues & { [Name in Setting]?: string | number };

const settings = Object.keys(options) as Setting[];
const parts = ['data-heading', 'data-description'];

/** The markup of heading and description, from a stored or a shown banner. */
const readTexts = (markup = '') =>
  findOwnParts(parseMarkup(markup), parts).map((part) => part?.innerHTML ?? '');

/** A wide picture at the top of a page, with a heading and a description on it. */
export class HeroImage extends ContentWidget<Option> {
  static readonly registryName = 'corvane.content.widgets.HeroImage';
  protected readonly kind = 'hero-image';
  protected override readonly hasEditableParts = true;

  /** The texts come from the banner's markup in the editor, where they are written. */
  static getCode(values: HeroImageValues, wrapperMarkup?: string): string {
    const stored = Object.fromEntries(settings.map((name) => [options[name], values[name]]));
    const texts = readTexts(wrapperMarkup).map((text, index) =>
      writePlaceholder({ [parts[index]]: '' }, text),
    );
    return writeStoredWidget(HeroImage.registryName, values, stored, texts.join(''));
  }

  protected override getValues(): HeroImageValues {
    return Object.fromEntries(settings.map((name) => [name, this.config[options[name]]]));
  }

  protected _initUI(): void {
    const { config } = this;
    const [headingContent, descriptionContent] = readTexts(config.innerHTML);
    this.draw(
      <HeroImageView
        backgroundImageUrl={this.getPicture()}
        backgroundPositionPointPercentage={config['mobile-zone']}
        backgroundOverlayColor={config['background-overlay-color']}
        backgroundOverlayOpacity={config['background-overlay-opacity']}
        fixedHeight={getFixedBannerHeight(config)}
        isEditor={config.isEditor}
        {...{ headingContent, descriptionContent }}
      />,
    );
  }

  /** The address of the chosen part of the picture, in a size that fills the banner. */
  private getPicture(): string {
    const { config } = this;
    const address = config['background-image-url'] ?? '';
    const crop = [
      config['crop-origin-x'],
      config['crop-origin-y'],
      config['crop-width'],
      config['crop-height'],
    ];
    const [x, y, width, height] = crop.map(Number);
    const part = crop.every(Boolean)
      ? mediaUtil.resizeImage(address, { cMode: 'crop', x, y, width, height })
      : address;
    // A banner of 300 pixels is as high as a picture of 900, of which phones show a part.
    const shownWidth = Math.max(900, mediaUtil.getMaxScreenContentDimensions().width);
    return mediaUtil.resizeImage(part, { cMode: 'limit', width: shownWidth, adjustToRetina: true });
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.HeroImage': typeof HeroImage;
  }
}
zarn.setModule(HeroImage.registryName, HeroImage);
