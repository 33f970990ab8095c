import { type ReactNode, useMemo } from 'react';
import { useNavigate } from 'react-router';
import { vel } from '../../core/root/vel';
import { PageContext, type PageContextValue } from '../../toolkit/pages/PageContext';

interface RoutedPageContextProps {
  page: PageContextValue;
  children: ReactNode;
}

/** Tells the views what page they are on; on phones they can move on inside it. */
export function RoutedPageContext({ page, children }: RoutedPageContextProps) {
  const navigate = useNavigate();
  const value = useMemo(
    () => (vel.mobile ? { ...page, pushHistoryEntry: (address: string) => void navigate(address) } : page),
    [page, navigate],
  );
  return <PageContext value={value}>{children}</PageContext>;
}
