import { api } from '../../core/api/api';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Loader } from '../../toolkit/loader/Loader';
import { HandBuilt } from '../HandBuilt';
import { PanelHeader } from '../PanelHeader';
import { ContactList } from './ContactList';
import type { ContactSearch } from './ContactSearch';
import type { ContactsOptions } from './ContactsOptions';
import type { ParticipantChoice } from './ParticipantChoice';

interface ContactsPanelProps extends Pick<ContactsOptions, 'headless' | 'editMode'> {
  title: string;
  groupMode: boolean;
  search: ContactSearch;
  choice: ParticipantChoice;
  isCreating: boolean;
  onChoose: (id: string) => void;
  /** Leads from the choice of one colleague to that of a group, and from there to the conversation. */
  onGoOn: () => void;
  onClose: (event: Event) => void;
}

/** The picker below the page's header, which phones have: the search, how many are chosen, and whom the search has found. */
export function ContactsPanel({ title, headless, editMode, onGoOn, onClose, ...list }: ContactsPanelProps) {
  const { groupMode, search, choice, isCreating } = list;
  const translate = useTranslate();
  const isInDialog = Boolean(editMode) && !vel.mobile;
  const count = groupMode && (
    // biome-ignore lint/a11y/useValidAriaRole lint/a11y/noNoninteractiveTabindex: some screen readers read it in one go.
    <div className="meta" role="text" tabIndex={0}>
      {choice.describe()}
      {isCreating && <Loader />}
    </div>
  );
  return (
    <>
      {isInDialog && count}
      {!vel.mobile && !headless && (
        <PanelHeader title={title} backLabel={translate('widget.chat.contacts.back')} onClose={onClose}>
          <button
            type="button"
            className="light no-styles text-button"
            aria-label={translate('widget.chat.conversation.create.group.label')}
            disabled={groupMode && !choice.size}
            onClick={onGoOn}
          >
            {translate(`widget.chat.contacts.${groupMode ? 'done' : 'group'}`)}
          </button>
        </PanelHeader>
      )}
      {api.search.available && <HandBuilt element={search.box.getWidget()} />}
      {!isInDialog && count}
      <div className={`page-content scrolling${isInDialog ? ' scrollable' : ''}`}>
        <ContactList {...list} />
      </div>
    </>
  );
}
