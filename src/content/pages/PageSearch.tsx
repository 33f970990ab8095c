import { type FunctionComponent, type RefObject, useMemo } from 'react';
import { createPortal } from 'react-dom';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { OnDemand } from '../../shell/routed/OnDemand';
import { usePageSearchTerm } from '../../shell/routed/usePageSearchTerm';

interface OnPageSearchOverlayProps {
  searchTerm: string;
  /** The element whose text is searched. */
  pageRootRef: RefObject<HTMLElement | null>;
}

interface PageSearchProps {
  root: HTMLElement | null;
  /** Another number begins the search anew, for the marks have gone with the text before. */
  textVersion: number;
}

/** Finds on the page what the reader searched for before coming here. */
export function PageSearch({ root, textVersion }: PageSearchProps) {
  const searchTerm = usePageSearchTerm(root);
  const pageRootRef = useMemo(() => ({ current: root }), [root]);
  if (!searchTerm) return null;
  const overlay = (
    <OnDemand key={textVersion} name="OnPageSearchOverlay" props={{ searchTerm, pageRootRef }} />
  );
  return vel.mobile ? overlay : createPortal(overlay, navigationMgr.pageContainer);
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    OnPageSearchOverlay: FunctionComponent<OnPageSearchOverlayProps>;
  }
}
