interface ShownOn {
  webVisibility: boolean;
  mobileVisibility: boolean;
}

/** The stored text for the devices on which a widget shows. */
export function toDeviceVisibility({ webVisibility, mobileVisibility }: ShownOn): string {
  if (webVisibility) return mobileVisibility ? '' : 'desktop';
  return mobileVisibility ? 'mobile' : 'none';
}

/** The devices that a stored text names; a text that says nothing of them means all. */
export function fromDeviceVisibility(code: string | null | undefined): ShownOn {
  return {
    webVisibility: code !== 'mobile' && code !== 'none',
    mobileVisibility: code !== 'desktop' && code !== 'none',
  };
}
