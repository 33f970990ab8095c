import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { FeedCardFrame } from '../post/FeedCardFrame';

/** Stands where a feed could not be loaded. */
export function FeedError({ onReload }: { onReload: () => void }) {
  return (
    <FeedCardFrame>
      <ErrorBlankSlate onReloadClick={onReload} />
    </FeedCardFrame>
  );
}
