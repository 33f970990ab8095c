import { type MouseEvent, useEffect, useState } from 'react';
import { vel } from '../../core/root/vel';
import { NativeFileHandle } from '../../core/runtime/NativeFileHandle';
import { WebFileHandle } from '../../core/runtime/WebFileHandle';
import { useTranslate } from '../../core/slots/i18nSlot';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { cssURL } from '../../toolkit/theme/css';
import { EndUploadButton } from '../../toolkit/upload/EndUploadButton';
import type { Draft } from './Draft';
import type { ChosenFile } from './lostMessage';

export const isPicture = ({ type }: ChosenFile): boolean => Boolean(type?.startsWith('image'));

/** The address under which a picture can be shown; null if the phone has none. */
function usePictureAddress(file: ChosenFile): string | null | undefined {
  const [address, setAddress] = useState<string | null>();
  useEffect(() => {
    if (!isPicture(file)) return;
    let isShown = true;
    const handle = file instanceof File ? new WebFileHandle(file, file.name) : new NativeFileHandle(file);
    const request = handle.previewUri();
    void request.then((found) => isShown && setAddress(found ?? null));
    return () => {
      isShown = false;
      void request.then((found) => found && URL.revokeObjectURL(found));
    };
  }, [file]);
  return address;
}

interface FilePreviewProps {
  file: ChosenFile;
  onRemove: (event: MouseEvent<HTMLElement>) => void;
  /** Gives up sending it; missing while it isn't on its way. */
  onEnd?: () => void;
}

/** A file that goes with a message: a picture as it is, others by their names. */
function FilePreview({ file, onRemove, onEnd }: FilePreviewProps) {
  const translate = useTranslate();
  const address = usePictureAddress(file);
  const kind = isPicture(file) ? 'image' : 'video';
  const name = file instanceof File ? file.name : translate(`widget.chat.inbox.attachment.${kind}`);
  const classes = `remove-action negative vel-icon${vel.touch ? ' clickable' : ''}`;
  return (
    <div
      className={isPicture(file) ? 'preview as-picture' : 'preview'}
      style={address ? { backgroundImage: cssURL(address) } : undefined}
    >
      {(!isPicture(file) || address === null) && name}
      {onEnd ? (
        <EndUploadButton onClick={onEnd} />
      ) : (
        <button
          type="button"
          className={classes}
          aria-label={translate('FileUpload.removeBtnTitle')}
          onClick={onRemove}
        >
          {IconGlyph.trash}
        </button>
      )}
    </div>
  );
}

let count = 0;
const keys = new WeakMap<ChosenFile, number>();

/** Keeps a preview on the screen while its file goes or comes back. */
function getKey(file: ChosenFile): number {
  const key = keys.get(file) ?? count++;
  keys.set(file, key);
  return key;
}

/** The files on their way, and behind them those of the next message. */
export function FilePreviews({ draft }: { draft: Draft }) {
  const { files, outgoing } = draft;
  const remove = (file: ChosenFile, button: HTMLElement) => {
    // The button goes with the file.
    button.closest('.upload')?.querySelector<HTMLElement>('.upload-input')?.focus();
    draft.remove(file);
  };
  const sent = outgoing.flatMap((message) => (message.file ? { file: message.file, message } : []));
  const shown = [...sent, ...files.map((file) => ({ file, message: undefined }))];
  if (!shown.length) return null;
  return (
    <div className="previews">
      {shown.map(({ file, message }) => (
        <FilePreview
          key={getKey(file)}
          file={file}
          onRemove={({ currentTarget }) => remove(file, currentTarget)}
          onEnd={message && (() => draft.giveUp(message))}
        />
      ))}
    </div>
  );
}
