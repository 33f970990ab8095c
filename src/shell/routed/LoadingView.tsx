import { Loader } from '../../toolkit/loader/Loader';
import { ViewFrame } from './ViewFrame';

/** Stands where a view's content will be. */
export function LoadingView({ pluginId }: { pluginId?: string }) {
  return (
    <ViewFrame pluginId={pluginId}>
      <Loader />
    </ViewFrame>
  );
}
