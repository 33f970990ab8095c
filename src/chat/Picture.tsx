/** A picture that the toolkit builds, inside a component. It stays as long as it is the same one. */
export function Picture({ element }: { element: HTMLElement }) {
  // biome-ignore lint/security/noDangerouslySetInnerHtml: an element's own markup.
  return <span className="built-picture" dangerouslySetInnerHTML={{ __html: element.outerHTML }} />;
}
