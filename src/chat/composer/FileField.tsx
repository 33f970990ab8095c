import { useRef } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { getNativeFile } from '../../shell/native/getNativeFile';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { clearFileInput } from '../../toolkit/ui/fileInput';
import type { Draft } from './Draft';
import { FilePreviews } from './FilePreviews';
import type { ChosenFile } from './lostMessage';

/** Lets people add a photo, a video or another file to what they write. */
export function FileField({ draft, isDisabled }: { draft: Draft; isDisabled: boolean }) {
  const translate = useTranslate();
  const label = translate('widget.chat.conversation.upload');
  // Another file can come back while somebody picks one.
  const replaced = useRef<ChosenFile | null>(undefined);
  const pickOnPhone = () => {
    const before = draft.files.at(-1) ?? null;
    // The photo belongs to this conversation, also if its writer has left when it comes.
    getNativeFile(undefined, {
      onFinish: (picked) => draft.pick({ ...picked, name: 'attachment' }, before),
    });
  };
  const states = [draft.files.length && 'has-file', isDisabled && 'disabled'];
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
          onClick={() => {
            replaced.current = draft.files.at(-1) ?? null;
          }}
          onChange={({ currentTarget: picker }) => {
            const [picked] = picker.files ?? [];
            if (picked) draft.pick(picked, replaced.current);
            replaced.current = undefined;
            // So that the same file can be picked again.
            clearFileInput(picker);
          }}
        />
      )}
      <FilePreviews draft={draft} />
    </div>
  );
}
