interface Screen {
  isMobile: boolean;
  isCompact: boolean;
  isAndroid: boolean;
}

/** The boxes in pixels into which the logo in page headers fits. */
export const headerLogoSizes = {
  phone: { width: 90, height: 36 },
  wide: { width: 108, height: 36 },
  androidWide: { width: 132, height: 44 },
  desktop: { width: 120, height: 40 },
};

/** The box of the logo on this device. */
export function getHeaderLogoSize({ isMobile, isCompact, isAndroid }: Screen) {
  if (!isMobile) return headerLogoSizes.desktop;
  if (isCompact) return headerLogoSizes.phone;
  return isAndroid ? headerLogoSizes.androidWide : headerLogoSizes.wide;
}
