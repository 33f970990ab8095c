import { appEnvironment } from '../core/environment/appEnvironment';
import { authMgr } from '../core/session/authMgr';
import { useTranslate } from '../core/slots/i18nSlot';
import { Entry } from './Entry';

/** Where the phone apps can be had or, within one of them, rated and updated. */
export function AppLinks() {
  const translate = useTranslate();
  const { isNative } = appEnvironment;
  const isHidden = appEnvironment.getWhitelabelOption(
    isNative ? 'disableNativeRateLinks' : 'disableNativeGetLinks',
  );
  return authMgr.getAppLinks().map(({ type, links }) => {
    const isUpdate = isNative && type === 'directDownloadPage' && authMgr.isUpdateAvailable();
    if (isHidden && !isUpdate) return null;
    const verb = isUpdate ? 'update' : isNative ? 'rate' : 'download';
    // The page for downloads is part of the web client only.
    return links.map(({ platform, link }) => (
      <Entry
        key={`${type} ${platform}`}
        href={isNative && link.startsWith('/download/') ? authMgr.getWebURL() + link : link}
        className={`default-link-handling platform-${platform}`}
        data-platform={platform}
        isMarked={isUpdate}
      >
        {translate(`about.apps.${type}.${verb}.${platform}`)}
      </Entry>
    ));
  });
}
