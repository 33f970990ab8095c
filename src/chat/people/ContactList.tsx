/*
 * Draws what a `ContactSearch` has found, with a note for an empty result or a spoken count. It
 * keeps no state: the entries come from `search`, the marks from `choice`, and a click leaves
 * through `onChoose`. Both objects are changed in place, which React doesn't notice, so the owner
 * has to draw the list again after each change.
 */
import { memo } from 'react';
import { sanitizeFlat } from '../../core/dom/sanitize';
import type { User } from '../../core/records/user';
import { useTranslate } from '../../core/slots/i18nSlot';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { activationHandlers } from '../../toolkit/buttons/activationHandlers';
import { Icon } from '../../toolkit/icons/Icon';
import { name } from '../../toolkit/names/names';
import { Spoken } from '../../toolkit/spoken/Spoken';
import { HandBuilt } from '../HandBuilt';
import type { ContactSearch } from './ContactSearch';
import type { MemberEntry } from './MemberEntry';
import type { ChoiceState, ParticipantChoice } from './ParticipantChoice';

interface ContactListProps {
  search: ContactSearch;
  choice: ParticipantChoice;
  groupMode: boolean;
  /** The new group is on its way. */
  isCreating: boolean;
  /**
   * Should stay the same function from one drawing to the next; a new one makes the memo of every
   * row useless.
   */
  onChoose: (id: string) => void;
}

/** The colleagues and groups that a search has found, to be chosen. */
export function ContactList({ search, choice, groupMode, isCreating, onChoose }: ContactListProps) {
  const translate = useTranslate();
  // Undefined and 0 both leave the spoken part empty; 1 has a text of its own, and 3 goes into the
  // general one as its number.
  const { found } = search;
  return (
    <>
      <div role="status">
        {search.isEmpty ? (
          <p className="blank-slate">{translate('widget.chat.contacts.blankslate.search')}</p>
        ) : (
          <Spoken>
            {Boolean(found) && translate(found === 1 ? 'search.result.single' : 'search.result', found)}
          </Spoken>
        )}
      </div>
      <div
        className={isCreating ? 'contact-list loading' : 'contact-list'}
        {...(groupMode
          ? { role: 'group', 'aria-label': translate('widget.chat.contacts.select.group') }
          : { role: 'listbox', 'aria-label': translate('widget.chat.contacts.select.direct') })}
      >
        {search.entries.map((entry) => (
          <Contact
            key={entry.id}
            entry={entry}
            groupMode={groupMode}
            onChoose={onChoose}
            {...choice.getState(entry.id)}
          />
        ))}
        <HandBuilt element={search.box.autocomplete.statusEl} />
      </div>
    </>
  );
}

/**
 * The state arrives as single booleans. `memo` compares props one by one, so a row is left alone
 * when its values are the same, even if `getState` made a new object.
 */
interface ContactProps extends ChoiceState, Pick<ContactListProps, 'groupMode' | 'onChoose'> {
  entry: MemberEntry;
}

/** A colleague or a group. There can be thousands, and a choice changes one of them. */
const Contact = memo(function Contact(props: ContactProps) {
  const { entry, groupMode, onChoose, isChosen, isFixed, isChanging } = props;
  const isGroup = entry.type === 'group';
  // True only for users. For a group the parts below are read too, but `place` stays empty, and
  // the picture and name take the other branch.
  const user = entry.entity as User;
  const about = [user.location, user.department, user.position].map((part) => sanitizeFlat(part));
  // Empty parts leave no stray dash: "Berlin", no department and "Editor" become "Berlin -
  // Editor".
  const place = isGroup ? '' : about.filter(Boolean).join(' - ');
  // A checkbox tells its state by `aria-checked`, an option by `aria-selected`. Fixed rows can be
  // reached with Tab as well; the handler below stops before `onChoose` for them and for rows
  // still changing.
  const role = groupMode
    ? { role: 'checkbox', tabIndex: 0, 'aria-checked': isChosen }
    : { role: 'option', tabIndex: 0, 'aria-selected': isChosen };
  return (
    <div
      className={['contact', isChosen && 'selected', isFixed && 'disabled'].filter(Boolean).join(' ')}
      data-user-id={isGroup ? undefined : entry.id}
      data-group-id={isGroup ? entry.id : undefined}
      {...role}
      aria-disabled={isFixed}
      aria-busy={isChanging}
      {...activationHandlers(() => isFixed || isChanging || onChoose(entry.id))}
    >
      {isGroup ? <Icon name="group" className="group-pic" /> : <LegacyUserPicture user={user} size={36} />}
      <div className="info">
        <span className="name" dir="auto">
          {isGroup ? entry.title : name(user)}
        </span>
        {place && <small>{place}</small>}
      </div>
      <Icon name="checkmark" className="checkmark" />
    </div>
  );
});
