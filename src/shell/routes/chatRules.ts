/*
 * Decides what a chat path opens, for the signed-in table that findRule walks from top to bottom.
 * The patterns overlap, so order carries meaning: the opt-out page wins, then the micro frontend,
 * then a conversation that is already on top, then one that stands alone, and what remains goes to
 * the chat page. The view cache under 'chat' links the last two steps, since a cached chat page
 * keeps an installation's conversation from standing alone.
 */
import { cacheMgr } from '../../core/cache/cacheMgr';
import { discoverMicroFrontends } from '../../core/microFrontends/microFrontends';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { contentOwner } from './contentRules';
import type { PathValues } from './pathPattern';
import type { Rule } from './rule';

/** Asks the backend; a branch that can't be asked has the classic chat. */
async function hasChatMicroFrontend(): Promise<boolean> {
  // A failed lookup becomes false here; a rejection would otherwise pass through findRule and end
  // the whole search for a rule.
  return discoverMicroFrontends().then(
    (found) => Boolean(found.chat),
    () => false,
  );
}

/** A single conversation asked for while no chat page is there to show it in. */
function standsAlone({ id, i, conversationID }: PathValues): boolean {
  // /content/chat/conversation/42 stands alone at once, /content/chat/7/i/42 only while no chat
  // view is cached for 7, and /content/chat/7/42 not at all.
  return Boolean(conversationID) && (id === 'conversation' || (Boolean(i) && !cacheMgr.getView('chat', id)));
}

/** On phones, the conversation on top if it is asked for again, as by a tap on its next message. */
function findOnTop({ conversationID }: PathValues) {
  const Conversation = zarn.find('vel.ui.widget.chatcomponents.Conversation');
  const page = navigationMgr.getPage();
  // The first test must stay in front: instanceof throws when its right side is undefined.
  const isOnTop = Conversation && page instanceof Conversation && page.conversationID === conversationID;
  return isOnTop ? page : undefined;
}

/** The chat of signed-in people, in its three forms. */
export const chatRules: Rule[] = [
  {
    path: '/content/chat/:id/:i(i)?/:next?',
    when: () => authMgr.isChatOptOut(),
    page: 'ChatOptOutPage',
    data: contentOwner,
  },
  {
    path: '/content/chat/:id/:i(i)?/:kind?/:conversationID?',
    when: hasChatMicroFrontend,
    page: 'ChatMicroFrontendPage',
    makeWith: (_, { id, kind, conversationID }) => [
      {
        basePath: `/content/chat/${id}`,
        defaultConversation: conversationID ? { id: conversationID, kind } : undefined,
      },
    ],
    data: contentOwner,
    // The pattern fills kind before conversationID, so a conversation has its kind whenever it
    // gets written here.
    address: (_, { id, i, kind, conversationID }) =>
      `/content/chat/${id}${i ? '/i' : ''}${conversationID ? `/${kind}/${conversationID}` : ''}`,
  },
  {
    path: '/content/chat/:id/:i(i)?/:conversationID',
    // Has to precede the rules for lone conversations, which fit the same path and would take it
    // first.
    when: (values) => Boolean(findOnTop(values)),
    act(values) {
      navigationMgr.stayHere();
      void findOnTop(values)?.update();
    },
  },
  {
    path: '/content/chat/:id/:i(i)?/:conversationID',
    // With this rule taking the desktop case, the next one, which has the same path and test, is
    // left with phones.
    when: (values) => standsAlone(values) && !vel.mobile,
    act: () => navigationMgr.goTo(vel.getHomeLink(), undefined, { isRedirect: true }),
  },
  {
    path: '/content/chat/:id/:i(i)?/:conversationID',
    when: standsAlone,
    page: 'vel.ui.widget.chatcomponents.Conversation',
    data: ({ id, conversationID }) => ({ installationID: id, conversationID }),
    // "i" is dropped after the word "conversation": /content/chat/conversation/i/42 is shown as
    // /content/chat/conversation/42.
    address: (_, { id, i, conversationID }) =>
      `/content/chat/${id}${i && id !== 'conversation' ? '/i' : ''}/${conversationID}`,
  },
  {
    path: '/content/chat/:id/:i(i)?/:conversationID?',
    kept: ({ id }) => cacheMgr.getView('chat', id),
    page: 'vel.ui.chat',
    data: (values) => ({ conversationID: values.conversationID, ...contentOwner(values) }),
  },
];
