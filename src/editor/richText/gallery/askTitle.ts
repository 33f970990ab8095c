import { domUtil } from '../../../core/dom/domUtil';
import { encodeHTML } from '../../../core/dom/htmlText';
import { i18n } from '../../../core/texts/i18n';
import { ask } from '../../ask';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`);

/** Asks for the title of a picture; undefined when it stays as it is. */
export async function askTitle(former: string): Promise<string | undefined> {
  const content = domUtil.createEl(
    'label',
    null,
    `<span>${encodeHTML(say('edit-title.description'))}</span>`,
  );
  const placeholder = say('edit-title.placeholder');
  const input = domUtil.createEl('input', null, null, { type: 'text', placeholder }, content);
  input.value = former;
  const answer = ask({
    headline: say('edit-title'),
    content,
    cancelButtonText: say('cancel'),
    okButtonText: say('ok'),
  });
  input.select();
  input.addEventListener('keydown', (event) => {
    if (event.key !== 'Enter') return;
    // The key would press the button that opened the dialog.
    event.preventDefault();
    input.closest('.dialog')?.querySelector<HTMLElement>('.ok-button')?.click();
  });
  return (await answer) ? input.value.trim() : undefined;
}
