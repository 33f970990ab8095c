import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { hotkeys } from '../../core/dom/hotkeys';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import type { Conversation } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Loader } from '../../toolkit/loader/Loader';
import { useChanges } from '../ChangingState';
import { hasReaders } from '../records/conversations';
import type { Draft } from './Draft';
import { FileField } from './FileField';
import { isPicture } from './FilePreviews';
import { sendDraft } from './sendDraft';
import { tellFailure } from './tellFailure';
import './composer.css';

interface ComposeAreaProps {
  /** Missing while it is on its way; nothing can be written then. */
  conversation?: Conversation;
  draft: Draft;
  field: RefObject<HTMLTextAreaElement | null>;
  /** Nobody gets what is written here any more, but its writer can copy it. */
  isOver: boolean;
  onFailure: () => void;
}

const texts = 'widget.chat.conversation.compose';

/** The area below a conversation: it shows what is being written there, and sends it. */
export function ComposeArea({ conversation, draft, field, isOver, onFailure }: ComposeAreaProps) {
  const translate = useTranslate();
  useChanges(draft);
  const { text, isSending, isComplete } = draft;
  useSteadyCaret(field, text);
  const canWrite = Boolean(conversation && hasReaders(conversation)) && !isOver;

  const send = () => {
    if (!conversation || !canWrite) return;
    field.current?.focus({ preventScroll: true });
    const { current: input } = field;
    sendDraft(conversation).catch((error: ApiError) => {
      if (isAborted(error)) input?.focus({ preventScroll: true });
      else void tellFailure(error, conversation, () => Boolean(input?.isConnected));
      onFailure();
    });
  };
  const key = useSendKey(field, send);

  const files = [...draft.files, ...draft.outgoing.flatMap(({ file }) => file ?? [])];
  const preview = files.length > 0 && (files.some(isPicture) ? 'has-preview' : 'no-preview');
  return (
    <div className={['compose-area', preview].filter(Boolean).join(' ')}>
      {isOver && (
        <p className="compose-note" role="status">
          {translate('widget.chat.conversation.over')}
        </p>
      )}
      <div className="compose-area-wrapper">
        <div className="preview-wrapper">
          <FileField draft={draft} isDisabled={!canWrite} />
        </div>
        <div className="input-group textarea light" data-text={text}>
          <textarea
            ref={field}
            className="no-resize"
            rows={1}
            placeholder={translate(`${texts}.placeholder`)}
            aria-label={translate(`${texts}.aria.label`)}
            value={text}
            // A disabled field would lose the focus.
            readOnly={isOver}
            disabled={!canWrite && !isOver}
            onChange={({ currentTarget }) => draft.change({ text: currentTarget.value })}
          />
        </div>
        <button
          type="button"
          className="send"
          title={key && translate(`${texts}.send.${key}`)}
          disabled={!canWrite || !isComplete}
          onClick={send}
          // A tap on the button leaves the focus in the field, and with it the phone's keyboard on the screen.
          onMouseDown={(event) => event.preventDefault()}
        >
          {translate(`${texts}.send`)}
          {isSending && ' ...'}
          {isSending && <Loader />}
        </button>
      </div>
    </div>
  );
}

/** Sends with a key beside Enter, where people have a keyboard; answers which one. */
function useSendKey(field: RefObject<HTMLTextAreaElement | null>, send: () => void): string | undefined {
  const latest = useRef(send);
  latest.current = send;
  const key = vel.mobile || vel.touch ? undefined : vel.os === 'mac' ? 'meta' : 'ctrl';
  useEffect(() => {
    if (!key || !field.current) return;
    const hotkey = hotkeys.add(`${key}+enter`, () => latest.current(), { element: field.current });
    return () => hotkeys.remove(hotkey);
  }, [key, field]);
  return key;
}

/** Keeps the caret where somebody is writing while words come back above it, or go because they have arrived. */
function useSteadyCaret(field: RefObject<HTMLTextAreaElement | null>, text: string): void {
  // As it is until the new text gets there. What has just been typed is there already.
  const { value = text, selectionStart = 0, selectionEnd = 0 } = field.current ?? {};
  useLayoutEffect(() => {
    const { current: input } = field;
    // Elsewhere, it would take the focus in some browsers.
    if (value === text || document.activeElement !== input) return;
    const shift = text.length - value.length;
    input?.setSelectionRange(Math.max(0, selectionStart + shift), Math.max(0, selectionEnd + shift));
  });
}
