const dialogMarkers = ['alert-dialog', 'confirm-dialog', 'select-dialog'];
const photoMarker = 'photo-view';
const isMarker = (segment: string) => segment === photoMarker || dialogMarkers.includes(segment);

/** The address without its anchor, and the anchor with its "#", empty when there is none. */
export function splitAnchorLink(address: string): { link: string; hash: string } {
  const anchor = address.indexOf('#');
  if (anchor < 0) return { link: address, hash: '' };
  return { link: address.slice(0, anchor), hash: address.slice(anchor) };
}

/** The path without slashes around it. */
export function trimSlashes(path: string): string {
  return path.replace(/^\/+|\/+$/g, '');
}

/** Whether the path leads to a file of the backend, which may stand on the client's own site but is no page of it. */
export function isBackendFile(path: string): boolean {
  return /^\/(?:api|media|upload)\//i.test(path);
}

/** An address within this site, whatever slashes a link begins with. */
export function toSitePath(link: string): string {
  return `/${link.replace(/^[\\/]+/, '')}`;
}

/** The in-app path of a document path: without slashes around it and without the prefix of a privileged area. */
export function toAppPath(path: string): string {
  return trimSlashes(path).replace(/^(admin|control)(\/|$)/, '');
}

/** Whether the path says that a dialog is open over the page. */
export function hasDialogMarker(path: string): boolean {
  return path.split('/').some((segment) => dialogMarkers.includes(segment));
}

/** Whether the path says that the image viewer is open over the page. */
export function hasPhotoMarker(path: string): boolean {
  return path.split('/').includes(photoMarker);
}

/** The path of the page alone, without the markers of what lies over it. */
export function withoutMarkers(path: string): string {
  return path
    .split('/')
    .filter((segment) => !isMarker(segment))
    .join('/');
}

/** A text as one segment of a path, which is never taken for a marker or for a step upwards. */
export function toSegment(text: string): string {
  if (/^\.\.?$/.test(text)) return `${text}%20`;
  const segment = encodeURIComponent(text);
  return isMarker(segment) ? segment.replace('-', '%2D') : segment;
}
