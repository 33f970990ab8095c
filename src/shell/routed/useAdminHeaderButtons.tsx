/*
 * Reads the installation and the post from the shared store, checks the user's rights on them and
 * builds the buttons from that. Until the installation is in the store and editing is allowed, the
 * result is an empty object. A click first goes through takeTrigger, here or in openContentEditor,
 * and placeHeaderButtons picks the side of the header.
 */
import { type ReactElement, type SyntheticEvent, useContext } from 'react';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { selectInstallation } from '../../core/store/installationSlice';
import { selectPost } from '../../core/store/postSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { useExpectedEditor } from '../../toolkit/admin/expectEditor';
import { Button } from '../../toolkit/buttons/Button';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { openHere } from '../../toolkit/pages/openHere';
import { PageContext } from '../../toolkit/pages/PageContext';
import { openContentEditor } from './openContentEditor';
import { type PlacedHeaderButtons, placeHeaderButtons } from './placeHeaderButtons';
import { takeTrigger } from './takeTrigger';

function openPostStatistics(postID: string, event: SyntheticEvent): void {
  // Stands before the load, so an event that does not activate the button fetches nothing.
  if (!takeTrigger(event)) return;
  openHere(zarn.load('vel.ui.statistics'), (statistics) => statistics.show({ postID }));
}

/** The header's ways to the editor of a page or post, and to the statistics of a post, for those who may use them. */
export function useAdminHeaderButtons(
  contentType: 'page' | 'post',
  installationID?: string,
  postID?: string,
): PlacedHeaderButtons {
  const translate = useTranslate();
  const page = useContext(PageContext);
  const installation = useAppStore((state) => selectInstallation(state, installationID));
  const post = useAppStore((state) => selectPost(state, postID));
  // A page needs both the setting in its config and the right; a post needs to be in the store and
  // uses its own rights, not those of its channel.
  const mayEdit =
    contentType === 'page'
      ? installation?.config?.showAdminActions && authMgr.hasRight('CONTENT', installation.rights ?? [])
      : post && authMgr.hasRight('MODIFY', post.rights ?? []);
  // Has to stay above the early return, since React needs the same hooks in the same order on
  // every render.
  useExpectedEditor(Boolean(installation && mayEdit));
  if (!installation || !mayEdit) return {};

  // For a page with id 5 this is /admin/plugin/page/5. For posts, openContentEditor leaves the
  // link unused.
  const fullEditorLink = `/admin/plugin/${contentType}/${installation.id}`;
  const content = { contentType, installationID: installation.id, fullEditorLink, postID };
  const buttons: ReactElement[] = [
    <Button
      key="edit"
      className="header-button header-button-admin-link"
      char={IconGlyph.edit2}
      label={translate('page.admin-link')}
      text={!vel.mobile && translate('page.admin-link')}
      onClick={(event) => openContentEditor(content, event)}
    />,
  ];
  if (postID && contentType === 'post') {
    // Put in front, so that the statistics come before the edit button.
    buttons.unshift(
      <Button
        key="statistics"
        className="header-button statistics-link"
        char={IconGlyph.statistics}
        label={translate('post.statistics-link')}
        text={!vel.mobile && translate('post.statistics-link')}
        onClick={(event) => openPostStatistics(postID, event)}
      />,
    );
  }
  return placeHeaderButtons(buttons, contentType, page);
}
