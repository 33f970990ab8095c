/*
 * Checks how the constructor of `CropView` derives the frame and the area around it from the
 * window's size, `vel.compact` and the given sizes.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { vel } from '../../../core/root/vel';
import { CropView } from './CropView';

afterEach(() => vi.unstubAllGlobals());
// Only its sizes matter here.
vi.spyOn(CropView.prototype, 'show').mockResolvedValue();

test.each([
  ['a phone', 375, 667, true, {}, [300, 300], { width: 375, height: 667, max: 667, isMax: false }],
  ['a desktop', 1280, 800, false, {}, [640, 640], { width: 1280, height: 1280, max: 1280, isMax: true }],
  ['a given width', 1280, 800, false, { width: 500 }, [500, 640], { isMax: true }],
])('the frame fits %s', (_, innerWidth, innerHeight, compact, viewport, frame, boundary) => {
  // The constructor reads these values, so they must be set before it runs. For the desktop, 800 *
  // 0.8 gives the side of 640.
  vi.stubGlobal('innerWidth', innerWidth);
  vi.stubGlobal('innerHeight', innerHeight);
  vel.compact = compact;
  const { options } = new CropView({ src: '/photo.jpg', viewport });
  expect(Object.values(options.viewport)).toEqual(frame);
  expect(options.boundary).toMatchObject(boundary);
});
