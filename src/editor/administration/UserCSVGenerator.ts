/*
 * Builds a CSV list of users and a data address to save it under. Each column joins a title with a
 * function that reads its cell from a user, so the line of titles and the rows keep the same
 * order. The columns come from the profile fields of the branch, the switches in the options, the
 * group ids and the tags found among the users. Every cell, titles included, passes through
 * escapeValue.
 */
import { sanitizeFlat } from '../../core/dom/sanitize';
import type { MediaImage } from '../../core/records/media';
import type { User } from '../../core/records/user';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';

type Switch =
  | 'renderUserTags'
  | 'renderInviteMail'
  | 'renderInviteCode'
  | 'renderUsername'
  | 'renderRecoveryCode'
  | 'renderRecoveryCodeExpiration'
  | 'renderBranchRole'
  | 'renderAcknowledgeDate';

/** A user, with the time at which they took note of a post. */
export interface ListedUser extends User {
  acknowledgeDate?: string;
}

interface Column {
  title: string;
  read: (user: ListedUser) => unknown;
}

/** Phone numbers and amounts begin with a sign, too; anything else after one could be a formula. */
const formula = /^[=@\t\r]|^[+-](?![\d\s()./-]*$)/;

function escapeValue(value: unknown): string {
  // False, 0 and missing values all become an empty cell.
  if (!value) return '';
  const text = String(value).replaceAll('"', '""');
  // A leading apostrophe makes spreadsheets take the cell as text: =A1 becomes '=A1, whereas +49
  // (30) 123 and -5 stay as they are.
  const safe = formula.test(text) ? `'${text}` : text;
  // Quotes enclose a value with a separator, a quote or an apostrophe, so a"b, whose quote was
  // doubled above, ends as "a""b". The semicolon counts because some spreadsheets separate by it.
  return /[,"';]/.test(safe) ? `"${safe}"` : safe;
}

const named = (name: string, read: Column['read']): Column => ({
  title: i18n.get(`users.export.column.${name}`),
  read,
});

/** The time at which the code ends, which is -1 for one that stays valid. */
function readExpiration({ recoveryCode }: ListedUser): string {
  const { expires } = recoveryCode ?? {};
  // A string of digits such as '86400000' is read as milliseconds. Any other string makes Number
  // give NaN and goes to Date unchanged.
  return expires && Number(expires) !== -1 ? new Date(Number(expires) || expires).toISOString() : '';
}

/** The columns that can be switched on, in their order. */
const further: [Switch, name: string, Column['read']][] = [
  [
    'renderInviteMail',
    'primaryEmailAddress',
    (user) => authMgr.getPrimaryEmailAddress(user) || user.verificationCode?.mail,
  ],
  ['renderUsername', 'username', (user) => user.userName?.value],
  ['renderBranchRole', 'branchRole', (user) => user.branchRole?.replace(/^VelBranch|Role$/g, '')],
  ['renderInviteCode', 'inviteCode', (user) => user.secret?.plain],
  ['renderRecoveryCode', 'recoveryCode', (user) => user.recoveryCode?.plain],
  ['renderRecoveryCodeExpiration', 'recoveryCodeExpiration', readExpiration],
  ['renderAcknowledgeDate', 'acknowledgeDate', (user) => sanitizeFlat(user.acknowledgeDate)],
];

/**
 * The avatar is kept apart from the other fields because its column comes last in the list.
 */
function getProfileColumns(): { fields: Column[]; avatar: Column[] } {
  const columns = authMgr.getSortedBranchProfileFields().map((field) => {
    const { slug } = field;
    const title = authMgr.isSystemBranchProfileField(field)
      ? i18n.get(`profile.systemField.${slug}.title`)
      : (i18n.getContent(field.localization)?.title ?? slug);
    const read = ({ profile }: ListedUser) => {
      const value = (profile as Record<string, unknown> | undefined)?.[slug];
      // This value is an image record and not a text, so the cell gets the address of the
      // original.
      if (slug === 'avatar') return (value as MediaImage | undefined)?.original?.url;
      // Line breaks become spaces, since escapeValue puts no quotes around them and a break would
      // start another row.
      return sanitizeFlat(
        String(value ?? '')
          .replace(/[\r\n]/g, ' ')
          .trim(),
      );
    };
    return { slug, title, read };
  });
  return {
    fields: columns.filter(({ slug }) => slug !== 'avatar'),
    avatar: columns.filter(({ slug }) => slug === 'avatar'),
  };
}

/** Lists users for a spreadsheet. */
export class UserCSVGenerator {
  /**
   * A switch that is not named counts as off.
   */
  constructor(private options: { [Name in Switch]?: boolean } = {}) {}

  /** The list with a line of titles, and a column for each of the groups; nothing without users. */
  getCSV(
    users: ListedUser[] = [],
    groups: { id: string; name: string }[] = [],
    groupIDs: string[] = [],
  ): string | undefined {
    // Without users getLink turns this into an empty string instead of an address.
    if (users.length === 0) return undefined;
    const columns = this.getColumns(users, groups, groupIDs);
    const rows = [
      columns.map(({ title }) => title),
      ...users.map((user) => columns.map(({ read }) => read(user))),
    ];
    return rows.map((row) => `${row.map(escapeValue).join(',')}\n`).join('');
  }

  /** An address under which a browser saves the list. */
  getLink(list: string | ListedUser[], groups?: { id: string; name: string }[]): string {
    const text = typeof list === 'string' ? list : this.getCSV(list, groups);
    // The byte order mark tells spreadsheets that the text is UTF-8. Encoding keeps characters
    // such as # and % from cutting off or changing the address.
    return text ? `data:text/csv;charset=utf-8,\uFEFF${encodeURIComponent(text)}` : '';
  }

  dispose(): void {
    // Lists made after this lack the switched columns and the tags.
    this.options = {};
  }

  private getColumns(
    users: ListedUser[],
    groups: { id: string; name: string }[],
    groupIDs: string[],
  ): Column[] {
    const { fields, avatar } = getProfileColumns();
    // One user with an external id is enough for the column; the others get an empty cell.
    const hasExternalIDs = users.some(({ externalID }) => externalID);
    const tags = this.options.renderUserTags ? users.flatMap((user) => user.tags ?? []) : [];
    // Each tag gets one column, in the order of first appearance: a and tag:x on one user, b and a
    // on the next give the columns a and b.
    const ownTags = [...new Set(tags)].filter((tag) => !/^(profile|tag):/.test(tag));
    return [
      ...(hasExternalIDs ? [named('externalID', (user) => sanitizeFlat(user.externalID))] : []),
      ...fields,
      ...further.filter(([name]) => this.options[name]).map(([, name, read]) => named(name, read)),
      ...groupIDs.map((id) => ({
        title: i18n.get('users.export.group.prefix') + (groups.find((group) => group.id === id)?.name ?? id),
        // Members get "true", the others an empty cell, as escapeValue drops false.
        read: (user: ListedUser) => user.groupIDs?.includes(id),
      })),
      named('created', (user) => sanitizeFlat(user.created)),
      named('status', (user) => sanitizeFlat(user.status)),
      ...ownTags.map((tag) => ({
        title: i18n.get('users.export.tag.prefix') + tag,
        read: (user: ListedUser) => user.tags?.includes(tag),
      })),
      ...avatar,
    ];
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.UserCSVGenerator': typeof UserCSVGenerator;
  }
}
zarn.deploy('vel.ui.widget.UserCSVGenerator', () => UserCSVGenerator);
