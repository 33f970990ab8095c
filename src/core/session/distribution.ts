import type { StoreLinks } from '../environment/appConfig';
import { appEnvironment } from '../environment/appEnvironment';
import type { Platform } from '../environment/Platform';
import { getBranch, getBranchConfig } from './branch';

const ownKinds = ['directDownloadPage', 'appleBusinessManager'];

/** Where the phone apps can be had, by kind of distribution; for one platform if it is given. */
export function getAppLinks(platform?: Platform): StoreLinks[] {
  return appEnvironment.distConfig.storeLinks
    .map(({ type, links }) => ({
      type,
      links: links.filter((link) => !platform || link.platform === platform),
    }))
    .filter(({ links }) => links.length > 0);
}

/** The app's address in the platform's store. */
export function getStoreLink(platform: Platform = appEnvironment.platform): string | undefined {
  const config = getBranchConfig(true)?.whitelabelConfig;
  const ownLink = { ios: config?.iosStoreLink, android: config?.androidStoreLink, web: undefined }[platform];
  return ownLink || getAppLinks(platform).find(({ type }) => !ownKinds.includes(type))?.links[0].link;
}

/** Where the branch offers its own build; "{platform}" in the configured address stands for the platform. */
export function getCustomDownloadLink(platform: Platform = appEnvironment.platform): string | undefined {
  const link = getBranchConfig(true)?.whitelabelConfig?.customDistributionLink;
  return link?.replaceAll('{platform}', platform) || undefined;
}

/** An address of the backend that leads on to another one, for links that the phone doesn't open itself. */
export function getRedirectURL(address: string): string {
  return `${appEnvironment.system.baseURL}/redirect?url=${encodeURIComponent(address)}`;
}

/** Whether people get the app through their company's device management. */
export function hasABMDistributionEnabled(): boolean {
  return getAppLinks().some(({ type }) => type === 'appleBusinessManager');
}

/** Where the backend hands out a licence for that app. */
export function getABMRedemptionLink(): string {
  const slug = encodeURIComponent(getBranch(true)?.slug ?? appEnvironment.branchSlug);
  return `${appEnvironment.system.baseURL}/api/abm/redeem?deployedSlug=${slug}`;
}
