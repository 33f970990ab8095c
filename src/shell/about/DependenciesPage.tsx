import styled from 'styled-components';
import { useTranslate } from '../../core/slots/i18nSlot';
import { PageContent } from '../../toolkit/frame/PageContent';
import { Loader } from '../../toolkit/loader/Loader';
import { RoutedHeader } from '../routed/RoutedHeader';
import { usePageClasses } from '../routed/usePageClasses';
import { DependencyItem } from './DependencyItem';
import { useDependencies } from './useDependencies';
import '../../toolkit/styles/settingsGroup.css';

const StyledPreamble = styled.p`
  margin: 0 0 var(--space-4);
  color: var(--ink-soft);
`;

const List = styled.ul`
  padding: 0;
  list-style: none;
`;

/** Names the open-source packages that the app is made of, with their licences. */
export function DependenciesPage() {
  const translate = useTranslate();
  const dependencies = useDependencies();
  usePageClasses('settings');
  return (
    <>
      <RoutedHeader title={translate('about.dependencies')} />
      <PageContent pluginId="about-dependencies">
        {!dependencies && <Loader />}
        {dependencies && <StyledPreamble>{translate('about.dependencies.info')}</StyledPreamble>}
        {dependencies?.length === 0 && <p>{translate('about.dependencies.missing')}</p>}
        {dependencies && dependencies.length > 0 && (
          <List className="settings-group">
            {dependencies.map(({ name, licenseText }) => (
              <DependencyItem key={name} name={name} licenseText={licenseText} />
            ))}
          </List>
        )}
      </PageContent>
    </>
  );
}
