/** The entries of all pages in their order; nothing without pages. */
export function flattenPageData<Entry>(pages?: readonly { data?: Entry[] }[]): Entry[] | undefined {
  return pages?.flatMap(({ data = [] }) => data);
}
