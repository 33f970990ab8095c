import { useCallback, useState } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import { PageContent } from '../../toolkit/frame/PageContent';
import { Loader } from '../../toolkit/loader/Loader';
import { pluginUtil } from '../plugins/pluginUtil';
import './embeddedSite.css';

interface EmbeddedSiteProps {
  title: string;
  address?: string;
}

/** Another site in a frame that fills the page. */
export function EmbeddedSite({ title, address }: EmbeddedSiteProps) {
  const [isLoaded, setLoaded] = useState(false);
  const placeFrame = useCallback(
    (place: HTMLElement | null) => {
      if (!place) return;
      const frame = document.createElement('iframe');
      // What a frame may do is settled when it begins to load.
      pluginUtil.setSandboxParams(pluginUtil.getSandboxParams('embed'), frame);
      frame.title = title;
      frame.src = sanitizeURL(address) || 'about:blank';
      frame.addEventListener('load', () => setLoaded(true));
      place.replaceChildren(frame);
    },
    [title, address],
  );
  return (
    <PageContent scrolling={false}>
      {!isLoaded && <Loader />}
      <div ref={placeFrame} className="embedded-site" />
    </PageContent>
  );
}
