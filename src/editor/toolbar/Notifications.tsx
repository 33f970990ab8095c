import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { type EditedPost, notificationChannels } from './publicationChoices';
import { type SettingsProps, SwitchRow } from './SwitchRow';
import { hasCome } from './schedule';

/** "push", "email", both of them or none, as it stands in the keys of texts. */
export function nameChannels(channels: readonly string[] = []): string {
  const chosen = notificationChannels.filter((name) => channels.includes(name));
  return chosen.length === 2 ? 'both' : (chosen[0] ?? 'none');
}

interface NotificationsProps extends SettingsProps {
  /** Offers to notify the readers of a published post once more. */
  notifyAgain?: () => void;
}

/** Who hears of a post: to be decided for a draft, and afterwards to be seen. */
export function Notifications({ notifyAgain, ...settings }: NotificationsProps) {
  const translate = useTranslate();
  const { published, notificationChannels: chosen, channel } = settings.post;
  const isOut = published && hasCome(published);
  const isChannelOut = channel?.published && hasCome(channel.published as string);
  return (
    <div className="notifications">
      <h4>{translate('editor.toolbar.notifications.title')}</h4>
      {!channel?.published && <UnpublishedNotice post={settings.post} />}
      {isOut && isChannelOut ? (
        <button type="button" className="light" onClick={notifyAgain}>
          {translate('editor.notification.resend')}
        </button>
      ) : published && !isOut ? (
        <p className="option-wrapper">
          {translate(`editor.toolbar.notifications.set.${nameChannels(chosen)}`)}
        </p>
      ) : (
        <NotificationSwitches {...settings} />
      )}
    </div>
  );
}

/** Says that nobody hears of a post before its channel is published. */
function UnpublishedNotice({ post: { published, channel } }: { post: EditedPost }) {
  const translate = useTranslate();
  const type = (channel as { type?: string } | undefined)?.type || 'articles';
  return (
    <p className="unpublished-notice">
      <Icon name="attention" />
      {translate(`editor.notification.unpublished.${published ? 'repush' : type}`)}
    </p>
  );
}

function NotificationSwitches({ post: { channel }, choices, choose, withHelp }: SettingsProps) {
  const translate = useTranslate();
  const offered = notificationChannels.filter((name) => channel?.notificationChannelsAllowed?.includes(name));
  return offered.map((name) => (
    <SwitchRow
      key={name}
      className={name}
      label={translate(`editor.toolbar.notifications.${name}`)}
      description={translate(`editor.toolbar.notifications.${name}.tooltip`)}
      isOn={choices[name]}
      disabled={!channel?.published}
      withHelp={withHelp && Boolean(channel?.published)}
      picture={`/admin/img/${name}_notification.png`}
      onToggle={(isOn) => choose({ [name]: isOn })}
    />
  ));
}
