import { useState } from 'react';
import { Button } from '../../toolkit/buttons/Button';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { Loader } from '../../toolkit/loader/Loader';
import { Growl } from '../../toolkit/toast/Growl';
import { Toggle } from '../../toolkit/toggle/Toggle';
import { Example } from '../Example';

export const title = 'Feedback';

const toasts = {
  success: 'Your post is online.',
  info: 'Ada is writing a comment.',
  warning: 'Your connection is slow.',
  error: 'The picture could not be uploaded.',
};

const ask = () =>
  new Dialog({
    type: 'confirm',
    headline: 'Delete this post?',
    content: 'Its comments and likes are deleted as well.',
    okButtonText: 'Delete',
    okButtonClass: 'negative',
  });

const choose = () =>
  new Dialog({
    type: 'select',
    headline: 'Where do you want to post?',
    items: ['News from Kassel', 'Canteen', 'Marketplace'].map((text) => ({ id: text, text })),
  });

export default function Feedback() {
  const [isOn, setOn] = useState(true);
  return (
    <>
      <Example name="Toasts">
        {Object.entries(toasts).map(([type, message]) => (
          <Button key={type} flavorLight text={type} onClick={() => new Growl(message, { type })} />
        ))}
      </Example>
      <Example name="Dialogs">
        <Button flavorLight text="Question" onClick={ask} />
        <Button flavorLight text="Choice" onClick={choose} />
      </Example>
      <Example name="Switch">
        <Toggle status={isOn} label="Notify me" onToggle={setOn} />
        <Toggle status={false} label="Notify me" disabled />
      </Example>
      <Example name="Loader">
        <div style={{ position: 'relative', width: 120, height: 100 }}>
          <Loader asRelative />
        </div>
      </Example>
    </>
  );
}
