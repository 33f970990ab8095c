/*
 * Shows the one button that publishes a post or takes it back, with a note on who will be
 * notified. The post and its schedule decide the action, which gives the text; the colours follow
 * from whether the post is published. The click hands the button itself to `submit`, as the target
 * for the save.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { formatDate } from '../../toolkit/dates/formatDate';
import { nameChannels } from './Notifications';
import { notificationChannels } from './publicationChoices';
import type { SettingsProps } from './SwitchRow';
import { getSubmitAction } from './schedule';

/** Publishes a draft, at once or as planned, and takes everything else back. */
export function SubmitButton({
  post,
  choices,
  submit,
}: SettingsProps & { submit: (button: HTMLElement) => void }) {
  const translate = useTranslate();
  const action = getSubmitAction(post, choices.schedule);
  const say = (key: string, ...values: string[]) =>
    translate(`editor.toolbar.publication.action.${key}`, ...values);
  const announced = notificationChannels.filter((name) => choices[name]);
  // The note is for drafts only, and only where the channel is published, as otherwise nobody
  // would be notified.
  const isAnnounced = !post.published && announced.length > 0 && post.channel?.published;
  // The day is put into the note only for a planned post: push and email together give
  // `notice.both`, filled with `notice.at` and this day.
  const day = formatDate(choices.schedule.publish.date, { includeTime: false });
  const look = post.published ? 'light negative action-unpublish' : 'positive action-publish';
  return (
    <div className="option-wrapper submit">
      <button
        type="button"
        className={`submit ${look}${action === 'schedule' ? ' pending' : ''}`}
        onClick={({ currentTarget }) => submit(currentTarget)}
      >
        <span>
          {say(action)}
          {isAnnounced && (
            <small>
              {say(`notice.${nameChannels(announced)}`, action === 'schedule' ? say('notice.at', day) : '')}
            </small>
          )}
        </span>
      </button>
    </div>
  );
}
