/*
 * Maps the stored attributes of a hero image to the form and back. Reading normalises them: four
 * crop values become one area, and the zone becomes a number from 0 to 100. On saving, the stored
 * values are read again in the same way and compared with the form, and where nothing differs the
 * original notation is written back. The same two readers must therefore serve both directions.
 */
import { number, string } from 'yup';
import type { HeroImage } from '../../../content/widgets/heroImage/HeroImage';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { cropRule, toCropInfo } from '../uploads/cropInfo';
import { type HeroImageForm, HeroImageWidgetConfig, zoneHint } from './HeroImageWidgetConfig';

type HeroImageValues = ValuesOf<typeof HeroImage>;

const readCrop = (values?: HeroImageValues) =>
  toCropInfo({
    x: values?.cropOriginX,
    y: values?.cropOriginY,
    width: values?.cropWidth,
    height: values?.cropHeight,
  });

/**
 * Accepts numbers and texts with a unit: '70%' gives 70, 130 gives 100 and -5 gives 0. A missing
 * or unreadable zone gives 50, the middle.
 */
function readZone(zone: string | number = ''): number {
  const percentage = Number.parseFloat(String(zone));
  return Number.isNaN(percentage) ? 50 : Math.min(Math.max(percentage, 0), 100);
}

/** Sets up the wide picture at the top of a page; its texts are written on it. */
export const heroImageDialog: WidgetDialog<HeroImageForm, HeroImageValues> = {
  heading: 'Hero image widget',
  messages: {
    'Hero image widget': 'widgets.config.hero-image.heading',
    Image: 'widgets.config.hero-image.image',
    'The image should be in 3:1 format with a size of at least 910 x 303 pixels.':
      'widgets.config.hero-image.image.size.hint',
    'Drop your image here': 'widgets.config.hero-image.image.dropzone.hint',
    'Unsupported file': 'widgets.config.hero-image.image.dropzone.unsupported',
    'You have to upload an image': 'widgets.config.hero-image.image.error',
    'Mobile zone': 'widgets.config.hero-image.mobile-zone',
    [zoneHint.content]: 'widgets.config.hero-image.mobile-zone.label',
    [zoneHint.ariaLabel]: 'widgets.config.hero-image.mobile-zone.aria-label',
    'Color overlay': 'widgets.config.hero-image.color-overlay',
  },

  // The opacity is read from the raw attribute for the preview; fromForm doesn't return it.
  toForm: (values) => ({
    fileUrl: values?.backgroundImageUrl ? String(values.backgroundImageUrl) : null,
    cropInfo: readCrop(values),
    mobileZonePercentage: readZone(values?.mobileZone),
    overlayColor: values?.backgroundOverlayColor?.toString(),
    overlayOpacity: values?.attributes?.['data-widget-conf-background-overlay-opacity'],
  }),

  fromForm({ fileUrl, cropInfo, mobileZonePercentage, overlayColor }, values) {
    // A stored '120' reads as 100, so a slider left at 100 writes '120' back. A new widget has no
    // values, so its number is taken from the form.
    const isSameZone = values && mobileZonePercentage === readZone(values.mobileZone);
    // Numbers that nobody touched stay written as they are.
    const isSamePart = JSON.stringify(cropInfo) === JSON.stringify(readCrop(values));
    // The crop is kept or replaced as a whole, so old and new coordinates are never mixed. The
    // fixed heights have no field here and are passed through, or saving would drop them.
    return {
      backgroundImageUrl: fileUrl ?? undefined,
      mobileZone: isSameZone ? values.mobileZone : mobileZonePercentage,
      cropOriginX: isSamePart ? values?.cropOriginX : cropInfo?.x,
      cropOriginY: isSamePart ? values?.cropOriginY : cropInfo?.y,
      cropWidth: isSamePart ? values?.cropWidth : cropInfo?.width,
      cropHeight: isSamePart ? values?.cropHeight : cropInfo?.height,
      backgroundOverlayColor: overlayColor,
      fixedHeightMobile: values?.fixedHeightMobile,
      fixedHeightDesktop: values?.fixedHeightDesktop,
    };
  },

  getRules(translate) {
    // Used for a missing text and for a wrong type alike, because removing a picture leaves null
    // in fileUrl.
    const message = translate('You have to upload an image');
    return {
      fileUrl: string().required(message).typeError(message),
      cropInfo: cropRule(),
      mobileZonePercentage: number().required(),
      overlayColor: string(),
    };
  },

  Fields: HeroImageWidgetConfig,
};
