import { PageContent } from '../../toolkit/frame/PageContent';
import { Loader } from '../../toolkit/loader/Loader';

/** Stands where a view's content will be. */
export function LoadingView({ pluginId }: { pluginId?: string }) {
  return (
    <PageContent pluginId={pluginId}>
      <Loader />
    </PageContent>
  );
}
