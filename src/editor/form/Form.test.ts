/*
 * Runs whole forms in the document, from stored contents through edits to the changes that would
 * be saved. `create` sets the languages and the feature flag, builds a form and keeps it in the
 * shared `form`, which is disposed of after each test. A test that needs a second form has to
 * dispose of the first itself, as only the latest is remembered.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import { i18n } from '../../core/texts/i18n';
import type { EditorContents } from './EditorContents';
import { EditorContentType } from './EditorContentType';
import { Form } from './Form';

// The engine stays on its way; until it comes, stored texts answer.
vi.mock('../richText/engine/loadEngine', () => ({}));
// Vitest lifts these mocks above the imports, so the form's modules get them from the start. This
// promise never settles.
vi.mock('../../core/texts/editorTexts', () => ({ loadEditorTexts: () => new Promise(() => {}) }));

const image = { original: { url: 'https://a.example/a.jpg' } };
const video = { url: 'https://a.example/a.mp4' };
let form: Form;

/**
 * With two branch languages the form has tabs even if the post has one language. The flag must be
 * set before the form is built, because the choice between picture and video is made along with
 * the fields.
 */
function create(
  contents: EditorContents,
  contentType: EditorContentType = EditorContentType.PicturePost,
  branchLocales = ['de_DE', 'en_US'],
): Form {
  vi.spyOn(i18n, 'getBranchLocales').mockReturnValue(branchLocales);
  featureFlags.setDeployedFlags(['ostrelan_news_feed']);
  form = new Form({ contentType, contents, parent: document.body });
  return form;
}
afterEach(() => form.dispose());

/**
 * Setting the value by script fires no input event, so these tests also show that the form reads
 * what stands in the control when it is asked for changes.
 */
const titleOf = () => form.getForm().querySelector('textarea') as HTMLTextAreaElement;

test('an untouched form has no changes, whatever it hides', () => {
  create({ en_US: { title: 'Both', image, video }, de_DE: { title: 'Beides', image, video } });
  form.switchLanguage('de_DE');
  // The post has both a picture and a video, of which the chooser can hide one; hiding must not
  // count as clearing it.
  expect([form.hasChanged(), form.getUpdatedContents()]).toEqual([false, {}]);
  titleOf().value = 'Beides zusammen';
  expect(form.getUpdatedContents()).toEqual({ de_DE: { title: 'Beides zusammen' } });
});

test('choosing one medium clears the other', () => {
  create({ en_US: { title: 'Tour', video } });
  form.getForm().querySelector<HTMLElement>('.image-upload-btn')?.click();
  // The video is null because one was stored. No picture has been uploaded yet, so the image isn't
  // among the changes.
  expect(form.getUpdatedContents()).toEqual({ en_US: { video: null } });
});

test('a removed language is taken away on the server, if it is there', () => {
  create({ en_US: { title: 'One', image }, de_DE: { title: 'Eins', image } });
  form.addLanguage('fr_FR', true, 'en_US');
  form.removeLanguage('de_DE');
  // German is stored, so its removal has to be sent as null. French is new and goes along with all
  // that it copied.
  expect(form.getUpdatedContents()).toEqual({ de_DE: null, fr_FR: { title: 'One', image } });
  form.removeLanguage('fr_FR');
  // French was never stored, so its removal leaves nothing to tell the server.
  expect(form.getUpdatedContents()).toEqual({ de_DE: null });
});

test.each<[string, EditorContents, (form: Form) => void]>([
  [
    'a post',
    { en_US: { title: 'One', image }, de_DE: { title: 'Eins', image } },
    () => {
      form.addLanguage('fr_FR', true, 'en_US');
      form.removeLanguage('de_DE');
      form.getForm().querySelector<HTMLElement>('.primary-media-cancel-btn')?.click();
    },
  ],
  [
    'a new post in another language',
    {},
    () => {
      form.addLanguage('fr_FR');
      // Leaves a new post without the language that it began in. The restored form begins in that
      // language again and has to drop it, as the changes name French only.
      form.removeLanguage('en_US');
      form.switchLanguage('fr_FR');
      titleOf().value = 'Un';
    },
  ],
])('%s goes on with all changes that were made before', (_, stored, change) => {
  create(stored);
  change(form);
  const changes = form.getUpdatedContents();
  // This is the form's own list, not a copy. It stays as it is because the next form makes its
  // own.
  const locales = form.getLocales();
  form.dispose();
  create(stored);
  // The detour through JSON drops undefined but keeps null, so cleared values and removed
  // languages have to be null to survive it.
  form.restoreChanges(JSON.parse(JSON.stringify(changes)));
  expect([form.getUpdatedContents(), form.getLocales()]).toEqual([changes, locales]);
});

