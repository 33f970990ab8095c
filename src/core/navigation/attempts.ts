import type { Attempt, NavigationState } from './NavigationState';

/** Begins a navigation, which supersedes the one before. */
export function beginAttempt(nav: NavigationState, change?: Attempt['change']): Attempt {
  nav.attempt = { change };
  return nav.attempt;
}

/** Ends a navigation whose page is shown or that the user took back. */
export function endAttempt(nav: NavigationState, attempt: Attempt): void {
  if (nav.attempt === attempt) nav.attempt = undefined;
}

/** Names the page that is still on screen as the current one, after a navigation that brought no other. */
export function stayOnPage(nav: NavigationState, attempt: Attempt): void {
  if (nav.page && nav.attempt === attempt) Object.assign(nav, attempt.before);
}

/** Names the page on top as the current one, after another has come below it or gone from above it. */
export function nameTopPage(nav: NavigationState): void {
  const top = nav.history.at(-1);
  if (top) Object.assign(nav, nav.places.get(top));
}
