import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { PerformanceTracker } from '../../core/tracking/PerformanceTracker';
import { PullToRefreshIndicator } from '../pullToRefresh/PullToRefreshIndicator';
import { FeedTypeSwitch } from './FeedTypeSwitch';
import { handleContentLinkClick } from './handleContentLinkClick';
import { PublicLoginHint } from './PublicLoginHint';

export interface PageContentProps {
  /** The plugin whose content is measured. */
  pluginId?: string;
  /** Reports how long the content takes to appear. */
  trackRenderTime?: boolean;
  /** False leaves the scrolling to something inside. */
  scrolling?: boolean;
  /** Receives the element that scrolls. */
  setScrollerRef?: (element: HTMLElement | null) => void;
  /** Loads the content again when the user pulls it down. */
  onPullToRefresh?: () => Promise<unknown>;
  showFeedTypeSwitch?: boolean;
  children?: ReactNode;
}

/** Reports how long the content took to appear, first and whenever it becomes that of another plugin. */
function useRenderTime(isTracked?: boolean, pluginId?: string): void {
  const render = useMemo(
    () => (isTracked ? { mark: PerformanceTracker.start('render_page_content'), pluginId } : undefined),
    [isTracked, pluginId],
  );
  useEffect(() => {
    if (render) PerformanceTracker.finishPaint(render.mark, { pluginId: render.pluginId });
  }, [render]);
}

/** The body of a component page: it scrolls, can be pulled to load again, and opens the links inside it. */
export function PageContent(props: PageContentProps) {
  const { scrolling = true, setScrollerRef, onPullToRefresh, showFeedTypeSwitch, children } = props;
  useRenderTime(props.trackRenderTime, props.pluginId);
  const [frame, setFrame] = useState<HTMLElement | null>(null);
  const keepFrame = useCallback(
    (element: HTMLElement | null) => {
      setFrame(element);
      setScrollerRef?.(element);
    },
    [setScrollerRef],
  );
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the links inside are clicked.
    <div
      ref={keepFrame}
      className={scrolling ? 'page-content scrolling' : 'page-content'}
      onClick={handleContentLinkClick}
    >
      <div className="scroller">
        {onPullToRefresh && <PullToRefreshIndicator onLoad={onPullToRefresh} parent={frame} />}
        {showFeedTypeSwitch && <FeedTypeSwitch />}
        <PublicLoginHint />
        {children}
      </div>
    </div>
  );
}
