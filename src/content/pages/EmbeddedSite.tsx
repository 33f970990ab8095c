import { useEffect, useRef, useState } from 'react';
import { PageContent } from '../../toolkit/frame/PageContent';
import { Loader } from '../../toolkit/loader/Loader';
import './embeddedSite.css';

/** Another site in a frame that fills the page. Each new frame takes the place of the one before. */
export function EmbeddedSite({ frame }: { frame: HTMLIFrameElement }) {
  const [loaded, setLoaded] = useState<HTMLIFrameElement>();
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const onLoad = () => setLoaded(frame);
    frame.addEventListener('load', onLoad);
    place.current?.replaceChildren(frame);
    return () => frame.removeEventListener('load', onLoad);
  }, [frame]);
  return (
    <PageContent scrolling={false}>
      {loaded !== frame && <Loader />}
      <div ref={place} className="embedded-site" />
    </PageContent>
  );
}
