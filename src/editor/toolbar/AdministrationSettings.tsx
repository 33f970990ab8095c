/*
 * Puts the administration's part of the toolbar together from smaller widgets, which share one
 * post, one set of choices and one `choose`. What somebody picks goes up through `choose` and
 * comes back as new props. The settings for a save or a move are collected through `getSettings`
 * only when a button is pressed. The statistics wait until the date of publication has come.
 */
import type { Post } from '../../core/records/post';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ToolbarStatistics } from '../administration/ToolbarStatistics';
import { FurtherActions } from './FurtherActions';
import { Notifications } from './Notifications';
import { PostSwitches } from './PostSwitches';
import { postSwitches } from './publicationChoices';
import type { PublicationSettings } from './publicationSettings';
import { Scheduling } from './Scheduling';
import { SubmitButton } from './SubmitButton';
import type { SettingsProps } from './SwitchRow';
import { hasCome } from './schedule';
import type { ToolbarHost } from './ToolbarHost';
import './administrationSettings.css';

interface AdministrationSettingsProps extends SettingsProps {
  /**
   * Without a host the submit button saves nothing, and the further actions aren't shown.
   */
  host?: ToolbarHost;
  /**
   * With true the schedule isn't looked at, so a date that can't be read doesn't stop a move or a
   * copy.
   */
  getSettings: (ignoresSchedule?: boolean) => PublicationSettings | undefined;
}

/** All that the administration decides about a post, and how the post is doing. The client loads none of it. */
export default function AdministrationSettings({ host, getSettings, ...given }: AdministrationSettingsProps) {
  const translate = useTranslate();
  const settings = { ...given, withHelp: true };
  const { post } = given;
  const submit = (target: HTMLElement) => {
    // This is undefined while a planned date can't be read, and then nothing is saved.
    const chosen = getSettings();
    if (chosen) void host?.save({ target }, chosen);
  };
  return (
    <>
      <div className="toolbar-widget active publication">
        <h3>{translate('editor.toolbar.publication.title')}</h3>
        <Scheduling {...settings} />
        {Boolean(post.channel?.notificationChannelsAllowed?.length) && (
          <Notifications {...settings} notifyAgain={() => host?._showPushOptions(true)} />
        )}
        <SubmitButton {...settings} submit={submit} />
      </div>
      {postSwitches.some(({ allowed }) => post[allowed]) && <PostSwitches {...settings} />}
      <FurtherActions {...settings} host={host} getSettings={() => getSettings(true)} />
      {post.published && hasCome(post.published) && <ToolbarStatistics post={post as Post} />}
    </>
  );
}
