import type { UnreadMarker } from '../../src/core/records/unreadMarker';

/** Says how much is new in something; without a link it is read only piece by piece. */
export function showMarker(id: string, number: number, canBeDeleted = true): UnreadMarker | undefined {
  if (!number) return undefined;
  return {
    ref: `unread ${id}`,
    number,
    label: String(number),
    present: true,
    links: canBeDeleted ? { delete: { href: `/api/unread-markers/${id}`, method: 'DELETE' } } : {},
  };
}
