import { useTranslate } from '../../core/slots/i18nSlot';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { usePageClasses } from './usePageClasses';
import { ViewFrame } from './ViewFrame';

interface NotFoundViewProps {
  pluginId?: string;
  /** Says more than that it couldn't be loaded. */
  message?: string;
  /** Tries to load the content again. */
  reload?: () => void;
}

/** Stands where there is no content for the address. */
export function NotFoundView({ pluginId = '404', message, reload }: NotFoundViewProps) {
  const translate = useTranslate();
  usePageClasses('notFound');
  return (
    <ViewFrame title={translate('notfound.title')} pluginId={pluginId}>
      <ErrorBlankSlate errorMessage={message ?? translate('notfound.content')} onReloadClick={reload} />
    </ViewFrame>
  );
}
