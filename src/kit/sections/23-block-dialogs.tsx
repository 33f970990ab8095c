/*
 * Opens the two dialogs of blocks and shows each result as the text of the button that opened it.
 * The dialogs report through a callback, which sets the state.
 */
import { useState } from 'react';
import { openAnimationDialog } from '../../content/blocks/dialogs/AnimationDialog';
import { openPersonalizationDialog } from '../../content/blocks/dialogs/PersonalizationDialog';
import { Button } from '../../toolkit/buttons/Button';
import { Example } from '../Example';

export const title = 'Dialogs of blocks';

export default function BlockDialogs() {
  const [animation, setAnimation] = useState('snow');
  // A chosen placeholder replaces the whole text, so repeated choices do not add up.
  const [text, setText] = useState('Hello!');
  return (
    <>
      <Example name="What flies over a page">
        <Button flavorLight text={animation} onClick={() => openAnimationDialog(setAnimation, animation)} />
      </Example>
      <Example name="What a text says of its reader">
        <Button
          flavorLight
          text={text}
          onClick={() => openPersonalizationDialog((placeholder) => setText(`Hello, ${placeholder}!`))}
        />
      </Example>
    </>
  );
}
