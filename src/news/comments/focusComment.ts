/** Moves the focus to a comment on the page, so that screen readers say whose it is. */
export function focusComment(id: string): void {
  document.querySelector<HTMLElement>(`.comment[data-comment-id="${CSS.escape(id)}"]`)?.focus();
}
