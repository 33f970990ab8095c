import { type MouseEvent, useEffect, useState } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { vel } from '../../core/root/vel';
import { NativeFileHandle } from '../../core/runtime/NativeFileHandle';
import { WebFileHandle } from '../../core/runtime/WebFileHandle';
import { useTranslate } from '../../core/slots/i18nSlot';
import { getNativeFile } from '../../shell/native/getNativeFile';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { cssURL } from '../../toolkit/theme/css';
import { clearFileInput } from '../../toolkit/ui/fileInput';
import { EndUploadButton } from '../../toolkit/upload/EndUploadButton';
import type { Draft } from './drafts';

export const isPicture = (file: Draft['file']): boolean => Boolean(file?.type?.startsWith('image'));

/** The address under which a picked picture can be shown; null if the phone has none. */
function usePictureAddress(file: Draft['file']): string | null | undefined {
  const [address, setAddress] = useState<string | null>();
  useEffect(() => {
    if (!file || !isPicture(file)) return;
    let isPicked = true;
    const handle = file instanceof File ? new WebFileHandle(file, file.name) : new NativeFileHandle(file);
    const request = handle.previewUri();
    void request.then((found) => isPicked && setAddress(found ?? null));
    return () => {
      isPicked = false;
      setAddress(undefined);
      void request.then((found) => found && URL.revokeObjectURL(found));
    };
  }, [file]);
  return address;
}

interface FilePreviewProps {
  file: NonNullable<Draft['file']>;
  address?: string | null;
  onRemove: (event: MouseEvent<HTMLElement>) => void;
  /** Gives up sending it; missing while it isn't on its way. */
  onEnd?: () => void;
}

/** The file that goes with a message: a picture as it is, others by their names. */
function FilePreview({ file, address, onRemove, onEnd }: FilePreviewProps) {
  const translate = useTranslate();
  const kind = isPicture(file) ? 'image' : 'video';
  const name = file instanceof File ? file.name : translate(`widget.chat.inbox.attachment.${kind}`);
  const classes = `remove-action negative vel-icon${vel.touch ? ' clickable' : ''}`;
  return (
    <div className="preview" style={address ? { backgroundImage: cssURL(address) } : undefined}>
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

/** Lets people add a photo, a video or another file to what they write. */
export function FileField({ draft, isDisabled }: { draft: Draft; isDisabled: boolean }) {
  const translate = useTranslate();
  const { file, sending } = draft;
  const address = usePictureAddress(file);
  const label = translate('widget.chat.conversation.upload');
  const pickOnPhone = () => {
    // The photo belongs to this conversation, also if its writer has left when it comes.
    getNativeFile(undefined, {
      onFinish: (picked) => draft.change({ file: { ...picked, name: 'attachment' } }),
    });
  };
  const remove = ({ currentTarget }: MouseEvent<HTMLElement>) => {
    // The button goes with the file.
    currentTarget.closest('.upload')?.querySelector<HTMLElement>('.upload-input')?.focus();
    draft.change({ file: null });
  };
  const states = [file && 'has-file', address === null && 'no-preview', isDisabled && 'disabled'];
  return (
    <div className={['upload input-group clickable light', ...states].filter(Boolean).join(' ')}>
      <Icon className="upload-icon" char={IconGlyph.attachment} />
      {vel.useNativeUpload ? (
        // biome-ignore lint/a11y/useSemanticElements: looks like the field that browsers have here.
        <div
          className="upload-input"
          role="button"
          tabIndex={0}
          aria-label={label}
          aria-disabled={isDisabled}
          onClick={() => isDisabled || pickOnPhone()}
          onKeyDown={(event) => a11yUtil.isTriggerEvent(event) && !isDisabled && pickOnPhone()}
        />
      ) : (
        <input
          className="upload-input"
          type="file"
          aria-label={label}
          disabled={isDisabled}
          onChange={({ currentTarget: picker }) => {
            const [picked] = picker.files ?? [];
            if (picked) draft.change({ file: picked });
            // So that the same file can be picked again.
            clearFileInput(picker);
          }}
        />
      )}
      {file && (
        <FilePreview
          file={file}
          address={address}
          onRemove={remove}
          onEnd={sending && (() => sending.abort())}
        />
      )}
    </div>
  );
}
