/**
 * The parts of a widget that these attributes name. People can put a further widget into one of them, whose parts are
 * not its own.
 */
export function findOwnParts(widget: Element, names: string[]): (Element | undefined)[] {
  const parts = [...widget.querySelectorAll(names.map((name) => `[${name}]`).join())];
  const own = parts.filter((part) => !parts.some((outer) => outer !== part && outer.contains(part)));
  return names.map((name) => own.find((part) => part.hasAttribute(name)));
}