test('what was sent is stored, and what has been written since is still to be saved', () => {
  create({ en_US: { title: 'One', image }, de_DE: { title: 'Eins', image } });
  titleOf().value = 'Two';
  form.removeLanguage('de_DE');
  const sent = form.getUpdatedContents();
  // This is the old stored title again. Once "Two" counts as stored, "One" is a change, while the
  // removal of German is settled and no longer reported.
  titleOf().value = 'One';
  form.markAsStored(sent);
  expect(form.getUpdatedContents()).toEqual({ en_US: { title: 'One' } });
});

test('what is missing is shown in its language', () => {
  // A title of nothing but a space counts as empty.
  create({ en_US: { title: 'One', image }, de_DE: { title: ' ', image } });
  expect(form.checkRequiredFields()).toBe(false);
  expect(form.getLocale()).toBe('de_DE');
  // The failed check has switched to German, so this fills the title that was missing.
  titleOf().value = 'Eins';
  expect(form.checkRequiredFields()).toBe(true);
});

test('an update gets its title and teaser from its text', () => {
  create({}, EditorContentType.UpdatePost);
  form.getField('content')?.setContentsForLocale?.('en_US', '<p>Gate <b>2</b> is open</p>');
  // Only the content was set. The title is its text without tags, while the teaser keeps the
  // markup.
  expect(form.getUpdatedContents()).toEqual({
    en_US: {
      content: '<p>Gate <b>2</b> is open</p>',
      title: 'Gate 2 is open',
      teaser: '<p>Gate <b>2</b> is open</p>',
    },
  });
});

test('an import replaces what it names and leaves the rest as it is stored', () => {
  create({ en_US: { title: 'Stored', video } });
  titleOf().value = 'Typed';
  form.updateContents({ image });
  // "Typed" gives way to the stored title, so the title is no change. The stored video stays too,
  // as an import doesn't clear the other medium in the way that a click on the button does.
  expect(form.getUpdatedContents()).toEqual({ en_US: { image } });
});

test('a refresh takes the languages that the post has by now', () => {
  create({ en_US: { title: 'One', image }, de_DE: { title: 'Eins', image } });
  form.switchLanguage('de_DE');
  // German is shown but gone from the new contents, so the form has to fall back to English, and
  // the check for required fields must not ask for German any more.
  form.refreshContents({ en_US: { title: 'Two', image } });
  expect([form.getLocales(), form.getLocale(), titleOf().value]).toEqual([['en_US'], 'en_US', 'Two']);
  expect(form.hasChanged()).toBe(false);
  expect(form.checkRequiredFields()).toBe(true);
});

test('a refresh shows a new picture, also where there is only one language', () => {
  // One language that is also the branch's only one means no tabs, so the refresh has to show the
  // language without the switcher.
  create({ en_US: { title: 'One' } }, EditorContentType.PicturePost, ['en_US']);
  form.refreshContents({ en_US: { title: 'One', image } });
  expect(form.getField('image')?.container?.hidden).toBe(false);
});

// The slugs stand in the order of the page. Picture and video count as one entry, `primaryMedia`,
// where the chooser holds them; an update shows its content alone, since the rest is derived from
// it.
test.each<[EditorContentType, string]>([
  [EditorContentType.ArticlePost, 'title primaryMedia teaser content'],
  [EditorContentType.PicturePost, 'primaryMedia title'],
  [EditorContentType.UpdatePost, 'content'],
  [EditorContentType.StaticPage, 'content'],
  [EditorContentType.RichText, 'content'],
  [EditorContentType.Comment, 'content'],
  [EditorContentType.NewsExport, 'title image imprint'],
  [EditorContentType.TutorialPage, 'title image content'],
  [EditorContentType.LegalDocument, 'title slug'],
])('%s is written in %s', (type, slugs) => {
  create({}, type);
  const wrappers = form.getForm().querySelectorAll<HTMLElement>('[data-item-slug]');
  expect([...wrappers].map(({ dataset }) => dataset.itemSlug).join(' ')).toBe(slugs);
});
