/*
 * Puts the app's version and a link to its dependencies on one settings page. It keeps no state of
 * its own: the count of taps that reveals more lives in AppVersionItem, so it starts again at zero
 * when the page is left and opened anew.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { InternalLink } from '../../toolkit/frame/InternalLink';
import { PageContent } from '../../toolkit/frame/PageContent';
import { RoutedHeader } from '../routed/RoutedHeader';
import { usePageClasses } from '../routed/usePageClasses';
import { AppVersionItem } from './AppVersionItem';
import '../../toolkit/styles/settingsGroup.css';

/** Tells which version of the app this is, and what it is made of. */
export function AboutAppPage() {
  const translate = useTranslate();
  usePageClasses('settings');
  return (
    <>
      <RoutedHeader title={translate('about.appinfo')} />
      <PageContent pluginId="about-appinfo">
        <div className="ma-list settings-group">
          <h2>{translate('about.appinfo')}</h2>
          <AppVersionItem />
          <InternalLink className="item with-arrow clickable" href="/about/dependencies">
            {translate('about.dependencies')}
          </InternalLink>
        </div>
      </PageContent>
    </>
  );
}
