/*
 * Lets somebody plan when a draft appears and disappears, and shows the dates of a published post
 * as text. A choice of day, time or switch becomes a changed entry, `plan` makes a whole schedule
 * of it, and that goes up through `choose`. Only two things are kept here: whether the calendar is
 * open, and the time while it is being typed.
 */
import { useEffect, useId, useState } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { formatDate } from '../../toolkit/dates/formatDate';
import { MonthGrid } from '../administration/Calendar';
import type { EditedPost } from './publicationChoices';
import { type SettingsProps, SwitchRow } from './SwitchRow';
import { hasCome, plan, type Schedule } from './schedule';

/** When a post appears and when it disappears: to be chosen for a draft, and afterwards to be seen. */
export function Scheduling({ post, choices, choose }: SettingsProps) {
  const translate = useTranslate();
  // Both choices get the whole schedule, since the earliest day for taking a post back is the day
  // on which it is planned to appear.
  const show = (kind: keyof Schedule) =>
    post.published ? (
      <PublicationDate kind={kind} date={kind === 'publish' ? post.published : post.unpublished} />
    ) : (
      <DateChoice
        kind={kind}
        post={post}
        schedule={choices.schedule}
        choose={(schedule) => choose({ schedule })}
      />
    );
  return (
    <div className="scheduling">
      <h4>{translate('editor.toolbar.scheduling.publication.title')}</h4>
      {show('publish')}
      <h4>{translate('editor.toolbar.scheduling.unpublication.title')}</h4>
      {show('unpublish')}
    </div>
  );
}

function PublicationDate({ kind, date }: { kind: keyof Schedule; date?: string | null }) {
  const translate = useTranslate();
  // For `publish` the key ends in `published`; `.scheduled` follows while the date is still ahead,
  // and `.nodate` when there is none.
  const key = `editor.toolbar.scheduling.${kind}ed`;
  return (
    <p className={`option-wrapper ${kind}ed`}>
      {date
        ? translate(hasCome(date) ? key : `${key}.scheduled`, formatDate(date))
        : translate(`${key}.nodate`)}
    </p>
  );
}

interface DateChoiceProps {
  kind: keyof Schedule;
  post: EditedPost;
  schedule: Schedule;
  choose: (schedule: Schedule) => void;
}

function DateChoice({ kind, post, schedule, choose }: DateChoiceProps) {
  const translate = useTranslate();
  // A missing date passes the next check, as `Number.isNaN(undefined)` is false, and then no
  // calendar is shown. Today only stands in for display: the schedule keeps the unreadable date
  // until a day or time is chosen.
  const { isOn, date: planned } = schedule[kind];
  // The calendar begins today when the server's date can't be read.
  const date = Number.isNaN(planned?.getTime()) ? new Date() : planned;
  // A date that was planned before is only read, until somebody wants to change it.
  const [isPlanned] = useState(kind === 'unpublish' && Boolean(post.unpublished) && isOn);
  // Nothing closes the calendar again. If a planned date is switched off and on without a press on
  // the change button, the short form with that button comes back.
  const [isOpen, setOpen] = useState(!isPlanned);
  const key = `editor.toolbar.scheduling.${kind}.title`;
  // Only the closed form names the date in its label; otherwise the label is the plain title or
  // its `.active` text.
  const label = !isOpen && isOn ? translate(`${key}.active.planned`, formatDate(planned)) : undefined;
  // What changed is spread last and so wins, while the rest of the entry is kept: `{ isOn: false
  // }` still hands the old date to `plan`.
  const change = (changed: { isOn?: boolean; date?: Date }) =>
    choose(plan(schedule, kind, { ...schedule[kind], ...changed }));
  return (
    <>
      <SwitchRow
        className={`${kind}ed`}
        label={label ?? translate(isOn ? `${key}.active` : key)}
        description={translate(key)}
        isOn={isOn}
        onToggle={(isNowOn) => change({ isOn: isNowOn })}
      />
      {isOn && !isOpen && (
        <div className="option-wrapper">
          <button type="button" className="link-style clickable" onClick={() => setOpen(true)}>
            {translate('editor.toolbar.scheduling.change')}
          </button>
        </div>
      )}
      {isOn && isOpen && date && (
        <div className={`additional plan-${kind}`}>
          <div className="calendar">
            <MonthGrid
              day={date}
              minDate={(kind === 'unpublish' && schedule.publish.isOn && schedule.publish.date) || new Date()}
              choose={(day) => change({ date: atTime(day, toTime(date)) })}
              // The button that opens it is gone, and the keyboard goes on here.
              takesFocus={isPlanned}
            />
          </div>
          <TimeField kind={kind} date={date} choose={(chosen) => change({ date: chosen })} />
        </div>
      )}
    </>
  );
}

/**
 * A time input takes two digits for each part, so five past nine must become `09:05`.
 */
const toTime = (date: Date): string =>
  [date.getHours(), date.getMinutes()].map((part) => String(part).padStart(2, '0')).join(':');

/**
 * Joins the day of one date with another time, in the local time zone. The 14th with `09:05` gives
 * 9:05:00 on the 14th, so a new day keeps the time and a new time keeps the day.
 */
function atTime(day: Date, time: string): Date {
  const [hours, minutes] = time.split(':').map(Number);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes);
}

/** The time of day. It counts when the field is left, for half of it may lie in the past. */
function TimeField({ kind, date, choose }: { kind: string; date: Date; choose: (date: Date) => void }) {
  const translate = useTranslate();
  const id = useId();
  // A cleared time input has an empty value, which `atTime` would split into hours without
  // minutes, and so into an invalid date. That is why leaving the field then counts as `00:00`.
  const [time, setTime] = useState('');
  // Every new date refills the field, so that it shows the time that was really planned and not
  // what was typed.
  useEffect(() => setTime(toTime(date)), [date]);
  return (
    <div className={`${kind}-time`}>
      <label htmlFor={id}>{translate('editor.toolbar.scheduling.time')}</label>
      <input
        id={id}
        type="time"
        className="light"
        value={time}
        onChange={({ target }) => setTime(target.value)}
        onBlur={() => choose(atTime(date, time || '00:00'))}
      />
    </div>
  );
}
