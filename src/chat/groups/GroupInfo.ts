/*
 * Builds the picture and title of a group out of plain DOM elements, with a text field for
 * administrators and a fixed text for others. Nothing is saved here: typing is told through
 * onInput, a new or removed picture through onImage, and the owner stores it and calls showImage()
 * afterwards. An instance isn't updated when the group changes; the owner creates another and
 * hands it the draft of the old one, so that a half-typed title survives.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { Conversation } from '../../core/records/conversation';
import type { MediaImage } from '../../core/records/media';
import { nameConversation } from '../../toolkit/names/names';
import { getConversationPic } from '../../toolkit/names/pictures';
import { FileUpload } from '../../toolkit/upload/FileUpload';
import { getText } from './getText';

const { createEl } = domUtil;

interface GroupInfoOptions {
  group: Conversation;
  isAdministered: boolean;
  /** A title that somebody has begun to type. */
  draft?: string;
  /** Tells whether the title differs from the stored one. */
  onInput: (hasChanged: boolean) => void;
  onImage: (image: MediaImage | null) => void;
}

/** A group's picture and title, which its administrators can change. */
export class GroupInfo {
  readonly element = createEl('div', 'group-info');
  /**
   * Exists for administrators alone, so the draft of other viewers is undefined.
   */
  readonly input?: HTMLInputElement;
  private readonly logoUploader: FileUpload;
  private readonly storedTitle: string;

  constructor(private readonly options: GroupInfoOptions) {
    const { group, isAdministered } = options;
    // Has to be known before createInput() runs, which fills the field with it and compares
    // against it. The empty fallback leaves the field to its placeholder.
    this.storedTitle = nameConversation(group, {
      metaTitleAllowed: false,
      fallback: '',
      noTrailingWhitespace: true,
    });
    this.logoUploader = this.createUploader();
    this.element.append(this.logoUploader.elements.container);
    if (isAdministered) this.input = this.createInput();
    else {
      createEl('span', 'title', null, { dir: 'auto' }, this.element).textContent = nameConversation(group, {
        noTrailingWhitespace: true,
      });
    }
  }

  /** What has been typed and not saved. */
  get draft(): string | undefined {
    // Typing the stored title again ends the draft: with "Team" stored, "Teams" is a draft and
    // "Team" is none. An emptied field is a draft too, the empty string.
    const title = this.input?.value;
    return title === this.storedTitle ? undefined : title;
  }

  showImage(image?: MediaImage | null): void {
    this.logoUploader.updatePreview(getAddress(image));
  }

  dispose(): void {
    this.logoUploader.dispose();
  }

  private createInput(): HTMLInputElement {
    const { draft, onInput } = this.options;
    const placeholder = getText('title.placeholder');
    const attributes = { type: 'text', placeholder, 'aria-label': placeholder };
    const input = createEl('input', 'title', null, attributes, this.element);
    // Only a missing draft gives way to the stored title; an empty one is kept, so a cleared field
    // stays clear after a redraw.
    input.value = draft ?? this.storedTitle;
    const tell = () => onInput(input.value !== this.storedTitle);
    input.addEventListener('input', tell);
    // Told once at the start, so that the owner's save button fits a draft taken over from before.
    // This happens inside the constructor, when the owner doesn't hold the new instance yet.
    tell();
    return input;
  }

  private createUploader(): FileUpload {
    const { group, isAdministered, onImage } = this.options;
    // The preview is set from the group and afterwards through showImage(), since updating it
    // automatically is switched off.
    const uploader = new FileUpload({
      id: 'group-chat-logo',
      className: `group-logo ${isAdministered ? 'admin' : 'non-admin'}`,
      accepts: 'image/*',
      uploadType: 'simple',
      resultProperty: 'compact',
      returnFullResult: true,
      previewType: 'figure',
      previewSrc: getAddress(group.settings?.image),
      autoUpdatePreview: false,
      removeBtnTitle: getText('remove'),
      confirmRemoval: true,
      confirmationTitle: getText('image.remove.title'),
      confirmationContent: getText('image.remove.content'),
      disabled: !isAdministered,
      tabindex: isAdministered ? 0 : -1,
      onUploadDone: onImage,
      // Null stands for a removal and takes the same way as a new picture.
      onRemoveFile: () => onImage(null),
    });
    // A copy without the image in either place, so that getConversationPic() doesn't find the
    // group's own picture for the placeholder. The group itself stays as it is.
    const withoutImage = {
      ...group,
      settings: { ...group.settings, image: null },
      meta: { ...group.meta, image: null },
    };
    const picture = getConversationPic(withoutImage, 50);
    picture.classList.add('placeholder');
    // The element on the page and the uploader's reference to it have to change together, or the
    // uploader would go on working with a detached element.
    uploader.elements.placeholder.replaceWith(picture);
    uploader.elements.placeholder = picture;
    return uploader;
  }
}

/**
 * Prefers the compact version and falls back to the original; undefined when there is neither.
 */
const getAddress = (image?: MediaImage | null) => image?.compact?.url ?? image?.original?.url;
