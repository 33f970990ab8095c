/*
 * Extends the uploader so that a finished upload or a confirmed removal is stored at once, without
 * the save button. Each change runs through storeChange(), then the preview is drawn from the
 * group, whether storing worked or not. Those who must not finish before a new picture is stored
 * wait for saved, which uploadFile() extends with each upload.
 */
import type { ApiError } from '../../core/errors/ApiError';
import type { Conversation } from '../../core/records/conversation';
import type { MediaImage } from '../../core/records/media';
import type { FileHandle } from '../../core/slots/runtimeSlot';
import { getConversationPic } from '../../toolkit/names/pictures';
import { FileUpload } from '../../toolkit/upload/FileUpload';
import { getText } from './getText';
import { type ChangeOwner, storeChange } from './storeChange';

/** A group's picture, which its administrators can change. An upload goes on when the settings close. */
export class GroupPicture extends FileUpload {
  /** Settles as soon as no new picture is on its way. */
  saved: Promise<void> = Promise.resolve();
  /**
   * The latest storing, of an upload or a removal. Failures have already gone through onFailed.
   */
  private saving?: Promise<void>;

  constructor(
    group: Conversation,
    isAdministered: boolean,
    getOwner: () => ChangeOwner,
    onFailed: (error: ApiError) => Promise<void>,
  ) {
    // May mention this ahead of super() because it runs later; called during super(), it would
    // throw. The owner is asked for at the moment of storing, as the settings may have got new
    // options since.
    const store = (image: MediaImage | null) => {
      this.saving = storeChange(group, { image }, getOwner())
        .catch(onFailed)
        // After a removal that failed, it is still there.
        .then(() => this.showOf(group));
    };
    super({
      id: 'group-chat-logo',
      className: `group-logo ${isAdministered ? 'admin' : 'non-admin'}`,
      accepts: 'image/*',
      uploadType: 'simple',
      resultProperty: 'compact',
      returnFullResult: true,
      previewType: 'figure',
      autoUpdatePreview: false,
      removeBtnTitle: getText('remove'),
      confirmRemoval: true,
      confirmationTitle: getText('image.remove.title'),
      confirmationContent: getText('image.remove.content'),
      disabled: !isAdministered,
      tabindex: isAdministered ? 0 : -1,
      onUploadDone: store,
      onRemoveFile: () => store(null),
    });
    // No preview address is given to the uploader above, so the first picture is set here.
    this.showOf(group);
    const withoutImage = {
      ...group,
      settings: { ...group.settings, image: null },
      meta: { ...group.meta, image: null },
    };
    // Drawn from the copy without an image, so it can stand in when the group has no picture.
    const sign = getConversationPic(withoutImage, 50);
    sign.classList.add('placeholder');
    this.elements.placeholder.replaceWith(sign);
    this.elements.placeholder = sign;
  }

  showOf({ settings }: Conversation): void {
    // Without an image the address is undefined, which leaves the preview without a picture.
    this.updatePreview(settings?.image?.compact?.url ?? settings?.image?.original?.url);
  }

  override async uploadFile(file: FileHandle, source: 'click' | 'drop'): Promise<void> {
    // The field is read only after the upload has settled, because onUploadDone sets it on the
    // way. Read earlier, it would be the storing of a previous change.
    const upload = super.uploadFile(file, source).then(() => this.saving);
    // Joined with what was pending: if a second upload starts during the first, saved waits for
    // both.
    this.saved = Promise.all([this.saved, upload]).then(() => {});
    return upload;
  }
}
