/*
 * Checks how planned dates are corrected, how unreadable ones are found, and that the button's
 * action fits what is sent. The clock is faked for each test, because the schedule functions
 * compare dates with the current time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createSchedule, findUnreadableDate, getPublication, getSubmitAction, plan } from './schedule';

const now = new Date(2027, 2, 5, 10, 30);
beforeEach(() => vi.useFakeTimers({ now }));
afterEach(() => vi.useRealTimers());

/**
 * Times fall on the day of the faked clock unless another day is given, so 9:00 is past and 12:00
 * is still to come.
 */
const at = (hours: number, minutes = 0, day = 5) => new Date(2027, 2, day, hours, minutes);
const on = (date?: Date) => ({ isOn: true, date });
const draft = createSchedule({});

test('no date lies in the past, and a post appears before it disappears', () => {
  const planned = plan(draft, 'publish', on());
  expect(planned.publish.date).toEqual(now);
  expect(plan(draft, 'publish', on(at(9))).publish.date).toEqual(now);
  // The post appears at 10:30, so the earliest end is a minute later.
  expect(plan(planned, 'unpublish', on()).unpublish.date).toEqual(at(10, 31));
  const both = plan(plan(draft, 'unpublish', on(at(12))), 'publish', on(at(12)));
  expect([both.publish.date, both.unpublish.date]).toEqual([at(12), at(12, 1)]);
  // Moving the start to 8:00 on the 7th pushes the end along, from 12:01 on the 5th to 8:01 on the
  // 7th.
  expect(plan(both, 'publish', on(at(8, 0, 7))).unpublish.date).toEqual(at(8, 1, 7));
  expect(plan(both, 'unpublish', on(at(11))).unpublish.date).toEqual(at(12, 1));
});

test('a date that can’t be read is found before anything is sent', () => {
  // Such a text doesn't count as past, so the date stays switched on and holds an invalid Date.
  expect(findUnreadableDate(createSchedule({ unpublished: 'in May' }))).toBe('unpublish');
  expect(findUnreadableDate(createSchedule({ unpublished: '2027-05-01' }))).toBeUndefined();
});

const [earlier, later] = [at(9).toISOString(), at(12).toISOString()];
// Where the schedule is undefined, the default parameter derives it from the post.
test.each([
  ['a draft', {}, draft, 'publish', { publish: true, unpublish: null }],
  [
    'a draft with a plan',
    {},
    { publish: on(at(12)), unpublish: { isOn: false, date: at(13) } },
    'schedule',
    { publish: later, unpublish: null },
  ],
  [
    'a draft that will disappear',
    { unpublished: later },
    undefined,
    'publish',
    { publish: true, unpublish: later },
  ],
  ['a planned post', { published: later }, undefined, 'unschedule', { publish: null, unpublish: null }],
  [
    'a post that will disappear',
    { published: earlier, unpublished: later },
    undefined,
    'unschedule',
    { unpublish: null },
  ],
  ['a published post', { published: earlier }, undefined, 'unpublish', { publish: false, unpublish: null }],
])('the button of %s does what it says', (_, post, schedule = createSchedule(post), action, publication) => {
  expect(getSubmitAction(post, schedule)).toBe(action);
  expect(getPublication(post, schedule)).toEqual(publication);
});
