import { useTranslate } from '../../core/slots/i18nSlot';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { PageContent } from '../../toolkit/frame/PageContent';
import { RoutedHeader } from './RoutedHeader';
import { usePageClasses } from './usePageClasses';

interface NotFoundViewProps {
  pluginId?: string;
  /** Tries to load the content again. */
  reload?: () => void;
}

/** Stands where there is no content for the address. */
export function NotFoundView({ pluginId = '404', reload }: NotFoundViewProps) {
  const translate = useTranslate();
  usePageClasses('notFound');
  return (
    <>
      <RoutedHeader title={translate('notfound.title')} />
      <PageContent pluginId={pluginId}>
        <ErrorBlankSlate errorMessage={translate('notfound.content')} onReloadClick={reload} />
      </PageContent>
    </>
  );
}
