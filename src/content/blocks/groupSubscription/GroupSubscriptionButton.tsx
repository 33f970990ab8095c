import { useEffect } from 'react';
import { a11yUtil } from '../../../core/a11y/a11yUtil';
import { api } from '../../../core/api/api';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import { isAnswerLost, waitForAnswer } from '../../../core/requests/lostAnswer';
import { authMgr } from '../../../core/session/authMgr';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { PerformanceTracker } from '../../../core/tracking/PerformanceTracker';
import { Icon } from '../../../toolkit/icons/Icon';
import { Loader } from '../../../toolkit/loader/Loader';
import { Growl } from '../../../toolkit/toast/Growl';
import { useAction } from '../../../toolkit/ui/useAction';
import './groupSubscription.css';

const spinner = { radius: 3, length: 2, width: 1.5, lines: 10 };

interface GroupSubscriptionButtonProps {
  groupId: string;
  /** What the button says to those who don't belong to the group. */
  joinLabel: string;
  leaveLabel: string;
  backgroundColor: string;
  textColor: string;
  /** Shows what those see who don't belong to the group, and does nothing. */
  isPreview: boolean;
}

/** Lets people join a group, and members leave it. What a page shows to the group then comes or goes. */
export function GroupSubscriptionButton({ groupId, isPreview, ...look }: GroupSubscriptionButtonProps) {
  const translate = useTranslate();
  const mark = PerformanceTracker.start('render_group_subscription_widget');
  useEffect(() => PerformanceTracker.finishPaint(mark));
  // The page makes the button anew when the reader's groups have changed.
  useEffect(() => {
    if (a11yUtil.focusElementSelector) a11yUtil.restoreFocusElement();
  }, []);

  const user = authMgr.getUser();
  const isInGroup = () => Boolean(authMgr.getUser()?.groupIDs?.includes(groupId));
  const isMember = !isPreview && isInGroup();
  const followChange = async () => {
    a11yUtil.focusElementSelector = `group-subscription-block[group-id="${CSS.escape(groupId)}"] button`;
    try {
      await waitForAnswer(api.discover());
    } catch (error) {
      a11yUtil.focusElementSelector = null;
      throw error;
    }
    navigationMgr.refreshAllPages();
    void authMgr.refreshMenu();
  };
  const [isRunning, changeMembership] = useAction(async () => {
    if (!user || isPreview) return;
    const change = isMember ? api.removeGroupUsers : api.addGroupUsers;
    try {
      const failure = await waitForAnswer(change(groupId, user.id)).then(
        () => undefined,
        (error) => error,
      );
      if (failure && !isAnswerLost(failure)) throw failure;
      await followChange();
      // What had no answer may be stored all the same.
      if (failure && isInGroup() === isMember) throw failure;
    } catch {
      new Growl(translate('widgets.group-subscription.error'));
    }
  });
  const label = isMember
    ? look.leaveLabel || translate('widgets.group-subscription.label.leave')
    : look.joinLabel || translate('widgets.group-subscription.label.join');
  return (
    <button
      type="button"
      className={`button group-subscription-block-button ${isMember ? 'neutral light' : ''}`}
      style={isMember ? undefined : { backgroundColor: look.backgroundColor, color: look.textColor }}
      disabled={!isPreview && (!groupId || !user)}
      // A disabled button would lose the keyboard's focus.
      aria-disabled={isRunning}
      onClick={changeMembership}
    >
      {isRunning ? <Loader spinOptions={spinner} /> : <Icon name={isMember ? 'logout' : 'add'} />}
      {label}
    </button>
  );
}
