import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Conversation } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import type { MenuItemComponentPage } from '../../toolkit/pages/MenuItemComponentPage';
import { ConversationView } from '../conversation/ConversationView';
import type { ConversationOwner } from '../conversation/OpenConversation';
import { isTemporary } from '../records/conversations';
import type { ConversationIndex } from './ConversationIndex';
import { goToConversation, nameInAddress } from './conversationAddress';

interface Surroundings {
  page: MenuItemComponentPage;
  inbox: ConversationOwner;
  /** The conversations of the list that is shown. */
  getIndex: () => ConversationIndex;
}

/** Where one conversation of a chat is open: on desktops beside the list, on phones above it. */
export class ConversationPlace {
  readonly view = new ConversationView();
  /** The conversation that is open, or about to be. */
  id?: string;
  /** Its first answer tells the list in which it is: it may not be known, or have been moved elsewhere. */
  private soughtID?: string;

  constructor(private readonly surroundings: Surroundings) {}

  /** Opens a conversation, by default the newest. */
  open(wantedID?: string, isChosen = false): void {
    const { view, surroundings } = this;
    const { page, inbox, getIndex } = surroundings;
    const { isTransitioning } = navigationMgr;
    if (isTransitioning?.method === 'hideOverlay' && isTransitioning.page === view) {
      // The end of the last conversation would take this one along.
      void navigationMgr
        .waitForOverlays()
        .then(() => page.widget?.isConnected && this.open(wantedID, isChosen));
      return;
    }
    const index = getIndex();
    const isKnown = wantedID && (index.get(wantedID) || !isTemporary(wantedID));
    const id = isKnown ? wantedID : index.getSorted()[0]?.id;
    if (!id) return;
    const conversation = index.get(id);
    const isOpen = id === view.conversationID;
    this.id = id;
    // The address asks for a chosen one again, which changes nothing.
    if (!isOpen || !conversation) this.soughtID = isChosen || !conversation ? id : undefined;
    if (!isOpen) void view.show({ conversation, conversationID: id, inbox });
    if (vel.mobile) return;
    if (isChosen) {
      goToConversation(page, id);
      void view.focusField();
    } else void nameInAddress(page, id, () => id === this.id);
  }

  /** Whether the list goes along with the open conversation to where that belongs. */
  leadsList({ id }: Conversation, jumpsToInbox: boolean): boolean {
    const isSought = id === this.soughtID;
    if (isSought) this.soughtID = undefined;
    return isSought || (jumpsToInbox && id === this.id);
  }

  /** Ends the open conversation; on phones, all that lies over the list closes with it. */
  close(): void {
    const { view } = this;
    this.id = undefined;
    if (navigationMgr.history.includes(view)) {
      void this.uncoverList();
      return;
    }
    // Beside the list, or on its way to a phone's screen.
    view.dispose(true);
    view.widget?.classList.add('hidden');
  }

  private async uncoverList(): Promise<void> {
    const { page } = this.surroundings;
    await navigationMgr.waitForOverlays();
    navigationMgr.hideAllOverlays(page.isOverlay ? page : null, { skipTransition: true });
  }
}
