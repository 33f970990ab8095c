/*
 * Checks how messages at fields appear, replace each other and go away, against a page that is
 * rebuilt before each test. The first field starts with a description of its own, which has to
 * survive.
 */
import { waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { Growl } from '../toast/Growl';
import { clearFieldError, showFieldError } from './fieldError';

beforeEach(() => {
  document.body.innerHTML = `
    <div class="input-group"><input id="name" aria-describedby="hint"></div>
    <div class="input-group"><input id="secret"></div>`;
});
/**
 * These are functions because the fields don't exist yet when the module loads, and each test gets
 * new ones.
 */
const [name, secret] = ['name', 'secret'].map((id) => () => document.getElementById(id) as HTMLInputElement);
const messages = () => [...document.querySelectorAll('.field-error')].map(({ textContent }) => textContent);

test('the message stays at fields that are wrong together until one of them changes', () => {
  showFieldError('No match', name(), secret());
  // The last field carries the message; its group appends it right behind the input.
  expect(secret().nextElementSibling?.textContent).toBe('No match');
  expect(name().getAttribute('aria-describedby')).toMatch(/^hint field-error-/);
  name().dispatchEvent(new Event('input'));
  expect(messages()).toEqual([]);
  expect([name().getAttribute('aria-describedby'), secret().hasAttribute('aria-invalid')]).toEqual([
    'hint',
    false,
  ]);
});

test('a new message replaces the one before', () => {
  showFieldError('Too short', secret());
  showFieldError('Too simple', secret());
  expect(messages()).toEqual(['Too simple']);
  clearFieldError(secret());
  expect(messages()).toEqual([]);
});

test('who tries again hears no more of the failure before, nor does the page that comes after', async () => {
  new Growl('Wrong password');
  new Growl('Saved', { type: 'success', hideExisting: false });
  showFieldError('Wrong password', secret());
  expect(document.body.textContent).toContain('Wrong passwordSaved');
  // Clearing the field also hides error growls. The success growl must stay, and waitFor allows
  // the other one time to go.
  clearFieldError(secret());
  await waitFor(() => expect(document.body.textContent?.trim()).toBe('Saved'));
});
