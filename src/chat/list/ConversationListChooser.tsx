import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { DropDown } from './DropDown';

/** The lists of a chat, by the names of the links that load them. */
const lists = ['inbox', 'archive'] as const;
export type ListName = (typeof lists)[number];

export const getListItems = (): { value: ListName; title: string }[] =>
  lists.map((value) => ({ value, title: i18n.get(`widget.chat.inbox.conversation-chooser.${value}`) }));

interface ChooserProps {
  selected: ListName;
  onChange: (name: ListName) => void;
}

/** Lets people on desktops choose between the inbox and the archive. */
export function ConversationListChooser({ selected, onChange }: ChooserProps) {
  return (
    <div className="conversation-list-chooser">
      <DropDown className="filters" items={getListItems()} selected={selected} onSelect={onChange} />
    </div>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.ConversationListChooser': typeof ConversationListChooser;
  }
}
zarn.setModule('corvane.ui.widget.ConversationListChooser', ConversationListChooser);
