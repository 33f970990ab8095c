/*
 * Decides from the channels at hand which button starts a new post, and delivers it through a
 * Deferred. A single channel leads straight to its editor by way of `getAdminLink`; otherwise a
 * click opens a choice among the channels. The channels come from the caller or from the menu
 * item, and are requested beforehand only if it is unknown whether the user may write. Both kinds
 * of button get their final classes and mobile look from `finish`.
 */
import { api } from '../../core/api/api';
import { Deferred } from '../../core/deferred/Deferred';
import type { NewsChannel } from '../../core/models/NewsChannel';
import type { Channel } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import type { HeaderButtonElement } from '../header/HeaderOptions';
import { createIcon } from '../icons/createIcon';
import { IconGlyph } from '../icons/IconGlyph';
import { defaultOnError } from '../ui/failures';
import { createHeaderElement } from './createHeaderElement';
import { expectEditor } from './expectEditor';
import { getAdminLink } from './getAdminLink';
import { HeaderLink } from './HeaderLink';
import { findWritableChannels, getNewPostRecord } from './newPost';
import { selectChannel } from './selectChannel';

export interface CreatePostOptions {
  /** The channels to choose from; by default those of the menu item. */
  channels?: Channel[];
  /**
   * Source of the channels if none are given; the choice gets it too, to load them after the
   * click.
   */
  menuItemID?: string;
  /** The user may write somewhere, so that the channels can be loaded when they are needed. */
  isAllowed?: boolean;
  /**
   * Has to be given, even as false; undefined throws at once instead of rejecting.
   */
  asOverlay: boolean;
  isMainPage?: boolean;
  /** Side of the button on mobile headers. */
  position?: string;
  /** Side of the icon. */
  realPosition?: string;
  noIcon?: boolean;
}

/** The button that begins a new post, appended to the parent; nothing where the only channel takes none. */
export function getCreatePostButton(
  options: CreatePostOptions,
  parent?: Node | null,
): Deferred<HeaderButtonElement | undefined> {
  if (options.asOverlay === undefined) throw new Error();
  const { channels = [], menuItemID, isAllowed } = options;
  const result = new Deferred<HeaderButtonElement | undefined>();
  const build = (available: Channel[]) => {
    const writable = findWritableChannels(available);
    // No channels count as empty unless `isAllowed` promises some. A single closed channel isn't
    // empty here: it resolves with undefined. Two closed ones reject.
    const isEmpty = available.length === 0 ? !isAllowed : available.length > 1 && writable.length === 0;
    if (isEmpty) return result.reject();
    // The number of available channels decides, not of writable ones: with two channels of which
    // one is writable the choice still appears.
    const button = available.length === 1 ? createDirect(writable, options) : createChoice(writable, options);
    // Appended before the result resolves, so whoever waits for the button finds it in place.
    if (button) parent?.appendChild(button);
    return result.resolve(button);
  };
  // With channels, or a menu item and the permission, the button is built without a request;
  // loading can wait for the click.
  if (channels.length > 0 || (menuItemID && isAllowed)) return build(channels);
  if (!menuItemID) return result.reject();
  api
    .getMenuItemNewsfeed(menuItemID, 'dashboard', { postLimit: 0 })
    .done(({ data }) => build(data))
    .fail((error) => {
      // The user sees the error here, and the caller gets it as a rejection.
      defaultOnError(error);
      result.reject(error);
    });
  return result;
}

function createDirect([channel]: NewsChannel[], options: CreatePostOptions): HeaderButtonElement | undefined {
  // The list holds writable channels only, so it is empty if the one available channel is closed.
  if (!channel) return undefined;
  const { asOverlay, isMainPage, noIcon, realPosition } = options;
  const element = getAdminLink({
    ...getNewPostRecord(channel),
    asOverlay,
    isMainPage,
    noIcon,
    asButton: vel.mobile,
    side: realPosition || (vel.mobile ? 'right' : 'left'),
  });
  return element && finish(element, 'create-link', options);
}

function createChoice(channels: NewsChannel[], options: CreatePostOptions): HeaderButtonElement {
  // `getAdminLink` does this for the direct button; the choice doesn't pass through it.
  void expectEditor();
  const text = i18n.get('feed.create.long');
  const choose = (event: Pick<Event, 'preventDefault'>) => {
    event.preventDefault();
    selectChannel(channels, options.menuItemID).catch(defaultOnError);
  };
  const glyph = options.noIcon ? undefined : IconGlyph.edit2;
  // There is no address, so `createHeaderElement` makes Enter click as well as the space bar.
  const element = createHeaderElement({
    ...options,
    onClick: choose,
    componentElement: (
      <HeaderLink key="create-post" kind="create-post" text={text} glyph={glyph} onClick={choose} />
    ),
  });
  element.append(createIcon(IconGlyph.edit2, 'vel-icon-e'), text);
  return finish(element, 'create-link open-selection', options);
}

/** On mobile the icon stands alone. */
function finish(element: HeaderButtonElement, classes: string, { position = '' }: CreatePostOptions) {
  // Replaces any classes set so far. The mobile step likewise drops the content built before, text
  // included, which is why the label is set.
  element.className = classes;
  if (vel.mobile) {
    element.replaceChildren(createIcon(IconGlyph.edit2, `vel-icon-e ${position}`));
    element.setAttribute('aria-label', i18n.get('feed.create.long'));
  }
  return element;
}
