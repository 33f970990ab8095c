/*
 * Lets people pick users and groups through one search box and lists the picks below it. Each name
 * in `entities` stands for a source; `load` asks them all at once, drops what is already chosen
 * and returns one headed group of options per source, with a closing line if one of them has more.
 * The component itself keeps only the typed query. The choice belongs to the caller: it comes in
 * as `value` and leaves as a new array through `onChange`, on adding as on removing.
 */
import { useState } from 'react';
import { api } from '../../core/api/api';
import type { Group, User } from '../../core/records/user';
import { i18n } from '../../core/texts/i18n';
import { UserPictureFromUser } from '../../toolkit/avatars/UserPictureFromUser';
import { getFullName, getUserText } from '../../toolkit/avatars/userNames';
import { Icon } from '../../toolkit/icons/Icon';
import { Highlighted } from '../kit/Highlighted';
import { SearchSelect } from '../kit/SearchSelect';
import { SelectedItemsList } from '../kit/SelectedItemsList';
import { searchComponents } from '../kit/selectLook';

interface EntityOption {
  /** The id. */
  value: string;
  label: string;
  /** "more" is a line that says so and can't be chosen. */
  type: 'user' | 'group' | 'more';
  /**
   * Set for people only; `EntityPicture` draws a portrait when it is there and an icon otherwise.
   */
  user?: User;
}

const SHOWN = 10;

type Page<Entity> = { data?: Entity[]; total?: number; offset?: number; links?: object };

interface Source {
  heading: string;
  load: (
    query: string,
    limit: number,
    userId: string,
  ) => PromiseLike<{ options: EntityOption[]; page: Page<unknown> }>;
}

const toGroup = ({ id, lastName }: Group): EntityOption => ({ value: id, label: lastName, type: 'group' });

/** Whether one of the names begins with one of the words. */
function isMeant(user: User, query: string): boolean {
  // Only the names are lowered here, so `query` must come in lower case, as `load` passes it.
  const names = (['firstName', 'lastName'] as const).map((field) => getUserText(user, field).toLowerCase());
  // One match is enough: "an be" finds Anna by its first word alone. An empty query splits into
  // one empty word, with which every name begins, so all users pass.
  return query.split(/\s+/).some((word) => names.some((name) => name.startsWith(word)));
}

const sources: Record<'users' | 'groups' | 'groupsVisible', Source> = {
  users: {
    heading: 'selects.entity-select.users.label',
    async load(query, limit) {
      const page = await api.getUsers({ enabled: true, limit, offset: 0, query });
      const options = page.data
        .filter((user) => isMeant(user, query))
        .map((user): EntityOption => ({ value: user.id, label: getFullName(user), type: 'user', user }));
      // The page goes along unfiltered, because `hasMore` counts what the server sent and not what
      // passed `isMeant`.
      return { options, page };
    },
  },
  groups: {
    heading: 'selects.entity-select.groups.label',
    async load(query, limit) {
      const page = await api.getManagedGroups({ limit, offset: 0, query });
      return { options: page.data.map(toGroup), page };
    },
  },
  groupsVisible: {
    heading: 'selects.entity-select.groups.label',
    async load(query, limit, userId) {
      const page = await api.getUserVisibleGroups(userId, { limit, offset: 0, query });
      return { options: page.data.map(toGroup), page };
    },
  },
};

/**
 * Either sign is enough, a "next" link or a total beyond the end of this page: 12 entries from
 * offset 0 with a total of 30 give 30 > 12. Missing numbers count as 0 and missing data as an
 * empty page, so an answer without any of them has no more.
 */
const hasMore = ({ links, total = 0, offset = 0, data = [] }: Page<unknown>): boolean =>
  Boolean(links && 'next' in links) || total > offset + data.length;

interface EntitySelectProps {
  entities: (keyof typeof sources)[];
  /** Whose groups "groupsVisible" offers. */
  userId?: string;
  value: EntityOption[];
  onChange: (options: EntityOption[]) => void;
  id?: string;
  placeholder?: string;
  'aria-label'?: string;
  isDisabled?: boolean;
}

function EntityPicture({ type, user }: EntityOption) {
  if (user) return <UserPictureFromUser user={user} size={24} />;
  return <Icon name={type === 'more' ? 'more' : 'group'} style={{ width: 24, textAlign: 'center' }} />;
}

/** People and groups that are searched for together, and listed below. */
export function EntitySelect(props: EntitySelectProps) {
  const { entities, userId = 'me', value, onChange, placeholder, ...attributes } = props;
  const [query, setQuery] = useState('');
  const load = async (input: string) => {
    const wanted = input.trim().toLowerCase();
    const chosen = new Set(value.map((option) => option.value));
    // The groups keep the order of `entities`, whichever answer comes first. If one request fails,
    // the whole load does.
    const answers = await Promise.all(
      entities.map(async (name) => {
        const { heading, load: ask } = sources[name];
        // Asks for as many extra as are chosen, since those may take up places on the page and are
        // dropped next. With 3 chosen it asks for 13, and 10 of 13 options are left even if all 3
        // are among them.
        const { options, page } = await ask(wanted, SHOWN + chosen.size, userId);
        const offered = options.filter((option) => !chosen.has(option.value)).slice(0, SHOWN);
        return { label: i18n.get(heading), options: offered, hasMore: hasMore(page) };
      }),
    );
    const label = i18n.get(wanted ? 'autocomplete.has-more.search' : 'autocomplete.has-more');
    // Added once after the groups, however many sources have more; `isOptionDisabled` below keeps
    // it from being chosen.
    const more: EntityOption[] = [{ value: '', label, type: 'more' }];
    return { options: [...answers, ...(answers.some((answer) => answer.hasMore) ? more : [])] };
  };
  // The box's own value stays null, so a pick doesn't settle in it but is appended to `value`.
  // What `load` offers depends on `value`, which is therefore handed on in `cacheUniqs` too. The
  // list below gets an `id` with each option, which is taken off again before the caller sees the
  // options.
  return (
    <div style={{ width: '100%' }}>
      <SearchSelect<EntityOption>
        {...attributes}
        components={searchComponents}
        value={null}
        inputValue={query}
        onInputChange={setQuery}
        loadOptions={load}
        cacheUniqs={[value]}
        {...(placeholder && { placeholder })}
        isOptionDisabled={({ type }) => type === 'more'}
        formatOptionLabel={(option, { inputValue }) => (
          <span style={{ display: 'flex', alignItems: 'center', gap: 'var(--space-2)' }}>
            <EntityPicture {...option} />
            <span>
              <Highlighted
                text={option.label}
                query={option.type === 'more' ? '' : inputValue.split(/\s+/)}
              />
            </span>
          </span>
        )}
        onChange={(option) => option && onChange([...value, option])}
      />
      <SelectedItemsList
        options={value.map((option) => ({ ...option, id: option.value }))}
        removeItemLabel={i18n.get('selects.result-list-select.remove-item.label')}
        onChange={(options) => onChange(options.map(({ id: _, ...option }) => option))}
      />
    </div>
  );
}
