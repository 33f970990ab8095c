/*
 * Browsers translate a page by putting elements of their own in the place of its texts. React still holds these texts. It
 * would fail when it takes one away or puts something before it, and that part of the page would vanish.
 */
const { insertBefore, removeChild } = Node.prototype;

const isReplaced = (text: Node | null, parent: Node) => text instanceof Text && text.parentNode !== parent;

Node.prototype.insertBefore = function <Added extends Node>(this: Node, added: Added, next: Node | null) {
  return insertBefore.call(this, added, isReplaced(next, this) ? null : next) as Added;
};

Node.prototype.removeChild = function <Child extends Node>(this: Node, child: Child) {
  return isReplaced(child, this) ? child : (removeChild.call(this, child) as Child);
};

export {};
