import { element } from '../../core/dom/element';
import { storedMark } from '../../core/dom/storedMark';
import { authMgr } from '../../core/session/authMgr';
import { isShownTo } from './checkWidgetVisibility';
import { getFixedBannerHeight, getPluginHeight, toBannerHeight } from './settings/shownHeight';
import { extractWidgetType, placeholderSelector, readStoredWidget, type StoredWidget } from './storedWidget';
import { createTitle } from './wrapWidget';

const isShown = ({ visibility, config }: StoredWidget) =>
  isShownTo(authMgr.getUser(), visibility, config['device-visibility']);

/** As much room as a widget will take, where its settings tell it. */
function createRoom({ location, config }: StoredWidget): HTMLElement | undefined {
  const room = element('div', 'content-widget');
  const content = element('div', '');
  switch (extractWidgetType(location)) {
    case 'Plugin':
      content.style.height = `${getPluginHeight(config)}px`;
      break;
    case 'HeroImage': {
      const height = getFixedBannerHeight(config);
      content.style.minHeight = toBannerHeight(height);
      if (!height) content.style.aspectRatio = '3';
      break;
    }
    case 'NewsStage':
      if (config['hide-if-empty'] === 'true') return undefined;
      content.className = 'news-stage-widget';
      break;
    default:
      return undefined;
  }
  room.append(content);
  return room;
}

/**
 * Gives a placeholder the size of its widget, until that comes, and so those within it. The returned function brings
 * their content back.
 */
export function keepRoom(stored: StoredWidget): () => void {
  const { el, title, onCard } = stored;
  const room = createRoom(stored);
  if (!room) {
    const inner = [...el.querySelectorAll<HTMLElement>(placeholderSelector)].filter(
      (part) => part.parentElement?.closest(placeholderSelector) === el,
    );
    const ends = inner
      .map((part) => readStoredWidget(part, false))
      .filter(isShown)
      .map(keepRoom);
    return () => {
      for (const end of ends) end();
    };
  }
  const content = [...el.childNodes];
  el.removeAttribute(storedMark);
  el.classList.add('content-widget-wrapper');
  el.classList.toggle('widget-on-card', onCard);
  el.replaceChildren(...(title ? [createTitle(stored)] : []), room);
  return () => el.replaceChildren(...content);
}
