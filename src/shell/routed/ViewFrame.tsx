import type { ReactNode } from 'react';
import { PageContent } from '../../toolkit/frame/PageContent';
import { RoutedHeader } from './RoutedHeader';

interface ViewFrameProps {
  title?: string;
  pluginId?: string;
  children: ReactNode;
}

/** Header and body of a view that has nothing to show yet, so that its reader can go back in the meantime. */
export function ViewFrame({ title, pluginId, children }: ViewFrameProps) {
  return (
    <>
      <RoutedHeader title={title} />
      <PageContent pluginId={pluginId}>{children}</PageContent>
    </>
  );
}
