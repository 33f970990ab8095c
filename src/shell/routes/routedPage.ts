import type { PageRule } from './rule';

/** The page that shows the newer content pages, each under an address of its own inside it. */
export const routedPage: Pick<PageRule, 'page' | 'makeWith' | 'address'> = {
  page: 'RoutedPage',
  makeWith: (data) => [data.url, data],
  address: (data) => String(data.url),
};
