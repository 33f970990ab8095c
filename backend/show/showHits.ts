/*
 * Lists whatever a search can look through, as one function for each type of result in showHits.
 * Each function takes the world and the reader and returns hits whose title and content are for
 * display and whose text is for matching. Texts pass through inLanguage first, so the same entry
 * can give different hits to two readers. Menu entries are walked by showPages, which calls itself
 * for folders and carries the path down as breadcrumbs.
 */
import type { MenuNode } from '../../src/core/records/menu';
import type { SearchResult, SearchResultType } from '../../src/core/records/search';
import { launchpadApps } from '../data/launchpad';
import { forEverybody, toMarkup, toText } from '../data/plainText';
import { mayOpen } from '../data/visitor';
import type { Person, World } from '../data/World';

/** A search result with all that is searched besides its title. */
export interface Hit extends SearchResult {
  text: string;
}

type Show = (world: World, reader: Person) => Hit[];

/** All that can be found, in the reader's language. */
export const showHits: Record<Exclude<SearchResultType, 'content'>, Show> = {
  // People who are still pending are left out. The department goes only into text, so it can be
  // found without being displayed.
  user: ({ people }) =>
    [...people.values()]
      .filter(({ isPending }) => !isPending)
      .map(({ id, firstName, lastName, position, department, location }) => ({
        id,
        type: 'user',
        title: toMarkup(`${firstName} ${lastName}`),
        content: toMarkup(`${position}, ${location}`),
        text: toMarkup(`${position} ${department} ${location}`),
        link: `/profile/${id}`,
        authorId: id,
      })),

  post: ({ posts }, reader) =>
    [...posts.values()].map((post) => {
      const { title, image, ...texts } = inLanguage(post.contents, reader) ?? {};
      // Both texts go through forEverybody before they are used for title, content or text, so
      // that all three are built from the same filtered version.
      const [teaser, content] = [texts.teaser, texts.content].map(forEverybody);
      const picture = image?.thumb?.url;
      // A short notice has its title in the text.
      const [headline, ...rest] = content.split(/(?<=<\/\w+>)/);
      // A post without a title is cut after each closing tag: of two paragraphs the first becomes
      // the title and the second alone the content, so the headline isn't repeated. A teaser, if
      // there is one, takes precedence as content in both cases.
      return {
        id: post.id,
        type: 'post',
        title: title || shorten(headline),
        content: teaser || shorten(title ? content : rest.join('')),
        text: `${teaser} ${content}`,
        link: `/content/news/article/${post.id}`,
        updatedAt: post.updated,
        icon: { char: 'N' },
        image: picture ? { type: 'image', href: picture } : undefined,
      };
    }),

  installation: (world, reader) => world.menu.flatMap((entry) => showPages(world, reader, entry)),

  launchpadApp: (_, reader) =>
    launchpadApps.map(({ id, url, image, enforceNewWindow, content }) => {
      const { title = '', description = '' } = inLanguage(content, reader) ?? {};
      const picture = image?.icon?.url;
      return {
        id,
        type: 'launchpadApp',
        title: toMarkup(title),
        content: toMarkup(description),
        text: toMarkup(description),
        link: url,
        image: picture ? { type: 'image', href: picture } : undefined,
        enforceNewWindow,
      };
    }),
};

/** The pages of a menu entry and of those below it, each with the folders that lead there. */
function showPages(
  world: World,
  reader: Person,
  node: MenuNode,
  folders: SearchResult['breadcrumbs'] = [],
): Hit[] {
  // This check comes before the descent, so a folder that the reader may not open hides everything
  // below it as well.
  if (!mayOpen(reader, node)) return [];
  const { id, config, nodeType, pluginID, installationID = '', children } = node;
  const title = toMarkup(inLanguage(config?.localization, reader)?.title ?? '');
  if (nodeType === 'folder') {
    // A new array for each folder keeps siblings from seeing each other's path. A page in folder B
    // within folder A gets the breadcrumbs A, B; the folders themselves give no hits.
    const trail = [...folders, { title, link: `/content/menu/${id}` }];
    return (children?.data ?? []).flatMap((child) => showPages(world, reader, child, trail));
  }
  const page = world.pages.get(installationID);
  const content = forEverybody(inLanguage(page?.contents, reader)?.content);
  return [
    {
      id,
      type: 'installation',
      title,
      content: shorten(content),
      text: content,
      link: (pluginID === 'link' && page?.targetURL) || `/content/${pluginID}/${id}`,
      updatedAt: page?.updated,
      breadcrumbs: folders.length ? folders : undefined,
      icon: { char: config?.icon ?? 'n' },
    },
  ];
}

/**
 * A locale such as de_AT picks de_DE, and any other or none picks en_US. If that language is
 * missing, the first one present is used, so the result is undefined only when there are no texts.
 */
const inLanguage = <Content>(
  texts: Record<string, Content> | undefined,
  { config }: Person,
): Content | undefined =>
  texts?.[config.locale?.startsWith('de') ? 'de_DE' : 'en_US'] ?? Object.values(texts ?? {})[0];

/**
 * The cut is made in plain text, at 200 characters, because cutting markup could end in the middle
 * of a tag.
 */
const shorten = (markup?: string) => toMarkup(toText(markup).slice(0, 200));
