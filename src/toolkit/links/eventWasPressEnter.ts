/**
 * Whether the event is the press of a key that opens nothing: any but Enter. Handlers of clicks and keys return at once
 * when it is. The name says the opposite, but all callers know it so.
 */
export function eventWasPressEnter(
  event: Pick<Event, 'type'> & { which?: number; keyCode?: number },
): boolean {
  return event.type.startsWith('key') && event.which !== 13 && event.keyCode !== 13;
}
