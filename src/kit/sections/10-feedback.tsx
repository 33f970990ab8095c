/*
 * Opens toasts and dialogs on a click and shows a switch and a loader in place. Toasts and the two
 * simple dialogs are created by plain calls, while the form dialog is a component that exists as
 * long as `isNaming` is true.
 */
import { useState } from 'react';
import { Button } from '../../toolkit/buttons/Button';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { ModalDialog } from '../../toolkit/dialog/ModalDialog';
import { Loader } from '../../toolkit/loader/Loader';
import { Growl } from '../../toolkit/toast/Growl';
import { Toggle } from '../../toolkit/toggle/Toggle';
import { Example } from '../Example';

export const title = 'Feedback';

/**
 * Each key is passed as the toast's type and is the button's caption too.
 */
const toasts = {
  success: 'Your post is online.',
  info: 'Ada is writing a comment.',
  warning: 'Your connection is slow.',
  error: 'The picture could not be uploaded.',
};

/**
 * The handler does not read the answer: nothing is deleted here.
 */
const ask = () =>
  new Dialog({
    type: 'confirm',
    headline: 'Delete this post?',
    content: 'Its comments and likes are deleted as well.',
    okButtonText: 'Delete',
    okButtonClass: 'negative',
  });

/**
 * The text doubles as the id, so two items must not read the same.
 */
const choose = () =>
  new Dialog({
    type: 'select',
    headline: 'Where do you want to post?',
    items: ['News from Kassel', 'Canteen', 'Marketplace'].map((text) => ({ id: text, text })),
  });

/** Whoever has typed something is asked before the dialog closes. */
function NameDialog({ onEnd }: { onEnd: () => void }) {
  // The name lives in this component, so it is gone once the dialog is unmounted, and the next
  // opening starts empty.
  const [name, setName] = useState('');
  // `ModalDialog` supplies the function that closes it, so the button inside does not have to
  // touch the parent's state.
  const draw = (close: () => void) => (
    <div className="dialog-inner">
      <h3>Name this page</h3>
      <label className="dialog-content">
        Name
        <input value={name} onChange={({ target }) => setName(target.value)} />
      </label>
      <div className="dialog-buttons">
        <button type="button" className="button" onClick={close}>
          Save
        </button>
      </div>
    </div>
  );
  // `hasChanged` is a function, so it can be asked at the moment of closing. With "Ada" typed it
  // returns true, with an emptied field false.
  return <ModalDialog hasChanged={() => name !== ''} onAfterClose={onEnd} render={draw} />;
}

/**
 * Closing the form runs `onEnd`, which resets `isNaming` and removes the dialog; without this, a
 * further click on "Form" would change nothing. The first switch follows its state, the second is
 * fixed. The loader's box has a position and a size, to give it an area to fill.
 */
export default function Feedback() {
  const [isOn, setOn] = useState(true);
  const [isNaming, setNaming] = useState(false);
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
        <Button flavorLight text="Form" onClick={() => setNaming(true)} />
        {isNaming && <NameDialog onEnd={() => setNaming(false)} />}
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
