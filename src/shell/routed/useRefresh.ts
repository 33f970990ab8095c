import { useContext, useLayoutEffect } from 'react';
import { PageContext } from '../../toolkit/pages/PageContext';

/** Lets the page load its view again in this way for as long as the view is shown. */
export function useRefresh(refresh: () => unknown): void {
  const { refreshRef } = useContext(PageContext);
  useLayoutEffect(() => {
    refreshRef.current = refresh;
    return () => {
      refreshRef.current = null;
    };
  }, [refreshRef, refresh]);
}
