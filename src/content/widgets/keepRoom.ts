/*
 * Fills placeholders of widgets with boxes of about the final size, so that the page moves less
 * once the widgets are drawn. keepRoom remembers the content of a placeholder, lets createRoom
 * build the box, swaps it in, and then does the same for the placeholders nested directly inside.
 * Each call returns a function that undoes the swap, and the outer one runs those of the inner
 * ones.
 */
import { element } from '../../core/dom/element';
import { storedMark } from '../../core/dom/storedMark';
import { authMgr } from '../../core/session/authMgr';
import { isShownTo } from './checkWidgetVisibility';
import { getFixedBannerHeight, getPluginHeight, toBannerHeight } from './settings/shownHeight';
import { extractWidgetType, placeholderSelector, readStoredWidget, type StoredWidget } from './storedWidget';
import type { WidgetConfig } from './WidgetConfig';
import { createTitle } from './wrapWidget';

const isShown = ({ visibility, config }: StoredWidget) =>
  isShownTo(authMgr.getUser(), visibility, config['device-visibility']);

/** The place of a widget: as high as its settings tell, else as the texts that it is made of, if there are any. */
function createRoom({ el, location, config }: StoredWidget): HTMLElement | undefined {
  const content = element('div', '');
  switch (extractWidgetType(location)) {
    case 'Plugin':
      content.style.height = `${getPluginHeight(config)}px`;
      break;
    case 'HeroImage': {
      const height = getFixedBannerHeight(config);
      content.style.minHeight = toBannerHeight(height);
      // Without a fixed height the banner grows with its width: at 1200 pixels wide, the ratio of
      // 3 makes it 400 high.
      if (!height) content.style.aspectRatio = '3';
      break;
    }
    case 'NewsStage':
      if (config['hide-if-empty'] === 'true') return undefined;
      content.className = 'news-stage-widget';
      break;
    case 'Section':
      content.className = 'ui-commons__section__wrapper';
      content.dataset.grid = (config as WidgetConfig<'grid-type'>)['grid-type'];
      // This moves the columns out of the placeholder instead of copying them, so placeholders
      // inside them remain the same elements and can be filled afterwards.
      content.append(...el.children);
      for (const column of content.children) column.classList.add('ui-commons__section__column');
      break;
    case 'Accordion':
      // Its panels are closed.
      content.style.height = `${el.children.length * 49}px`;
      break;
    case 'VideoBlock':
      content.style.aspectRatio = '16 / 9';
      break;
    case 'UserProfile':
      content.style.height = '48px';
      break;
    default:
      // An unlisted widget without content gives no hint of its size, so it gets no box.
      if (!el.hasChildNodes()) return undefined;
      content.className = 'ui-commons__static_content__content_wrapper';
      content.append(...el.childNodes);
  }
  return element('div', 'content-widget', [content]);
}

/**
 * Gives a placeholder the size of its widget, until that comes, and so those within it. The returned function brings
 * their content back.
 */
export function keepRoom(stored: StoredWidget): () => void {
  const { el, title, onCard } = stored;
  // Keeps the placeholders whose nearest surrounding placeholder is this one. Deeper ones are left
  // to the recursive calls, or they would be handled twice.
  const inner = [...el.querySelectorAll<HTMLElement>(placeholderSelector)].filter(
    (part) => part.parentElement?.closest(placeholderSelector) === el,
  );
  // Must be copied before createRoom runs, because childNodes is live and createRoom may move the
  // nodes away.
  const content = [...el.childNodes];
  const room = createRoom(stored);
  // In these cases createRoom has moved nothing yet, so there is nothing to bring back.
  if (!room) return () => {};
  el.removeAttribute(storedMark);
  el.classList.add('content-widget-wrapper');
  el.classList.toggle('widget-on-card', onCard);
  el.replaceChildren(...(title ? [createTitle(stored)] : []), room);
  const ends = inner
    .map((part) => readStoredWidget(part, false))
    .filter(isShown)
    .map(keepRoom);
  // Brings back child nodes only; the classes set above stay, and the removed mark isn't restored.
  return () => {
    for (const end of ends) end();
    el.replaceChildren(...content);
  };
}
