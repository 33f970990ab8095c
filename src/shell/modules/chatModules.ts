/*
 * Maps the registry names of the chat to functions that import a file when called and return one
 * export of it. Reading the table loads no chat code.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

export const chatModules: ModuleLoaders = {
  // The key is what callers ask for and may differ from the export: 'vel.ui.chat' gives ChatPage,
  // and the key ending in Conversation gives ConversationView.
  ChatMicroFrontendPage: () =>
    import('../../chat/frontend/ChatMicroFrontendPage').then((module) => module.ChatMicroFrontendPage),
  ChatOptOutPage: () => import('../../chat/page/ChatOptOutPage').then((module) => module.ChatOptOutPage),
  'vel.ui.chat': () => import('../../chat/page/ChatPage').then((module) => module.ChatPage),
  'corvane.ui.widget.MemberAutocomplete': () =>
    import('../../chat/people/MemberAutocomplete').then((module) => module.MemberAutocomplete),
  'vel.ui.widget.chatcomponents.AutocompleteSearch': () =>
    import('../../chat/people/AutocompleteSearch').then((module) => module.AutocompleteSearch),
  'vel.ui.widget.chatcomponents.Contacts': () =>
    import('../../chat/people/Contacts').then((module) => module.Contacts),
  'vel.ui.widget.chatcomponents.Conversation': () =>
    import('../../chat/conversation/ConversationView').then((module) => module.ConversationView),
  'vel.ui.widget.chatcomponents.GroupSettings': () =>
    import('../../chat/groups/GroupSettings').then((module) => module.GroupSettings),
};
