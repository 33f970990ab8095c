/*
 * Lets signed-in people write posts and change posts and pages. Each route finds the reader and
 * the record, checks the right, passes the body through read(), changes the stored object in place
 * and shows the result to its writer. New posts and edits share change(), which leaves it to
 * decidePublication what becomes of a draft or a planned time. Pages merge their contents the same
 * way but set their few other fields themselves. A hook calls followPlans before the handlers, so
 * they find posts whose time has come already dealt with.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { InstallationInput } from '../../src/core/api/installations';
import type { LocalizedMap } from '../../src/core/records/localized';
import type { PostInput } from '../../src/core/records/post';
import type { Backend } from '../Backend';
import { newId } from '../data/ids';
import { decidePublication, followPlans } from '../data/publication';
import type { PostSettings, StoredPost, World } from '../data/World';
import { originOf } from '../protocol/answers';
import { readerOf } from '../protocol/identity';
import { forbidden, missing, notFound } from '../protocol/ServerError';
import { showPage } from '../show/showPage';
import { mayChange, mayContribute, showPost } from '../show/showPost';
import { mayEdit } from '../show/showUser';

/**
 * The body may be null because a request can come without one; read() refuses it then.
 */
type Writing<Body> = { Params: { id: string }; Body: Body | null };

/**
 * The settings that change() copies by name. `as const` keeps the names literal, so they can index
 * both the input and the stored settings.
 */
const switches = ['commentingEnabled', 'likingEnabled', 'acknowledgingEnabled', 'sharingEnabled'] as const;

/** How people write posts and pages. */
export function writing(server: FastifyInstance, { world }: Backend): void {
  server.addHook('onRequest', async () => followPlans(world));

  server.post<Writing<PostInput>>('/api/installations/:id/articles', async (request) => {
    const reader = readerOf(request);
    const channel = world.channels.get(request.params.id);
    if (!channel) throw notFound('Channel');
    if (!mayContribute(reader)) throw forbidden('Only editors and contributors can write here');
    const { contents, ...settings } = read(request, request.body);
    // An empty object is refused like an absent one: a new post has to name at least one language.
    if (!contents || !Object.keys(contents).length) throw missing('contents');
    const now = new Date().toISOString();
    const post: StoredPost = {
      id: newId(),
      channelID: channel.id,
      authorID: reader.id,
      contents: {},
      published: now,
      updated: now,
      highlighted: false,
      likedBy: new Set(),
      acknowledgedBy: new Set(),
    };
    // A new post begins among the drafts, with empty contents. Then change() fills it as it would
    // for an edit and ends in decidePublication.
    world.drafts.set(post.id, post);
    // A copy still names the channel that it comes from.
    change(world, post, { contents, ...settings, channelID: channel.id });
    return showPost(world, reader, post, 'whole');
  });

  server.put<Writing<PostInput>>('/api/posts/:id', async (request) => {
    const reader = readerOf(request);
    // One route serves both states, with drafts looked up before published posts.
    const post = world.drafts.get(request.params.id) ?? world.posts.get(request.params.id);
    if (!post) throw notFound('Post');
    if (!mayChange(reader, post)) throw forbidden('This post is somebody else’s');
    change(world, post, read(request, request.body));
    return showPost(world, reader, post, 'whole');
  });

  server.put<Writing<InstallationInput>>('/api/installations/:id', async (request) => {
    const reader = readerOf(request);
    const page = world.pages.get(request.params.id);
    if (!page) throw notFound('Page');
    if (!mayEdit(reader)) throw forbidden('Only editors can change pages');
    const { contents = {}, config, published } = read(request, request.body);
    page.contents = mergeContents(page.contents, contents);
    // Replaces the whole config, unlike contents, which are merged by language and field.
    if (config) page.config = config;
    // The value sent acts only as a signal: the page gets the present time, whatever time the
    // client names.
    if (published) page.published = new Date().toISOString();
    page.updated = laterThan(page.updated);
    return showPage(reader, page);
  });
}

/** What the client sends, with the backend's own addresses as the plain paths that records hold. */
function read<Body>(request: FastifyRequest, body: Body | null): Body {
  if (!body) throw missing('body');
  // Working on the serialized body reaches addresses at any depth, even inside HTML text: the
  // server's origin followed by `/media/a.png` becomes `/media/a.png`. The result is a new object,
  // so request.body stays as it was.
  return JSON.parse(JSON.stringify(body).replaceAll(`${originOf(request)}/`, '/'));
}

/** Takes over what is given; everything else stays. */
function change(world: World, post: StoredPost, { contents, ...input }: PostInput): void {
  if (contents) post.contents = mergeContents(post.contents, contents);
  // A channel that the world doesn't know is passed over without an error, and the post stays
  // where it is.
  if (input.channelID && world.channels.has(input.channelID)) post.channelID = input.channelID;
  // Compared with undefined rather than tested for truth, so that false can take the highlight
  // away. The switches below follow the same rule.
  if (input.highlighted !== undefined) post.highlighted = input.highlighted;
  if (input.source) post.source = { ...post.source, ...input.source };
  const settings: PostSettings = { ...post.settings };
  for (const name of switches) if (input[name] !== undefined) settings[name] = input[name];
  if (input.sharingURLs) {
    const { sharingURLs } = input;
    // The links may come as an object or as the JSON text of one.
    const given = typeof sharingURLs === 'string' ? JSON.parse(sharingURLs) : sharingURLs;
    // An empty or absent default link becomes undefined, which clears the one stored before.
    settings.sharedLink = given.default || undefined;
  }
  post.settings = settings;
  post.updated = laterThan(post.updated);
  // Comes last, when channel, contents and settings are in place. The input handed on no longer
  // holds the contents.
  decidePublication(world, post, input);
}

/** Languages and fields that aren't named stay; null takes a language away. */
function mergeContents<Content extends object>(
  stored: LocalizedMap<Content> = {},
  changes: { [locale: string]: Content | null },
): LocalizedMap<Content> {
  const merged = { ...stored };
  for (const [locale, content] of Object.entries(changes)) {
    // With title A and teaser B stored for a language, sending only title C gives C and B; sending
    // null for that language drops both.
    if (content) merged[locale] = { ...merged[locale], ...content };
    else delete merged[locale];
  }
  return merged;
}

/** The present, and always after the last change: clients compare these times. */
function laterThan(updated = ''): string {
  const now = new Date().toISOString();
  // ISO times in UTC sort as text in the order of time, so comparing strings is enough. If the
  // last change ended in `10.500Z` and the clock still shows the same millisecond, the result ends
  // in `10.501Z`.
  return now > updated ? now : new Date(Date.parse(updated) + 1).toISOString();
}
