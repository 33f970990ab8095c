import { useTranslate } from '../../core/slots/i18nSlot';
import { Button } from '../../toolkit/buttons/Button';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { PageContent } from '../../toolkit/frame/PageContent';
import { Loader } from '../../toolkit/loader/Loader';

interface StaticPageStandInProps {
  title: string;
  /** Opens the page where it can be shown: in a tab of the phone app. */
  openTab?: () => void;
  hasFailed: boolean;
  reload: () => void;
}

/** Stands where a page's content is still to come, can't be had, or is shown elsewhere. */
export function StaticPageStandIn({ title, openTab, hasFailed, reload }: StaticPageStandInProps) {
  const translate = useTranslate();
  return (
    <PageContent pluginId="page">
      {openTab ? (
        <div className="blank-slate incompatible-iframe-hint">
          <Button text={translate('plugin.incompatible.hint', title)} onClick={openTab} />
        </div>
      ) : hasFailed ? (
        <ErrorBlankSlate errorMessage={translate('page.error')} onReloadClick={reload} />
      ) : (
        <Loader asRelative />
      )}
    </PageContent>
  );
}
