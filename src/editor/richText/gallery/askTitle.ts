import { element } from '../../../core/dom/element';
import { i18n } from '../../../core/texts/i18n';
import { ask } from '../../ask';

const say = (key: string) => i18n.get(`editor.field.rich-text.plugin.image-gallery.${key}`);

/** Asks for the title of a picture; undefined when it stays as it is. */
export async function askTitle(former: string): Promise<string | undefined> {
  const input = element('input', '', [], { type: 'text', placeholder: say('edit-title.placeholder') });
  input.value = former;
  const content = element('label', '', [element('span', '', [say('edit-title.description')]), input]);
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
