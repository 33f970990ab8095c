/*
 * Mirrors the ids found in a page's data as attributes on the document root. Overlays clear them
 * when they begin to close and write those of the new top page afterwards.
 */
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';

/**
 * Clearing goes by this list alone: an attribute that is written but not listed here would outlast
 * its page.
 */
const attributes = [
  'data-current-page-type',
  'data-menu-id',
  'data-space-id',
  'data-installation-id',
  'data-plugin-id',
  'data-post-id',
] as const;
type Identifiers = Partial<Record<(typeof attributes)[number], string>>;

export function removePageIdentifiers(nav: NavigationState): void {
  for (const name of attributes) nav.docRootEl.removeAttribute(name);
}

/** Writes on the document root what the page shows, for styles and other components. */
export function writePageIdentifiers(nav: NavigationState, page: PageObject): void {
  // For the current page itself, attributes for which it has no value keep what they had.
  if (page !== nav.page) removePageIdentifiers(nav);
  for (const [name, value] of Object.entries(getIdentifiers(page))) {
    if (value) nav.docRootEl.setAttribute(name, value);
  }
}

/** Later records are the more precise ones and win. */
function getIdentifiers({ id, channelData, installationData, menuItemData, post }: PageObject): Identifiers {
  // A record without its ids adds nothing. If menuItemData names space "a" and post.channel names
  // space "b", data-space-id is "b", while data-menu-id still comes from the menu item.
  return {
    'data-current-page-type': id,
    ...(channelData?.spaceID && { 'data-menu-id': channelData.id, 'data-space-id': channelData.spaceID }),
    ...(installationData?.spaceID &&
      installationData.id && {
        'data-installation-id': installationData.id,
        'data-space-id': installationData.spaceID,
        'data-plugin-id': installationData.pluginID,
      }),
    ...(menuItemData?.spaceID &&
      menuItemData.id && { 'data-menu-id': menuItemData.id, 'data-space-id': menuItemData.spaceID }),
    ...(post?.channel?.spaceID &&
      post.channel.id && {
        'data-installation-id': post.channel.id,
        'data-post-id': post.id,
        'data-space-id': post.channel.spaceID,
      }),
  };
}
