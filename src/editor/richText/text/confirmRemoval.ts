import { i18n } from '../../../core/texts/i18n';
import { ask } from '../../ask';
import type { EditedText } from './EditedText';

/**
 * Removes a widget, gallery or the like once its writer agrees; these are quickly gone and long in the making. Where more
 * goes with it, a function removes all.
 */
export async function confirmRemoval(
  text: EditedText,
  piece: Element,
  remove = () => piece.remove(),
): Promise<void> {
  const say = (key: string) => i18n.get(`editor.field.rich-text.remove.${key}`);
  const agrees = await ask({
    headline: say('title'),
    content: say('warning'),
    cancelButtonText: say('cancel'),
    okButtonText: say('ok'),
    okButtonClass: 'negative',
  });
  if (agrees && piece.isConnected) text.change(remove);
  text.focus();
}
