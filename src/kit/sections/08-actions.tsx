/*
 * Tries out two asynchronous pieces: a sheet that answers with the chosen action's result, and a
 * transition between items. Each has its own state, and the page prints what came back.
 */
import { useState } from 'react';
import { getRuntime } from '../../core/slots/runtimeSlot';
import { Button } from '../../toolkit/buttons/Button';
import { TransitionPhase, TransitionState } from '../../toolkit/transitions/TransitionState';
import { Example } from '../Example';

export const title = 'Action sheet and transitions';

/**
 * The action returns its own title, so the answer can be shown as it is.
 */
const choose = (answer: string) => ({ title: answer, action: () => answer });

export default function Actions() {
  const [answer, setAnswer] = useState<string | null>('nothing yet');
  // Null means that no item is shown, so the last one leaves without a successor.
  const [item, setItem] = useState<string | null>('Monday');
  // Null as an answer is displayed as "cancelled". The initial text differs from it, to tell "not
  // asked" from "closed".
  const ask = async () => {
    const actions = ['Take a photo', 'Choose a photo', 'Choose a video'].map(choose);
    setAnswer(await getRuntime().showActions({ title: 'Add a picture', actions }));
  };
  return (
    <>
      <Example name="Action sheet">
        <Button text="Add a picture" onClick={ask} />
        <span>Chosen: {answer ?? 'cancelled'}</span>
      </Example>
      <Example name="One item leaves before the next enters">
        {['Monday', 'Tuesday', null].map((day) => (
          <Button key={day} flavorLight text={day ?? 'Nothing'} onClick={() => setItem(day)} />
        ))}
        <TransitionState id={item} animate="always" duration={300}>
          {(shown, phase) => (
            <strong
              style={{ opacity: phase === TransitionPhase.Exited ? 0 : 1, transition: 'opacity 300ms' }}
            >
              {shown}
            </strong>
          )}
        </TransitionState>
      </Example>
    </>
  );
}
