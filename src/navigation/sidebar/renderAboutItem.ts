import { authMgr } from '../../core/session/authMgr';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { renderItem } from '../menu/renderItem';

/** The entry that leads to what the app says of itself. */
export function renderAboutItem(): HTMLElement {
  const config = { icon: IconGlyph.info };
  return renderItem({ id: 'about', config, marker: authMgr.isUpdateAvailable() }, { preferLightIcon: true });
}
