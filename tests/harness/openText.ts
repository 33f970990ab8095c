/*
 * Lays the editor's form over a signed-in client and hands a test the page, the frame with the
 * edited text and a way to read its value. The form and its field are kept on the page's `window`,
 * because `read` asks for the value in a later call, which sees nothing of the variables here. By
 * default Maria is signed in, unless the options name somebody else.
 */
import type { FrameLocator, Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Form } from '../../src/editor/form/Form';
import type { RichTextField } from '../../src/editor/richText/RichTextField';
import type { App, OpenOptions } from './startApp';

declare global {
  interface Window {
    editedForm: Form;
    editedField: RichTextField;
  }
}

interface OpenText {
  page: Page;
  text: FrameLocator;
  /** The text as it would be saved. */
  read: () => Promise<string>;
}

/** Opens a text in the editor's form, over the client. */
export async function openTextIn(
  app: App,
  stored: string,
  contentType = 'static_page',
  options: OpenOptions = {},
): Promise<OpenText> {
  const page = await app.open('/', { as: 'maria', ...options });
  await page.evaluate(
    async ([content, type]) => {
      const EditorForm = await window.zarn.load('corvane.editor.Form');
      const parent = document.createElement('div');
      parent.style.cssText = 'position: fixed; inset: 0; z-index: 110; overflow: auto; background: white';
      document.body.append(parent);
      const contents = { en_US: { content } };
      window.editedForm = new EditorForm({ contentType: type as 'static_page', contents, parent });
      window.editedField = window.editedForm.getField('content') as RichTextField;
    },
    [stored, contentType],
  );
  const text = page.frameLocator('.rich-text-field iframe');
  await text.locator('body.edited-text').waitFor();
  // Nothing in the text may be marked as waiting any more, or a test would begin with a text that
  // still changes.
  await expect.poll(() => text.locator('[data-waiting]').count()).toBe(0);
  return { page, text, read: () => page.evaluate(() => window.editedField.getValue() ?? '') };
}
