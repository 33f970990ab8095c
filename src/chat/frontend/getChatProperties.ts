/*
 * Gathers into one object what an embedded chat needs from the client: who is signed in, the
 * languages, a permission, and callbacks for links, profiles, images, tracking and errors. The
 * plain values are read once, when getChatProperties() is called, so a later change of language or
 * rights needs a new call. The callbacks work the other way round: the chat calls them whenever
 * something happens inside it, and they pass that on to the client's own services. The toolbar
 * manager is one constant shared by the results of all calls.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import type { UnreadMarker } from '../../core/records/unreadMarker';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { followLink } from '../../toolkit/links/followLink';
import { ImagePreview } from '../../toolkit/viewers/photo/ImagePreview';

interface ChatContext {
  /**
   * Left out of the tracked path when it is missing.
   */
  menuItemID?: string;
  /**
   * Without an installation, the chat gets an empty installation ID, and the right to create
   * conversations is checked against an empty list.
   */
  installation?: Installation;
  basePath: string;
  defaultConversation?: { id: string; kind?: string };
}

/** Answers whether the client has opened the link; false leaves that to the chat. */
function openLinkFromEvent(event: MouseEvent): boolean {
  // Passed on as a function, so that followLink decides when the referrer is derived.
  const beforeGoing = () => postReferrerStore.derivePostReferrerFromEvent(event);
  // A click often lands on something inside the link, such as an image, so the search climbs from
  // there. Outside a link this is null, and followLink gets the null.
  const anchor = (event.target as Element).closest('a');
  // The answer of followLink is turned round: when it answers true, the chat is told false and
  // handles the link itself.
  return !followLink(event, anchor, { wayOut: 'as written', asks: false, beforeGoing });
}

/**
 * Encoding keeps the ID within one segment of the path: "a/b" becomes "/profile/a%2Fb".
 */
function openProfile(userID: string): void {
  const path = `/profile/${encodeURIComponent(userID)}`;
  // The admin panel stays open, and the profile gets a tab of its own that can't reach back
  // through window.opener.
  if (authMgr.isAdminPanel()) window.open(window.location.origin + path, '_blank', 'noopener');
  else navigationMgr.goTo(path);
}

/** A failure that comes without a message concerns its developers alone. */
function reportFailure(error: unknown, message?: string): void {
  // An empty message counts as none. With a message, the error itself isn't reported.
  if (message) getGrowlAdapter().show(message, { type: 'error' });
  else reportError(error);
}

/** The bar at the bottom of phones, which the chat can take away for its own field there. */
const getToolbar = () => zarn.find('corvane.ui.nav.toolbar');
/**
 * The toolbar is looked up anew at each call, so it may appear or vanish between calls. While
 * there is none, its part of the call does nothing.
 */
const toolbarManager = {
  hide: () => getToolbar()?.hide(),
  show: () => getToolbar()?.show(),
  disableRendering() {
    getToolbar()?.disableRendering();
    // The page's switch runs opposite to the toolbar's: once the toolbar stops rendering, the
    // profile page starts managing it. As the second argument of then(), ignoreMissing handles a
    // failed load, not an error thrown by the page.
    void zarn.load('ProfilePage').then((page) => page.enableToolbarManaging(), ignoreMissing);
  },
  enableRendering() {
    getToolbar()?.enableRendering();
    void zarn.load('ProfilePage').then((page) => page.disableToolbarManaging(), ignoreMissing);
  },
};

/** What a separately built chat gets of the client: who uses it and where, and ways to open what lies outside it. */
export function getChatProperties({ menuItemID, installation, basePath, defaultConversation }: ChatContext) {
  return {
    authContext: { userId: authMgr.getUserId(), installationId: installation?.id ?? '' },
    basePath,
    locale: i18n.getClientLanguage()?.locale,
    contentLocale: i18n.getLanguage()?.locale,
    useInformalLocale: Boolean(appEnvironment.getWhitelabelOption('useInformalLanguage')),
    defaultConversation,
    canCreateNewConversations: authMgr.hasRight('CONTRIBUTE', installation?.rights ?? []),
    onOpenSidebar: navigationMgr.openSidebar,
    onOpenMenu: navigationMgr.openMenu,
    onChatChange(conversationID?: string) {
      // Drops missing parts without leaving gaps: with no menu item and the conversation "c1", the
      // path is content, chat, c1. An empty string would stay.
      const path = ['content', 'chat', menuItemID, conversationID].filter((part) => part !== undefined);
      ActivityTracker.trackPageView(path);
    },
    onError: reportFailure,
    openLinkFromEvent,
    triggerApi: window.nativeBridge,
    onOpenProfile: openProfile,
    // The viewer takes a list, so the single image is wrapped in one, and its address tells which
    // to show.
    onOpenImage: (image: { src: string }) => new ImagePreview([image]).show(image.src),
    onReadConversation: (marker: UnreadMarker) => unreadCountService.discoveredUnreadMarker(marker),
    toolbarManager,
  };
}
