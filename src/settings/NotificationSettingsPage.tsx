/*
 * Renders a group of switches for each section from `getSections` and saves what the user flips to
 * the notification settings in the user config. A flip hands `change` a function from the former
 * settings to the new ones; `useLateSave` is given the pause, the request and the message for
 * success. The module creates one page instance, exports it and deploys the same instance in the
 * registry.
 */
import type { UserConfigChange } from '../core/api/account';
import { api } from '../core/api/api';
import { zarn } from '../core/registry/zarn';
import { authMgr } from '../core/session/authMgr';
import { useSessionUser } from '../core/session/useSessionUser';
import { getGrowlAdapter } from '../core/slots/growlSlot';
import { useTranslate } from '../core/slots/i18nSlot';
import { getSections, type Section } from './notificationSections';
import { SwitchItem } from './SwitchItem';
import { UserSettingsPage } from './UserSettingsPage';
import { useLateSave } from './useLateSave';

/**
 * Taken from the type of the update request, so that the object which the switches edit always
 * fits the field in which it is sent.
 */
type Settings = NonNullable<UserConfigChange['notificationSettings']>;

const PAUSE_MS = 500;

function NotificationSwitches({ sections }: { sections: Section[] }) {
  const translate = useTranslate();
  // They can also change on another device.
  useSessionUser();
  const [settings, change] = useLateSave<Settings>(authMgr.getNotificationSettings(), {
    pause: PAUSE_MS,
    send: (notificationSettings) => api.updateUserConfig({ notificationSettings }),
    onSaved: () => getGrowlAdapter().show(translate('settings.notifications.change'), { type: 'success' }),
  });
  // This return has to stay below the hooks, since React needs them to run in the same order on
  // every render, also when there are no sections.
  if (sections.length === 0)
    return <p className="blank-slate">{translate('settings.notifications.blankslate')}</p>;
  // A switch stands for `settings[id][type]`. Turning off push for posts makes { posts: { push:
  // true, email: true } } into { posts: { push: false, email: true } }: both levels are copied, so
  // other sections and toggles keep their values. A section without stored settings works too, as
  // spreading undefined adds no keys.
  return sections.map(({ id, toggles }) => (
    <section key={id} className={`ma-list settings-group notifications-${id}`} data-section-id={id}>
      <h2>{translate(`settings.notifications.${id}.title`)}</h2>
      {toggles.map((type) => (
        <SwitchItem
          key={type}
          className={`toggle-${type}`}
          text={translate(`settings.notifications.toggle.${type}`)}
          label={translate(`settings.notifications.label.${id}.${type}`)}
          status={settings[id]?.[type]}
          onToggle={(isOn) => change((before) => ({ ...before, [id]: { ...before[id], [type]: isOn } }))}
        />
      ))}
      <p className="description">{translate(`settings.notifications.${id}.description`)}</p>
    </section>
  ));
}

/** Lets people choose what they are notified of, and how. */
class NotificationSettingsPage extends UserSettingsPage {
  protected override readonly titleKey = 'settings.notifications.title';
  readonly getSections = getSections;

  override render() {
    return <NotificationSwitches sections={getSections()} />;
  }
}

export const notificationSettings = new NotificationSettingsPage('settings-notifications');

declare module '../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.settings.notifications': NotificationSettingsPage;
  }
}
// The factory returns the exported instance instead of a new one, so importers and users of the
// registry share one page.
zarn.deploy('vel.ui.settings.notifications', () => notificationSettings);
