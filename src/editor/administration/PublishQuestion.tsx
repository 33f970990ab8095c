/*
 * Shows what is about to be published and, if the channel can notify its readers, a switch for
 * doing so. The switch keeps its own state and reports each change to the caller.
 */
import { useId, useState } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Toggle } from '../../toolkit/toggle/Toggle';
import './publishQuestion.css';

interface PublishQuestionProps {
  text: string;
  /** How the channel may notify its readers: "push", "email" or both. */
  allowed: string[];
  /**
   * Called on a change only. The switch starts as on without a call, so the caller has to begin
   * with true.
   */
  choose: (notifies: boolean) => void;
}

/** Says what will be published, and lets the editor decide whether readers are notified. */
export function PublishQuestion({ text, allowed, choose }: PublishQuestionProps) {
  const translate = useTranslate();
  const id = useId();
  const [notifies, setNotifies] = useState(true);
  // Two ways give "both", a single one gives its own name, and an empty list gives undefined,
  // which hides the switch.
  const kind = allowed.length === 2 ? 'both' : allowed[0];
  const caption = translate(`posts.publish.text.notify.${notifies ? 'send' : 'no-notifications'}`);
  return (
    <>
      <p>{text}</p>
      {kind && (
        <>
          {notifies && (
            <p className="notification-hint">
              {translate('posts.publish.text.notify', translate(`posts.publish.text.notify.${kind}`))}
            </p>
          )}
          <div className="input-group notification-switch">
            <Toggle
              id={id}
              status={notifies}
              onToggle={(isOn) => {
                setNotifies(isOn);
                choose(isOn);
              }}
            />
            <label htmlFor={id}>{caption}</label>
          </div>
        </>
      )}
    </>
  );
}
