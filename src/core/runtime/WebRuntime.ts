/*
 * Does the runtime's tasks with what the browser offers: `fetch`, the share sheet and a file input
 * made for each choice. Action sheets and dialogs are loaded through `zarn` when first needed, and
 * short notes go to the growl adapter. Dialog callbacks are turned into promises, so callers can
 * simply await the user's decision.
 */
import { encodeHTML } from '../dom/htmlText';
import { zarn } from '../registry/zarn';
import { getGrowlAdapter } from '../slots/growlSlot';
import type { FileHandle } from './fileHandle';
import type {
  ActionChoice,
  FileRequest,
  Message,
  Question,
  Runtime,
  RuntimeRequest,
  RuntimeResponse,
  SharedItem,
} from './Runtime';
import { WebFileHandle } from './WebFileHandle';
import { webBody } from './webBody';

/** The browser's runtime. */
export class WebRuntime implements Runtime {
  async fetch({ url, body, ...request }: RuntimeRequest): Promise<RuntimeResponse> {
    // The body is converted first, since `fetch` knows neither file handles nor `RuntimeFormData`;
    // method, headers, credentials and signal pass through unchanged.
    return fetch(url, { ...request, body: await webBody(body) });
  }

  requestFile(options: FileRequest, callback: (file: FileHandle) => void): void {
    // Taking the first entry is enough: `chooseFiles` never calls back with an empty list.
    chooseFiles({ ...options, multiple: false }, ([file]) => callback(file));
  }

  requestFiles(options: FileRequest, callback: (files: FileHandle[]) => void): void {
    chooseFiles({ ...options, multiple: true }, callback);
  }

  async showActions<Result>(choice: ActionChoice<Result>): Promise<Result | null> {
    const showActions = await zarn.load('showActions');
    return showActions(choice);
  }

  isShareAvailable(): boolean {
    // Not every browser has `navigator.share`, so callers should ask this before they call
    // `share`.
    return typeof navigator.share === 'function';
  }

  async share(item: SharedItem): Promise<void> {
    await navigator.share(item).catch((error: Error) => {
      // Closing the share sheet is no failure.
      if (error.name !== 'AbortError') throw error;
    });
  }

  async toast(message: string): Promise<void> {
    // The message is plain text; encoded, a "<" in it shows as a character instead of starting a
    // tag.
    getGrowlAdapter().show(encodeHTML(message), { type: 'info' });
  }

  async alert({ title, message }: Message): Promise<void> {
    const Dialog = await zarn.load('vel.ui.widget.Dialog');
    // Resolves once the dialog calls back, so the caller goes on only after the message was dealt
    // with.
    await new Promise<void>((resolve) => {
      new Dialog({ headline: title, content: encodeHTML(message), nativeUI: false }, () => resolve());
    });
  }

  async confirm(question: Question): Promise<boolean> {
    const Dialog = await zarn.load('vel.ui.widget.Dialog');
    // The first callback means yes and the second no; swapping them would turn the answer round.
    return new Promise((resolve) => {
      new Dialog(
        {
          type: 'confirm',
          headline: question.title,
          content: encodeHTML(question.message),
          okButtonText: question.confirmButtonTitle,
          cancelButtonText: question.cancelButtonTitle,
          nativeUI: false,
        },
        () => resolve(true),
        () => resolve(false),
      );
    });
  }
}

/** Opens the browser's file chooser. It calls back when something was chosen, and not at all otherwise. */
function chooseFiles(
  { type, multiple }: FileRequest & { multiple: boolean },
  onChoose: (files: WebFileHandle[]) => void,
): void {
  const input = document.createElement('input');
  input.type = 'file';
  input.multiple = multiple;
  input.hidden = true;
  if (type === 'image' || type === 'video') input.accept = `${type}/*`;
  // Without a choice the input is only taken off the page, so that none pile up; the caller hears
  // nothing.
  input.addEventListener('cancel', () => input.remove());
  input.addEventListener('change', () => {
    input.remove();
    const files = Array.from(input.files ?? [], (file) => new WebFileHandle(file, file.name));
    if (files.length) onChoose(files);
  });
  // Some browsers forget a chooser whose input is not on the page.
  document.body.append(input);
  // Browsers open a chooser only shortly after a user's action, so nothing slow may come between
  // that action and this call.
  input.click();
}
