import { type ReactNode, useMemo } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { vel } from '../../core/root/vel';
import { PageContext, type PageContextValue } from '../../toolkit/pages/PageContext';

interface RoutedPageContextProps {
  page: PageContextValue;
  children: ReactNode;
}

/** Tells the views what page they are on; on phones they can move on inside it. */
export function RoutedPageContext({ page, children }: RoutedPageContextProps) {
  const navigate = useNavigate();
  const { search } = useLocation();
  const value = useMemo(
    () => ({
      ...page,
      locationSearch: page.locationSearch ?? search,
      pushHistoryEntry: vel.mobile ? (address: string) => void navigate(address) : undefined,
    }),
    [page, search, navigate],
  );
  return <PageContext value={value}>{children}</PageContext>;
}
