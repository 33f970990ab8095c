import { Element } from './Element';

/** Something that the toolkit builds by hand, as wide as the text of a post. */
export function Built({ make }: { make: (box: HTMLElement) => unknown }) {
  return <Element make={make} style={{ width: '100%', maxWidth: 640 }} />;
}
