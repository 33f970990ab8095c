/*
 * Offers a switch for each way of notifying that the post's channel allows. A switch shows what
 * stands in `choices` and reports a change through `choose`, so it keeps no state itself. Before
 * the channel is published, the switches are disabled and a notice says why.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { notificationChannels } from './publicationChoices';
import { type SettingsProps, SwitchRow } from './SwitchRow';

/** Who hears of a new post. Nobody does before its channel is published. */
export function NotificationSwitches({ post: { channel }, choices, choose }: SettingsProps) {
  const translate = useTranslate();
  const isUnpublished = !channel?.published;
  // Going through the known names keeps their order and passes over unknown ones; without a
  // channel nothing is offered.
  const offered = notificationChannels.filter((name) => channel?.notificationChannelsAllowed?.includes(name));
  // The type ends the key of the notice, so a missing or empty one falls back to `articles`.
  const type = (channel as { type?: string } | undefined)?.type || 'articles';
  return (
    <div className="toolbar-widget active publication notifications">
      <h4>{translate('editor.toolbar.notifications.title')}</h4>
      {isUnpublished && (
        <p className="notice">
          <span className="vel-icon" aria-hidden="true">
            !
          </span>
          {translate(`editor.notification.unpublished.${type}`)}
        </p>
      )}
      {offered.map((name) => (
        <SwitchRow
          key={name}
          className={name}
          label={translate(`editor.toolbar.notifications.${name}`)}
          description={translate(`editor.toolbar.notifications.${name}.tooltip`)}
          isOn={choices[name]}
          disabled={isUnpublished}
          onToggle={(isOn) => choose({ [name]: isOn })}
        />
      ))}
    </div>
  );
}
