/*
 * Lists the packages that useDependencies supplies, each as an entry that can unfold its licence.
 * The page itself only chooses between loading, an empty list and a filled one.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { PageContent } from '../../toolkit/frame/PageContent';
import { Loader } from '../../toolkit/loader/Loader';
import { RoutedHeader } from '../routed/RoutedHeader';
import { usePageClasses } from '../routed/usePageClasses';
import { DependencyItem } from './DependencyItem';
import { useDependencies } from './useDependencies';
import '../../toolkit/styles/settingsGroup.css';
import './dependencies.css';

/** Names the open-source packages that the app is made of, with their licences. */
export function DependenciesPage() {
  const translate = useTranslate();
  // A missing value and an empty list mean different things: undefined shows the loader, while []
  // is truthy and shows the introduction with the text for missing entries. Names serve as keys
  // below, so they have to be unique.
  const dependencies = useDependencies();
  usePageClasses('settings');
  return (
    <>
      <RoutedHeader title={translate('about.dependencies')} />
      <PageContent pluginId="about-dependencies">
        {!dependencies && <Loader />}
        {dependencies && <p className="preamble">{translate('about.dependencies.info')}</p>}
        {dependencies?.length === 0 && <p>{translate('about.dependencies.missing')}</p>}
        {dependencies && dependencies.length > 0 && (
          <ul className="settings-group dependencies">
            {dependencies.map(({ name, licenseText }) => (
              <DependencyItem key={name} name={name} licenseText={licenseText} />
            ))}
          </ul>
        )}
      </PageContent>
    </>
  );
}
