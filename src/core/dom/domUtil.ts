/** A listener, with the element it was delegated for (or the listened element itself). */
type Listener<E extends Event> = (event: E, element: HTMLElement) => unknown;

type Registration = { type: string; run: EventListener; capture: boolean };

const registrations = new WeakMap<EventTarget, Map<unknown, Registration[]>>();

/** Events that reach an ancestor only on their way down. */
const notBubbling = new Set(['focus', 'blur', 'load', 'error', 'scroll', 'mouseenter', 'mouseleave']);

function parse(markup: string): DocumentFragment {
  const template = document.createElement('template');
  template.innerHTML = markup;
  template.content.normalize();
  return template.content;
}

/** Creates, wires and moves the elements of pages that are built by hand. */
export const domUtil = {
  /** Name of the style property, and of the event, of transitions. */
  transition: 'transition',
  transitionEnd: 'transitionend',
  supportsAjaxUpload: true,

  /** A new element with space-separated classes, markup and attributes, appended to the parent. Texts go into `element`. */
  createEl<Tag extends keyof HTMLElementTagNameMap>(
    tag: Tag,
    classes?: string | null,
    markup?: string | null,
    attributes?: Record<string, string | number | null | undefined> | null,
    parent?: Node | null,
  ): HTMLElementTagNameMap[Tag] {
    const element = document.createElement(tag);
    if (classes) element.className = classes;
    if (markup) element.innerHTML = markup;
    for (const [name, value] of Object.entries(attributes ?? {})) {
      if (value !== null && value !== undefined) element.setAttribute(name, String(value));
    }
    parent?.appendChild(element);
    return element;
  },

  /** Listens to space-separated events; with a selector only to those inside a matching descendant. */
  on<E extends Event = Event>(
    target: EventTarget,
    events: string,
    selector: string | null,
    listener: Listener<E>,
  ): void {
    const run = (event: Event) => {
      if (!selector) return listener(event as E, target as HTMLElement);
      const match = (event.target as Partial<Element> | null)?.closest?.(selector);
      const isInside =
        match && match !== target && (!('contains' in target) || (target as Node).contains(match));
      if (isInside) listener(event as E, match as HTMLElement);
    };
    const byListener = registrations.get(target) ?? new Map<unknown, Registration[]>();
    registrations.set(target, byListener);
    for (const type of events.split(' ').filter(Boolean)) {
      const capture = selector !== null && notBubbling.has(type);
      target.addEventListener(type, run, capture);
      byListener.set(listener, [...(byListener.get(listener) ?? []), { type, run, capture }]);
    }
  },

  /** Removes what `on` added to the element with that listener. */
  off<E extends Event = Event>(target: EventTarget, listener: Listener<E>): void {
    const byListener = registrations.get(target);
    for (const { type, run, capture } of byListener?.get(listener) ?? []) {
      target.removeEventListener(type, run, capture);
    }
    byListener?.delete(listener);
  },

  /** The element itself or its nearest ancestor that matches. */
  closest<T extends Element = HTMLElement>(element: Element | null | undefined, selector: string): T | null {
    return element?.closest<T>(selector) ?? null;
  },

  is(element: Element, selector: string): boolean {
    return element.matches(selector);
  },

  /** Whether the element lies inside the container, or is the container when that counts. */
  contains(container: Node, element: Node | null, inclusive = false): boolean {
    return container.contains(element) && (inclusive || container !== element);
  },

  querySelectorAll<T extends Element = HTMLElement>(root: ParentNode, selector: string): T[] {
    return [...root.querySelectorAll<T>(selector)];
  },

  append(child: Node, parent: Node): void {
    parent.appendChild(child);
  },

  prepend(child: Node, parent: Node): void {
    parent.insertBefore(child, parent.firstChild);
  },

  insertBefore(element: Node, reference: ChildNode): void {
    reference.before(element);
  },

  insertAfter(element: Node, reference: ChildNode): void {
    reference.after(element);
  },

  /** Puts the new node in the old element's place; the same element twice puts it back, scrolled to its top. */
  replaceEl(old: ChildNode, node: Node): void {
    const place = document.createComment('');
    old.replaceWith(place);
    place.replaceWith(node);
  },

  removeEl(element: ChildNode | null | undefined): void {
    element?.remove();
  },

  emptyNode(element: ParentNode): void {
    element.replaceChildren();
  },

  /** Leaves the children of the element in its place. */
  unwrap(element: Element): void {
    element.replaceWith(...element.childNodes);
  },

  /** Appends plain text after the element's children. */
  text(text: string, element: Node): void {
    element.appendChild(document.createTextNode(text));
  },

  /** Whether both texts describe the same markup, whatever the order of attributes. */
  isHTMLEqual(a: string, b: string): boolean {
    return parse(a).isEqualNode(parse(b));
  },

  dataset(element: HTMLElement): DOMStringMap {
    return element.dataset;
  },
};
