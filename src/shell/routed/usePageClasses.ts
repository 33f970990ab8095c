import { useContext, useLayoutEffect } from 'react';
import { PageContext } from '../../toolkit/pages/PageContext';

/** Gives the page these classes, in place of those of an earlier view. */
export function usePageClasses(...names: (string | false | undefined)[]): void {
  const { setClassName } = useContext(PageContext);
  const classes = names.filter(Boolean).join(' ');
  useLayoutEffect(() => setClassName(classes.split(' ')), [setClassName, classes]);
}
