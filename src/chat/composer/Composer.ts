import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { type HotkeyBinding, hotkeys } from '../../core/dom/hotkeys';
import { encodeHTML } from '../../core/dom/htmlText';
import type { ApiError } from '../../core/errors/ApiError';
import type { Conversation } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { getNativeFile } from '../../shell/native/getNativeFile';
import { nameConversation } from '../../toolkit/names/names';
import { defaultOnError } from '../../toolkit/ui/failures';
import { clearFileInput } from '../../toolkit/ui/fileInput';
import { autogrowSimple } from '../../toolkit/ui/inputs';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { afterTransition } from '../afterTransition';
import { hasReaders } from '../records/conversations';
import { createComposeArea } from './createComposeArea';
import { type Draft, getDraft } from './drafts';
import { FilePreview } from './FilePreview';
import { sendDraft } from './sendDraft';

/** From this height in pixels on, the field scrolls. */
const largestHeight = 200;

/** The area below a conversation: it shows what is being written there, and sends it. */
export class Composer {
  private readonly parts = createComposeArea();
  readonly element = this.parts.element;
  private readonly preview = new FilePreview(this.element, this.parts.uploadGroup);
  private readonly hotkey?: HotkeyBinding;
  private conversation?: Conversation;
  private draft?: Draft;
  private stopListening?: () => void;
  private shownText = '';
  private isBusy = false;

  constructor() {
    const { input, button, uploadGroup, upload } = this.parts;
    input.addEventListener('input', () => this.draft?.change({ text: input.value }));
    button.addEventListener('click', this.send);
    // A tap on the button leaves the focus in the field, and with it the phone's keyboard on the screen.
    button.addEventListener('mousedown', (event) => event.preventDefault());
    domUtil.on(uploadGroup, 'click', '.remove-action', () => {
      if (!this.isBusy) this.draft?.change({ file: null });
    });
    if (upload instanceof HTMLInputElement) upload.addEventListener('change', () => this.takeFile(upload));
    else domUtil.on(upload, 'click keydown', null, this.pickOnPhone);
    if (vel.mobile || vel.touch) return;
    const key = vel.os === 'mac' ? 'meta' : 'ctrl';
    this.hotkey = hotkeys.add(`${key}+enter`, this.send, { element: input });
    button.title = i18n.get(`widget.chat.conversation.compose.send.${key}`);
  }

  /** Shows what has been written in that conversation; without one, nothing can be written. */
  show(conversation?: Conversation): void {
    const draft = conversation && getDraft(conversation);
    if (draft !== this.draft) {
      this.stopListening?.();
      this.stopListening = draft?.on('changed', () => this.draw());
    }
    this.conversation = conversation;
    this.draft = draft;
    this.draw();
  }

  focus(): void {
    this.parts.input.focus({ preventScroll: true });
  }

  dispose(): void {
    this.show();
    if (this.hotkey) hotkeys.remove(this.hotkey);
    this.element.remove();
  }

  private draw(): void {
    const { conversation, draft } = this;
    const { uploadGroup, upload, input, button } = this.parts;
    const text = draft?.text ?? '';
    if (text !== this.shownText) {
      if (input.value !== text) input.value = text;
      autogrowSimple(largestHeight, { target: input });
      this.shownText = text;
    }
    this.preview.show(draft?.file ?? null);

    const isSending = draft?.isSending ?? false;
    const canWrite = Boolean(conversation && hasReaders(conversation));
    // A disabled field would lose the focus.
    input.readOnly = isSending;
    input.disabled = !canWrite;
    upload.toggleAttribute('disabled', !canWrite || isSending);
    uploadGroup.classList.toggle('disabled', !canWrite || isSending);
    if (isSending !== this.isBusy) {
      button.disabled = false;
      setBtnLoading(button, isSending, `${i18n.get('widget.chat.conversation.compose.send')} ...`, true);
      this.isBusy = isSending;
    }
    button.disabled = !canWrite || isSending || !draft?.isComplete;
  }

  private readonly send = (): void => {
    const { conversation, draft } = this;
    if (!conversation || !hasReaders(conversation)) return;
    this.focus();
    sendDraft(conversation).catch((error: ApiError) => void this.tellFailure(error, conversation, draft));
  };

  private async tellFailure(error: ApiError, conversation: Conversation, draft?: Draft): Promise<void> {
    // A toast would go with the page that is just closing.
    await afterTransition();
    if (this.draft === draft) return defaultOnError(error);
    // Who is somewhere else by now needs to know what this is about.
    const name = encodeHTML(nameConversation(conversation, { noTrailingWhitespace: true }));
    const text = i18n.get('widget.chat.conversation.compose.failed', [name]);
    getGrowlAdapter().show(text, { type: 'error' });
  }

  private takeFile(picker: HTMLInputElement): void {
    const [file] = picker.files ?? [];
    if (file) this.draft?.change({ file });
    // So that the same file can be picked again.
    clearFileInput(picker);
  }

  private readonly pickOnPhone = (event: Event): void => {
    const { draft } = this;
    if (!draft || draft.isSending || !a11yUtil.isTriggerEvent(event)) return;
    // The photo belongs to this conversation, also if its writer has left when it comes.
    getNativeFile(undefined, { onFinish: (file) => draft.change({ file: { ...file, name: 'attachment' } }) });
  };
}
