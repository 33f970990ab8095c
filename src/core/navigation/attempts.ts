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
