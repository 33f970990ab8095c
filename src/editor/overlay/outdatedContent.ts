import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { sanitize } from '../../core/dom/sanitize';
import type { Installation } from '../../core/records/installation';
import type { Post } from '../../core/records/post';
import { i18n } from '../../core/texts/i18n';
import type { Dialog } from '../../toolkit/dialog/Dialog';
import type { SelectItem } from '../../toolkit/dialog/DialogOptions';

/** Whoever has a post or a page, such as the editor. */
interface ContentHolder {
  _postID?: string;
  _postData?: Post | null;
  _installationID?: string;
  _installationData?: Installation | null;
}

/** The post or page that somebody has. */
export function getDataByContentType(contentType: string, holder: ContentHolder): Post | Installation | null {
  return (contentType === 'post' ? holder._postData : holder._installationData) ?? null;
}

/** Whether what is edited has been saved by somebody else since it was loaded. */
export function isOutdatedContent(
  contentType: string,
  editor: ContentHolder,
  latest?: ContentHolder | null,
): boolean {
  const isStored = contentType === 'post' ? editor._postID : editor._installationID;
  if (!isStored || !latest) return false;
  const current = getDataByContentType(contentType, editor)?.updated;
  const newest = getDataByContentType(contentType, latest)?.updated;
  return Boolean(newest && (!current || current < newest));
}

/** Says what has happened, and what each answer does. */
export function outdatedContentDialogContent(withSave = false): HTMLElement {
  const block = domUtil.createEl('div', withSave ? 'content' : null);
  const say = (key: string) => sanitize(i18n.get(`editor.outdated.confirm.content.${key}`));
  domUtil.createEl('p', null, say('header'), null, block);
  const list = domUtil.createEl('ul', null, null, null, block);
  for (const answer of ['cancel', 'refresh', ...(withSave ? ['save'] : [])]) {
    domUtil.createEl('li', null, say(`item.${answer}`), null, list);
  }
  return block;
}

/** The answers to the question that comes before a save. */
export function outdatedContentDialogSaveItems(): SelectItem[] {
  const answers = { cancel: 'neutral light', refresh: 'neutral light', save: 'button' };
  return Object.entries(answers).map(([id, classes]) => {
    const text = i18n.get(`editor.outdated.confirm.action.${id}`);
    return { id, el: element('button', `action-${id} ${classes}`, [text], { type: 'button' }) };
  });
}

/** Puts the explanation into the open dialog, and makes buttons of its answers. */
export function outdatedContentDialogSavePostRender({ widget }: Pick<Dialog, 'widget'>): void {
  widget.querySelector('h3')?.after(outdatedContentDialogContent(true));
  const list = widget.querySelector('.ma-list');
  list?.classList.replace('ma-list', 'ma-list-buttons');
}
