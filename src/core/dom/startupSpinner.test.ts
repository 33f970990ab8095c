/*
 * Takes the one spinner that the module remembers through showing twice, hiding and showing again.
 */
import { expect, test } from 'vitest';
import { hideStartupSpinner, showStartupSpinner } from './startupSpinner';

test('shows one spinner, however often it is asked', () => {
  // Finds the spinner at once, for its wrapper is in the page, though hidden, before the delay
  // ends.
  const spinners = () => document.querySelectorAll('body > .loader-wrapper svg').length;
  hideStartupSpinner();
  showStartupSpinner();
  showStartupSpinner();
  expect(spinners()).toBe(1);
  hideStartupSpinner();
  expect(spinners()).toBe(0);
  showStartupSpinner();
  expect(spinners()).toBe(1);
});
