import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { ask } from '../ask';
import type { Toolbar } from '../toolbar/Toolbar';

/** What the user may do with a post beside saving it. */
interface PostSettings {
  /** Who doesn't manage the channel has none. */
  toolbar?: Toolbar;
  isPublished: boolean;
  /** The user may delete the post without managing its channel. */
  mayOnlyDelete: boolean;
  /** Both get the button that was pressed. */
  unpublish: (button: HTMLElement) => void;
  remove: (button: HTMLElement) => void;
  /** The editor has taken another size. */
  onResize: () => void;
}

const say = (key: string) => i18n.get(`editor.toolbar.postoptions.${key}`);

async function confirmDeletion(): Promise<boolean> {
  const question = authMgr.canAccessTrash()
    ? {
        headline: i18n.get('posts.trash.headline'),
        content: i18n.get('posts.trash.text'),
        okButtonText: i18n.get('posts.trash.ok'),
        cancelButtonText: i18n.get('posts.trash.cancel'),
      }
    : {
        headline: say('delete'),
        content: say('delete.warning'),
        okButtonText: say('delete.short'),
        cancelButtonText: say('cancel'),
      };
  return ask({ ...question, okButtonClass: 'negative' });
}

const confirmUnpublishing = (): Promise<boolean> =>
  ask({
    headline: say('unpublish'),
    content: say('unpublish.warning'),
    okButtonText: say('unpublish.short'),
    okButtonClass: 'negative',
    cancelButtonText: say('cancel'),
  });

/** Adds the settings of a post and its further actions below the form, as far as the user may change them. */
export function createPostSettings(parent: HTMLElement, settings: PostSettings): void {
  const { toolbar, isPublished, mayOnlyDelete, unpublish, remove, onResize } = settings;
  const addButton = (
    row: HTMLElement,
    classes: string,
    text: string,
    confirm: () => Promise<boolean>,
    act: (button: HTMLElement) => void,
  ) => {
    const button = element('button', classes, [text], { type: 'button' });
    row.append(button);
    button.addEventListener('click', async () => {
      if (await confirm()) act(button);
    });
  };
  const removeText = authMgr.canAccessTrash() ? i18n.get('trash.delete') : say('delete');
  if (!toolbar) {
    if (!mayOnlyDelete) return;
    const row = domUtil.createEl('div', 'actions', null, null, parent);
    addButton(row, 'delete-post', removeText, confirmDeletion, remove);
    return;
  }
  const wrapper = element('div', 'advanced-settings-wrapper', [toolbar.getWidget()]);
  const group = element('details', 'advanced-settings', [
    element('summary', 'toggle-advanced-settings', [
      i18n.get('editor.advanced-settings.toggle'),
      createIcon(IconGlyph.dropdownArrow),
    ]),
    wrapper,
  ]);
  parent.append(group);
  group.addEventListener('toggle', () => {
    // What has opened begins below the edge of the screen.
    if (group.open) wrapper.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    onResize();
  });
  if (!isPublished) return;
  const row = domUtil.createEl('div', 'actions buttons-2', null, null, wrapper);
  addButton(row, 'negative light', say('unpublish'), confirmUnpublishing, unpublish);
  addButton(row, 'negative light', removeText, confirmDeletion, remove);
}
