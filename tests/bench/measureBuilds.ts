/*
 * Measures several builds of the client side by side and returns rows of figures, with one value
 * per build in the order of apps. repeat runs a measurement in rounds and reduces it to medians;
 * measureBuilds turns those into ratios to a bare page, KiB and counts. A limit is only passed
 * along here, not enforced.
 */
import type { App } from '../harness/startApp';
import { measureLike } from './measureLike';
import { measureLongFeed } from './measureLongFeed';
import { measureOnPhone, measureWork } from './measureStart';
import { measureVisit, visitNames } from './measureVisits';

interface Figure {
  /**
   * Some names say 'The same', so such a figure has to stay behind the one it refers to.
   */
  name: string;
  /** One for each build. */
  values: number[];
  limit?: number;
}

/** How often what depends on the machine is measured; the median counts. */
const ROUNDS = Number(process.env.ROUNDS || 15);

/**
 * Sorts the given array in place, so callers pass a fresh one. Of 15 values it takes index 7, the
 * eighth; of 4, index 2, the upper of the middle two.
 */
const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** Measures each app so many times, in turn, and gives the median of each value. */
async function repeat<Name extends string>(
  apps: App[],
  rounds: number,
  measure: (app: App) => Promise<Record<Name, number>>,
): Promise<Record<Name, number>[]> {
  const results = apps.map((): Record<Name, number>[] => []);
  for (let round = 0; round < rounds; round++) {
    // The builds take turns within a round, so a machine that slows down over time burdens them
    // alike.
    for (const [index, app] of apps.entries()) results[index].push(await measure(app));
  }
  return results.map((all) => {
    const names = Object.keys(all[0]) as Name[];
    // Each value gets its own median, so shown and usable may stem from different rounds.
    const medians = names.map((name) => [name, median(all.map((result) => result[name]))]);
    return Object.fromEntries(medians) as Record<Name, number>;
  });
}

/** The start beside that of the bare page. */
async function measureBoth(app: App, measure: typeof measureWork) {
  const client = await measure(app, 'client');
  const { shown: bare } = await measure(app, 'bare');
  return { ...client, bare };
}

/** All figures, of each build. */
export async function measureBuilds(apps: App[]): Promise<Figure[]> {
  const starts = await repeat(apps, ROUNDS, (app) => measureBoth(app, measureWork));
  const onPhone = await repeat(apps, ROUNDS, (app) => measureBoth(app, measureOnPhone));
  if (process.env.VERBOSE) console.log({ starts, onPhone });
  // Dividing by the bare page takes out much of the machine's own speed: 600 ms against 200 ms
  // gives 3, equal to the first limit.
  const figures: Figure[] = [
    {
      name: 'Work until the first post after a cold start, times a bare page',
      values: starts.map(({ shown, bare }) => shown / bare),
      limit: 3,
    },
    {
      name: 'The same until that post can be liked',
      values: starts.map(({ usable, bare }) => usable / bare),
    },
    {
      name: 'Time until the first post over a mobile network, times a bare page',
      values: onPhone.map(({ shown, bare }) => shown / bare),
    },
    {
      name: 'The same until that post can be liked',
      values: onPhone.map(({ usable, bare }) => usable / bare),
    },
    {
      name: 'Scripts until then, compressed, in KiB',
      values: starts.map(({ scriptBytes }) => scriptBytes / 1024),
      limit: 164,
    },
  ];
  for (const name of visitNames) {
    // With 15 rounds, each visit is measured 5 times.
    const visits = await repeat(apps, Math.ceil(ROUNDS / 3), (app) => measureVisit(app, name));
    figures.push(
      { name: `First visit to ${name} over that network, in ms`, values: visits.map(({ time }) => time) },
      { name: 'Rounds of requests until then', values: visits.map(({ rounds }) => rounds) },
    );
  }
  const feeds = await repeat(apps, 1, measureLongFeed);
  // measureLike gives a plain number, wrapped here because repeat takes its medians by name.
  const likes = await repeat(apps, 1, async (app) => ({ frames: await measureLike(app) }));
  return [
    ...figures,
    {
      name: 'Rows in the document at any time, of 10,000 posts',
      values: feeds.map(({ mostRows }) => mostRows),
      limit: 60,
    },
    {
      name: 'Memory that a loaded post takes, in KiB',
      values: feeds.map(({ bytesPerPost }) => bytesPerPost / 1024),
    },
    {
      name: 'Posts that were missing or came twice',
      values: feeds.map(({ wrongPosts }) => wrongPosts),
      limit: 0,
    },
    { name: 'Frames until a like answers the finger', values: likes.map(({ frames }) => frames), limit: 2 },
  ];
}
