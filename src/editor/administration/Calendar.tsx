import { useEffect, useState } from 'react';
import { DayPicker } from 'react-day-picker';
import { domUtil } from '../../core/dom/domUtil';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import './calendar.css';

interface CalendarOptions {
  /** The day that is chosen at first. */
  date?: Date | string;
  minDate?: Date | string;
  useMinDate?: boolean;
  maxDate?: Date | string;
  useMaxDate?: boolean;
  /** Without a parent the calendar stands behind this field. */
  input?: HTMLElement;
  parent?: HTMLElement;
  onSelect?: (date: Date) => void;
}

const months = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];
const weekdays = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];
const weekdayNames = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];
const say = (name: string, values?: unknown[]) => i18n.get(`widget.calendar.${name}`, values);

const nameMonth = (date: Date) => say('month', [say(months[date.getMonth()]), date.getFullYear()]);

/** The whole date as screen readers say it: many languages have another form of the month beside a day. */
function nameDay(date: Date): string {
  return date.toLocaleDateString(i18n.getTag(), { dateStyle: 'full' });
}

function toDay(date: Date | string): Date {
  const day = new Date(date);
  day.setHours(0, 0, 0, 0);
  return day;
}

interface MonthGridProps {
  day?: Date | null;
  /** Days before and after these can't be chosen. */
  minDate?: Date;
  maxDate?: Date;
  /** Receives the chosen day at midnight. */
  choose: (day: Date) => void;
  /** Leads the keyboard to the chosen day. */
  takesFocus?: boolean;
}

/** A month in the editor's language, in which people choose a day. */
export function MonthGrid({ day, minDate, maxDate, choose, takesFocus }: MonthGridProps) {
  const [month, setMonth] = useState(day ?? undefined);
  // The owner may have moved the choice to a later month.
  const time = day?.getTime();
  useEffect(() => setMonth(time === undefined ? undefined : new Date(time)), [time]);
  return (
    <DayPicker
      mode="single"
      required
      autoFocus={takesFocus}
      selected={day ?? undefined}
      month={month}
      onMonthChange={setMonth}
      onSelect={(chosen) => choose(toDay(chosen))}
      weekStartsOn={i18n.getClientLanguage()?.key === 'en' ? 0 : 1}
      disabled={[
        ...(minDate ? [{ before: toDay(minDate) }] : []),
        ...(maxDate ? [{ after: toDay(maxDate) }] : []),
      ]}
      formatters={{
        formatCaption: nameMonth,
        formatWeekdayName: (weekday) => say(weekdays[weekday.getDay()]),
      }}
      labels={{
        labelNav: () => '',
        labelPrevious: () => say('previous-month'),
        labelNext: () => say('next-month'),
        labelGrid: nameMonth,
        labelDayButton: nameDay,
        labelWeekday: (weekday) => say(weekdayNames[weekday.getDay()]),
      }}
    />
  );
}

/** A calendar for pages that are built by hand. */
export class Calendar {
  readonly element = domUtil.createEl('div', 'calendar');
  private day: Date | null;
  private minDate?: Date;

  constructor(private readonly options: CalendarOptions = {}) {
    const { date = new Date(), useMinDate, minDate = new Date(), parent, input } = options;
    this.day = toDay(date);
    this.minDate = useMinDate ? new Date(minDate) : undefined;
    if (parent) parent.append(this.element);
    else input?.after(this.element);
    this.render();
  }

  /** The chosen day at midnight. */
  getDate(): Date | null {
    return this.day;
  }

  /** Allows only days from this one on; a choice before it moves there. */
  updateMinDate(date: Date): void {
    this.minDate = new Date(date);
    if (this.day && this.day < this.minDate) this.select(toDay(date));
    else this.render();
  }

  private select(day: Date): void {
    this.day = day;
    this.render();
    this.options.onSelect?.(day);
  }

  private render(): void {
    const { useMaxDate, maxDate = new Date() } = this.options;
    renderThemed(
      this.element,
      <MonthGrid
        day={this.day}
        minDate={this.minDate}
        maxDate={useMaxDate ? new Date(maxDate) : undefined}
        choose={(day) => this.select(day)}
      />,
    );
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.Calendar': typeof Calendar;
  }
}
zarn.deploy('vel.ui.widget.Calendar', () => Calendar);
