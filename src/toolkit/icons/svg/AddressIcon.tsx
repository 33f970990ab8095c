import type { SvgIconProps } from './svgIcon';

/** A picture from an address, at most 80 pixels wide. */
export function AddressIcon({ href, height }: SvgIconProps) {
  return <img src={href} height={height} alt="" style={{ maxWidth: 80 }} />;
}
