import { createRoot } from 'react-dom/client';
import type { PagedList } from '../../../src/core/records/paging';
import type { Channel } from '../../../src/core/records/post';

/** The least that a page of the same framework does to show the feed: ask for it, and show its texts. */
async function start(): Promise<void> {
  const session = JSON.parse(localStorage.getItem(`${location.origin}|sessionInfo`) ?? '{}');
  const headers = { 'Corvane-App': 'kesmo', 'Corvane-Session': session.sessionID };
  const answer = await fetch(`/api/menu/${location.hash.slice(1)}/newsfeed?feedType=dashboard&limit=15`, {
    headers,
  });
  const { data } = (await answer.json()) as PagedList<Channel>;
  const texts = data
    .flatMap(({ articles }) => articles?.data ?? [])
    .map(({ id, contents }) => ({ id, ...contents?.en_US }));
  createRoot(document.body).render(
    texts.map(({ id, title, teaser }) => (
      <article key={id}>
        <h2>{title}</h2>
        <p>{teaser}</p>
      </article>
    )),
  );
}

void start();
