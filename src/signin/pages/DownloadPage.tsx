/*
 * Offers the phone app for download, with one section for each group of links that
 * authMgr.getAppLinks returns. show() settles the platform first, because render() passes it on to
 * pick the links. A section of type 'directDownloadPage' shows the branch's own build with the
 * installation steps below it, and a section of another type shows a store badge. On phones the
 * page may lie over another one and loses its header when it doesn't.
 */
import { sanitizeURL } from '../../core/dom/sanitize';
import type { StoreLinks } from '../../core/environment/appConfig';
import type { Platform } from '../../core/environment/Platform';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { InstallationGuide } from './InstallationGuide';
import { getStoreBadge } from './storeBadges';
import './downloadPage.css';

interface WayProps {
  type: string;
  platform: Platform;
  link: string;
}

/** The branch's own build. Only an iPhone itself can install it there, so on desktops that button leads nowhere. */
function OwnBuild({ platform }: Pick<WayProps, 'platform'>) {
  const translate = useTranslate();
  // Without a recommended version the button text gets an empty string as its parameter.
  const version = authMgr.getRecommendedAppVersion(platform) ?? '';
  // For iOS on a desktop href is undefined, and React then leaves the attribute out altogether.
  const href =
    vel.mobile || platform !== 'ios' ? sanitizeURL(authMgr.getCustomDownloadLink(platform)) : undefined;
  // A phone follows the link in the same window. Elsewhere a new tab opens, and noopener keeps it
  // from reaching back to this page.
  const target = vel.mobile ? {} : { target: '_blank', rel: 'noopener' };
  return (
    <>
      <a className="button clickable" href={href} {...target}>
        {translate(`download.${platform}.button`, version)}
      </a>
      {!vel.mobile && <p className="download-hint">{translate('download.installation.hint')}</p>}
    </>
  );
}

/** The app in a store, or in the company's device management. */
function StoreLink({ type, platform, link }: WayProps) {
  const translate = useTranslate();
  // Only 'appleBusinessManager' has a description of its own; other types share the one for
  // stores, such as download.android.store.description. The title above the badge still uses the
  // exact type.
  const kind = type === 'appleBusinessManager' ? type : 'store';
  const title = translate(`download.type.${type}.${platform}`);
  return (
    <>
      <a className="store-badge clickable" href={sanitizeURL(link)} target="_blank" rel="noopener">
        <img className="store-img" src={getStoreBadge(platform)} alt={title} />
      </a>
      <p>{translate(`download.${platform}.${kind}.description`)}</p>
    </>
  );
}

function Section({ type, links }: StoreLinks) {
  const translate = useTranslate();
  // The cast checks nothing at run time. The platform goes into text keys and class names and is
  // the React key below, so it should occur once per section.
  const ways = links.map(({ platform, link }) => ({ type, link, platform: platform as Platform }));
  const isOwnBuild = type === 'directDownloadPage';
  return (
    <section className={`download-table ${type}${links.length === 1 ? ' single-platform' : ''}`}>
      {ways.map((way) => (
        <div key={way.platform} className={`download-wrapper ${way.platform}`}>
          <h1>
            {translate(
              `download.${way.platform}.headline`,
              translate('app.title'),
              translate(`download.type.${type}.${way.platform}`),
            )}
          </h1>
          {isOwnBuild ? <OwnBuild platform={way.platform} /> : <StoreLink {...way} />}
        </div>
      ))}
      {isOwnBuild && ways.map(({ platform }) => <InstallationGuide key={platform} platform={platform} />)}
    </section>
  );
}

interface DownloadData extends PageData {
  /** Shows this platform's app alone. */
  platform?: string;
}

/** The device's own platform on phones. */
const getOwnPlatform = () => (vel.mobile && /^(ios|android)$/.test(vel.os ?? '') ? vel.os : undefined);

/** Tells visitors how to get the phone app. */
class DownloadPage extends ComponentPage {
  protected override readonly titleKey = 'download.title';
  private platform?: Platform;

  override show(data?: DownloadData | null): Promise<void> {
    // A platform that the caller names wins over the device's own, and 'iOS' becomes 'ios' to fit
    // the text keys. An empty name counts as none because of ||. On a desktop without a name the
    // result is undefined. It is set before super.show() and anew on each call, so no earlier
    // choice lingers.
    this.platform = (data?.platform?.toLowerCase() || getOwnPlatform()) as Platform | undefined;
    return super.show(data);
  }

  override render() {
    // The section's type is the key, so two sections must not share one.
    return authMgr.getAppLinks(this.platform).map((section) => <Section key={section.type} {...section} />);
  }

  protected override getIsOverlay({ forceOverlay }: PageData): boolean {
    return vel.mobile && Boolean(forceOverlay);
  }

  /** A phone that opened the page from a link has no way back to show. */
  protected override getHeader(usual: HeaderOptions): HeaderOptions | null {
    return vel.mobile && !this.isOverlay ? null : usual;
  }
}

export const downloadPage = new DownloadPage('download');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.download': DownloadPage;
  }
}
zarn.deploy('corvane.ui.download', () => downloadPage);
