interface Screen {
  isMobile: boolean;
  isCompact: boolean;
  isAndroid: boolean;
}

/** The box in pixels into which the logo in the page header fits on this device. */
export function getHeaderLogoSize({ isMobile, isCompact, isAndroid }: Screen) {
  if (!isMobile) return { width: 120, height: 40 };
  if (isCompact) return { width: 90, height: 36 };
  return isAndroid ? { width: 132, height: 44 } : { width: 108, height: 36 };
}
