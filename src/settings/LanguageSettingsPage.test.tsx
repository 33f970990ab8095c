/*
 * Changes the language several times with a mocked update whose end the test decides, and counts
 * the open dialogs after each step.
 */
import '../toolkit/dialog/Dialog';
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Deferred } from '../core/deferred/Deferred';
import { i18n } from '../core/texts/i18n';
import { LanguageSettingsPage } from './LanguageSettingsPage';

test('who chooses two languages in quick succession is asked once whether to start anew', async () => {
  const answers = { de: new Deferred<void>(), fr: new Deferred<void>() };
  const update = vi.spyOn(i18n, 'updateLanguage');
  update.mockImplementation((key) => answers[key as keyof typeof answers] as never);
  render(new LanguageSettingsPage().render());
  const choose = (value: string) => fireEvent.change(screen.getByRole('combobox'), { target: { value } });
  choose('de');
  await vi.waitFor(() => expect(update).toHaveBeenCalledWith('de'));
  // German is still pending here, and French is expected to be requested once it's done.
  choose('fr');
  answers.de.resolve();
  await vi.waitFor(() => expect(update).toHaveBeenCalledWith('fr'));
  // A dialog on its way out can still be in the document, so closing ones don't count.
  const countQuestions = () => document.querySelectorAll('.dialog:not(.closing)').length;
  // German is done, but with French outstanding it's too early to ask.
  expect(countQuestions()).toBe(0);
  answers.fr.resolve();
  await vi.waitFor(() => expect(countQuestions()).toBe(1));
  // The keyboard can change the choice while the question opens.
  choose('de');
  // The open question goes at once, as it belongs to the former choice; one new question follows.
  expect(countQuestions()).toBe(0);
  await vi.waitFor(() => expect(countQuestions()).toBe(1));
});
