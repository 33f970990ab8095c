/*
 * Checks how stored options of a banner, which are texts, end up as styles of the drawn elements.
 * The read helper draws a banner and returns it with its style and its overlay. The tables then
 * cover missing, odd and out-of-range values, and the last test follows the picture's address.
 */
import { expect, test } from 'vitest';
import { zarn } from '../../../core/registry/zarn';
import { HeroImage } from './HeroImage';

zarn.setModule('renderWidgetOverlayMenu', () => null);

const read = async (config: ConstructorParameters<typeof HeroImage>[0]) => {
  // Relies on the order in HeroImageView: the wrapper is the first element in the widget, and the
  // overlay the first in the wrapper.
  const banner = (await new HeroImage(config).getWidget()).firstElementChild as HTMLElement;
  return { banner, style: banner.style, overlay: banner.firstElementChild as HTMLElement };
};

test.each([
  [undefined, '300px'],
  ['400', '400px'],
  ['400.5px', '400.5px'],
  ['40%', '40vh'],
  ['40em', '300px'],
  ['-4', '300px'],
])('a height of %s is %s high', async (height, shown) => {
  const { style } = await read({ 'fixed-height-desktop': height });
  expect(style.getPropertyValue('--base-height')).toBe(shown);
  // The editor shows 300px whatever height is stored.
  const edited = await read({ 'fixed-height-desktop': height, isEditor: true });
  expect(edited.style.getPropertyValue('--base-height')).toBe('300px');
});

test.each([
  [undefined, '50% center', '1'],
  ['0', '0% center', '0.1'],
  ['-5', '0% center', '0.1'],
  ['150', '100% center', '1'],
])('%s as zone and as opacity stays within what can be shown', async (text, position, opacity) => {
  // One text feeds two settings with different bounds: "150" is cut to 100 as a position and to 1
  // as an opacity, while "-5" is raised to 0 and to 0.1.
  const { style, overlay } = await read({ 'mobile-zone': text, 'background-overlay-opacity': text });
  expect(style.backgroundPosition).toBe(position);
  expect(overlay.style.opacity).toBe(opacity);
});

test('a stored crop is cut out before the picture is fitted to the screen; without one the picture is whole', async () => {
  const picture = { 'background-image-url': '/media/image/upload/a".jpg' };
  // The origin "0" counts as given, because a text that isn't empty is truthy; the number 0 would
  // make getPicture skip the crop.
  const crop = { 'crop-origin-x': '0', 'crop-origin-y': '10', 'crop-width': '900', 'crop-height': '300' };
  const fitted = 'c_limit,w_1024/a%22.jpg';
  const { style } = await read({ ...picture, ...crop });
  expect(style.backgroundImage).toContain(`/upload/c_crop,x_0,y_10,w_900,h_300/${fitted}`);
  expect((await read(picture)).style.backgroundImage).toContain(`/upload/${fitted}`);
});
