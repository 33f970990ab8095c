import { Button } from '../../toolkit/buttons/Button';
import { Header } from '../../toolkit/header/Header';

/** The header of the tutorial on phones, whose one button leads on. */
export function createTutorialHeader(title: string, text: string, onClick: (event: Event) => void): Header {
  const componentElement = (
    <Button
      key="done"
      className="header-button statistics-link ok-button"
      text={text}
      onClick={(event) => onClick(event.nativeEvent)}
    />
  );
  const type = 'right custom ok-button';
  return new Header({
    title: { text: title },
    asOverlay: true,
    // No button leads back: the tutorial is left at its end.
    buttons: [null, { type, text, action: onClick, position: 'right', componentElement }],
  });
}
