/*
 * Fills in both fields and presses Enter in the second, without waiting for what follows.
 */
import type { Page } from 'playwright-core';

export async function signIn(page: Page, login: string, password = 'good-morning'): Promise<void> {
  await page.getByRole('textbox', { name: 'email address' }).fill(login);
  await page.getByRole('textbox', { name: 'Password' }).fill(password);
  await page.keyboard.press('Enter');
}
