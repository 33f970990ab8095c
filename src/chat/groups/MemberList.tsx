/*
 * Renders a group's members as React rows, with a row for adding people on top when the viewer is
 * an administrator. The panel supplies the group and the rights, and clicks go to addMembers and
 * chooseMember, which change the group's record and ask the panel to update. The component's own
 * state covers just how much of the list shows and whether the picker is opening, so a changed
 * record appears when the component renders again.
 */
import { type MouseEvent, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import type { Participant } from '../../core/records/conversation';
import type { Group, User } from '../../core/records/user';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { Icon } from '../../toolkit/icons/Icon';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import { Loader } from '../../toolkit/loader/Loader';
import { groupName, name } from '../../toolkit/names/names';
import { useAction } from '../../toolkit/ui/useAction';
import { addMembers, chooseMember } from './changeMembers';
import { getText } from './getText';
import { getMemberActions } from './groupRoles';
import { getRowClass, type SettingsPanel } from './SettingsPanel';

/** So many members show at first. */
const FEW = 5;

/** Who takes part in a group, and who looks after it. */
export function MemberList({ panel }: { panel: SettingsPanel }) {
  const [showsAll, setShowsAll] = useState(false);
  // The flag drives the loader in the add row while addMembers is running.
  const [isOpening, openContacts] = useAction(() => addMembers(panel));
  const element = useRef<HTMLDivElement>(null);
  const { group, isAdministered } = panel;
  const members = group.participants?.data ?? [];
  const shown = showsAll ? members : members.slice(0, FEW);
  // The add row takes index 0 and moves the members down by one. With 5 members shown to an
  // administrator, length is 6, the members have indexes 1 to 5, and the one at 5 gets the class
  // 'last'.
  const before = isAdministered ? 1 : 0;
  const length = before + shown.length;
  const showAll = () => {
    // The new rows must be in the DOM before the next line looks for them; an ordinary state
    // update would be rendered only after this handler.
    flushSync(() => setShowsAll(true));
    // Index 5 is the first row just revealed. It takes the focus because the button that had it
    // goes away.
    element.current?.querySelectorAll<HTMLElement>('[data-member-id]')[FEW]?.focus();
  };
  return (
    <div ref={element} className="members">
      <div className="settings-list">
        {isAdministered && (
          <button type="button" className={getRowClass('item add', 0, length)} onClick={openContacts}>
            <Icon name="invite" className="member-icon" />
            {getText('edit')} ...
            {isOpening && <Loader />}
          </button>
        )}
        {shown.map((member, index) => (
          <MemberRow
            key={member.id}
            panel={panel}
            member={member}
            className={getRowClass('item', before + index, length)}
          />
        ))}
      </div>
      {shown.length < members.length && (
        <button type="button" className="show-all" onClick={showAll}>
          {getText('show-all')}
        </button>
      )}
    </div>
  );
}

interface MemberRowProps {
  panel: SettingsPanel;
  member: Participant;
  className: string;
}

function MemberRow({ panel, member, className }: MemberRowProps) {
  const { id, entityType = 'user', links } = member;
  const isUser = entityType === 'user';
  const actions = getMemberActions(panel.group, member, panel.isAdministered);
  const opensDialog = actions.some((action) => action.id !== 'openProfile');
  // False when there is nothing to do with the member; the filter below then drops it from the
  // class names.
  const leadsOn = actions.length > 0 && (opensDialog ? 'clickable with-dialog' : 'clickable with-arrow');
  // Shared by the link and the button, so both kinds of row look and react by the same rules.
  const attributes = {
    className: [className, `type-${entityType}`, leadsOn].filter(Boolean).join(' '),
    'data-member-id': id,
    'aria-haspopup': opensDialog ? ('dialog' as const) : undefined,
    onClick: (event: MouseEvent) => {
      if (opensElsewhere(event)) return;
      // The link has its own target for clicks that open elsewhere; a plain click must not follow
      // it as well as run chooseMember.
      event.preventDefault();
      chooseMember(panel, member);
    },
  };
  const content = (
    <>
      {isUser ? (
        <LegacyUserPicture user={member as User} size={32} />
      ) : (
        <Icon name="group" className="member-icon" />
      )}
      <span className="title" dir="auto">
        {isUser ? name(member as User) : groupName(member as Group, true, 'flat')}
      </span>
      {links?.admin && <span className="badge">{getText('admin.badge')}</span>}
    </>
  );
  return isUser ? (
    <a href={`/profile/${encodeURIComponent(id)}`} target="_blank" rel="noreferrer" {...attributes}>
      {content}
    </a>
  ) : (
    <button type="button" disabled={!actions.length} {...attributes}>
      {content}
    </button>
  );
}
