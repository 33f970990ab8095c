import { useState } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Toggle } from '../../toolkit/toggle/Toggle';

interface PublishQuestionProps {
  text: string;
  /** How the channel may notify its readers: "push", "email" or both. */
  allowed: string[];
  choose: (notifies: boolean) => void;
}

/** Says what will be published, and lets the editor decide whether readers are notified. */
export function PublishQuestion({ text, allowed, choose }: PublishQuestionProps) {
  const translate = useTranslate();
  const [notifies, setNotifies] = useState(true);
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
              status={notifies}
              label={caption}
              onToggle={(isOn) => {
                setNotifies(isOn);
                choose(isOn);
              }}
            />
            <span>{caption}</span>
          </div>
        </>
      )}
    </>
  );
}
