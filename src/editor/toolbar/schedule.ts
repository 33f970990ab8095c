import type { Post } from '../../core/records/post';
import { dateIsPast } from '../../toolkit/dates/formatDate';

/** When a post appears or disappears on its own. While it is switched off, its date is kept for another try. */
export interface PlannedDate {
  isOn: boolean;
  date?: Date;
}

export interface Schedule {
  publish: PlannedDate;
  unpublish: PlannedDate;
}

/** What becomes of a post with a save. */
export interface Publication {
  /** True publishes now, a date then; false takes the post back, and null gives up what was planned. */
  publish?: boolean | string | null;
  unpublish?: string | null;
}

/** What the button below the settings does with a post. */
export type SubmitAction = 'publish' | 'schedule' | 'unpublish' | 'unschedule';

const MINUTE_MS = 60_000;
const TOLERANCE_MS = 3000;

type Dates = Pick<Post, 'published' | 'unpublished'>;

/** Whether a date has come, or is about to while the server is asked. */
export const hasCome = (date: Date | string): boolean => dateIsPast(date, new Date(), -TOLERANCE_MS);

export function createSchedule({ published, unpublished }: Dates): Schedule {
  const read = (date?: string | null): PlannedDate =>
    date && !hasCome(date) ? { isOn: true, date: new Date(date) } : { isOn: false };
  return { publish: read(published), unpublish: read(unpublished) };
}

/** Plans one of the two dates. Neither lies in the past, and a post appears at least a minute before it disappears. */
export function plan(
  schedule: Schedule,
  kind: keyof Schedule,
  change: PlannedDate,
  now = new Date(),
): Schedule {
  const { publish, unpublish }: Schedule = { ...schedule, [kind]: change };
  const appears = publish.isOn ? { ...publish, date: notBefore(now, publish.date) } : publish;
  const start = (appears.isOn && appears.date) || now;
  const end = new Date(start.getTime() + MINUTE_MS);
  return {
    publish: appears,
    unpublish: unpublish.isOn ? { ...unpublish, date: notBefore(end, unpublish.date) } : unpublish,
  };
}

const notBefore = (earliest: Date, date = earliest): Date => new Date(date < earliest ? earliest : date);

/** Which of the planned dates can't be read, as one that the server holds in another form. */
export const findUnreadableDate = (schedule: Schedule): keyof Schedule | undefined =>
  (['publish', 'unpublish'] as const).find((kind) => {
    const { isOn, date } = schedule[kind];
    return isOn && date && Number.isNaN(date.getTime());
  });

export function getSubmitAction({ published, unpublished }: Dates, { publish }: Schedule): SubmitAction {
  if (!published) return publish.isOn ? 'schedule' : 'publish';
  return !hasCome(published) || (unpublished && !dateIsPast(unpublished)) ? 'unschedule' : 'unpublish';
}

/** What that button does when it is pressed. */
export function getPublication(post: Dates, schedule: Schedule): Publication {
  const { publish, unpublish } = schedule;
  const dateOf = ({ isOn, date }: PlannedDate) => (isOn && date ? date.toISOString() : undefined);
  switch (getSubmitAction(post, schedule)) {
    case 'unschedule':
      return { ...(!hasCome(post.published ?? '') && { publish: null }), unpublish: null };
    case 'unpublish':
      return { publish: false, unpublish: null };
    default:
      return { publish: dateOf(publish) ?? true, unpublish: dateOf(unpublish) ?? null };
  }
}
