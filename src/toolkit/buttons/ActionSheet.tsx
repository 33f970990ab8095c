import { useEffect, useRef, useState } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { ActionChoice, SheetAction } from '../../core/runtime/Runtime';
import { useTranslate } from '../../core/slots/i18nSlot';
import { TransitionState } from '../transitions/TransitionState';
import { Backdrop, Cancel, Choice, FADE_MS, Layer, Sheet } from './ActionSheetStyled';

interface ActionSheetProps<Result> extends ActionChoice<Result> {
  /** Called once the sheet has faded out. */
  onClose: () => void;
  /** Called with the chosen action's result, or null when the user cancels. */
  onFinish: (result: Result | null) => void;
  /** Called when the chosen action fails. */
  onFail?: (error: unknown) => void;
}

/** Choices that rise from the bottom of the screen. */
export function ActionSheet<Result>(props: ActionSheetProps<Result>) {
  const { title, actions, onClose, onFinish, onFail } = props;
  const translate = useTranslate();
  const sheet = useRef<HTMLDivElement>(null);
  const isAnswered = useRef(false);
  const [isOpen, setOpen] = useState(false);

  useEffect(() => {
    const element = sheet.current as HTMLDivElement;
    a11yUtil.trapFocus(element);
    const frame = requestAnimationFrame(() => setOpen(true));
    return () => {
      cancelAnimationFrame(frame);
      a11yUtil.untrapFocus(element);
    };
  }, []);

  const answer = (action: SheetAction<Result | null>['action']) => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    new Promise<Result | null>((resolve) => resolve(action())).then(onFinish, onFail);
    setOpen(false);
    setTimeout(onClose, FADE_MS);
  };
  const cancel = () => answer(() => null);

  // A push message, for one, can lead away from the page that asks.
  useEffect(() => navigationMgr.on('onNavigate', cancel));

  return (
    <TransitionState id={isOpen || null} animate duration={FADE_MS}>
      {(_, phase) => (
        <Layer $phase={phase}>
          <Backdrop data-testid="actionsheet-backdrop" onClick={cancel} />
          <Sheet
            ref={sheet}
            role="dialog"
            aria-modal
            aria-label={title}
            tabIndex={0}
            onKeyDown={(event) => {
              if (event.key !== 'Escape') return;
              // What lies below stays open.
              event.preventDefault();
              cancel();
            }}
          >
            {actions.map(({ title: text, action }) => (
              <Choice key={text} type="button" onClick={() => answer(action)}>
                {text}
              </Choice>
            ))}
            <Cancel type="button" onClick={cancel}>
              {translate('cancel')}
            </Cancel>
          </Sheet>
        </Layer>
      )}
    </TransitionState>
  );
}
