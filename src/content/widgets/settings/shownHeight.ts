import { vel } from '../../../core/root/vel';
import type { WidgetConfig } from '../WidgetConfig';

type PluginConfig = WidgetConfig<'height' | 'height-mobile'>;
type BannerConfig = WidgetConfig<'fixed-height-mobile' | 'fixed-height-desktop'>;

const readPixels = (text = ''): number | undefined => Number.parseInt(text, 10) || undefined;

/** How many pixels high a plugin is, on desktops and on phones. */
export function getPluginHeights(config: PluginConfig): { height: number; heightMobile: number } {
  const height = readPixels(config.height) ?? 400;
  return { height, heightMobile: readPixels(config['height-mobile']) ?? height };
}

export function getPluginHeight(config: PluginConfig): number {
  const { height, heightMobile } = getPluginHeights(config);
  return vel.mobile ? heightMobile : height;
}

/** The height that is chosen for a banner here; without one it grows with its width. */
export const getFixedBannerHeight = (config: BannerConfig): string | undefined =>
  config[vel.mobile && vel.compact ? 'fixed-height-mobile' : 'fixed-height-desktop'];

/** The least height of a banner: pixels ("400"), or percent of the screen's height ("40%"). */
export function toBannerHeight(text = ''): string {
  const [, number, unit] = /^(\d+(?:\.\d+)?)(px|%)?$/.exec(text) ?? [];
  if (!number) return '300px';
  return number + (unit === '%' ? 'vh' : 'px');
}
