/*
 * Builds an address field and a picture upload, and tells the owner after each input whether the
 * address is usable. The picture is kept beside the field and joined to the address only in
 * getVideo. Typing can discard the picture, so that it doesn't end up with a video that it doesn't
 * show.
 */
import { domUtil } from '../../core/dom/domUtil';
import type { ImageVariant } from '../../core/records/media';
import type { VideoRecord } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { isURL } from '../../toolkit/text/addresses';
import type { FileUpload } from '../../toolkit/upload/FileUpload';
import { createThumbnailUpload } from './thumbnails';
import { createVideoColumn, type VideoStep, type VideoStepOwner } from './VideoStep';

/** Takes the address of a video elsewhere, and a picture for it. */
export class AddressStep implements VideoStep {
  private readonly input: HTMLInputElement;
  private readonly upload: FileUpload;
  private thumbnail?: ImageVariant;

  constructor(container: HTMLElement, data: VideoRecord | null | undefined, owner: VideoStepOwner) {
    const say = (key: string) => `VideoDialog.url.${key}`;
    const address = createVideoColumn(container, 'url', {
      title: vel.compact ? undefined : say('title.url'),
      description: say('descr.url'),
    });
    const picture = createVideoColumn(
      container,
      'preview',
      vel.compact ? {} : { title: say('title.preview'), description: say('descr.preview') },
    );
    const group = domUtil.createEl('div', 'input-group file', null, null, address);
    const placeholder = i18n.get(say('placeholder.url'));
    const attributes = { type: 'url', placeholder, 'aria-label': i18n.get(say('title.url')) };
    this.input = domUtil.createEl('input', 'url', null, attributes, group);
    this.input.value = data?.url ?? '';
    this.thumbnail = data?.thumbnail;
    this.upload = createThumbnailUpload({
      parent: picture,
      owner,
      previewSrc: data?.thumbnail?.url,
      placeholderText: i18n.get(say('placeholder.preview')),
      onChange: (thumbnail) => {
        this.thumbnail = thumbnail;
      },
    });
    // A stored address is reported as usable without being checked; isURL is only asked once
    // somebody types.
    owner.onChange(Boolean(data?.url));
    this.input.addEventListener('input', () => {
      const isAddress = isURL(this.input.value);
      // A stored picture shows the stored video.
      const isStored = data?.thumbnail && this.thumbnail === data.thumbnail;
      // The comparison is by identity, so a newly uploaded picture survives a change from one
      // valid address to another, while the stored one goes. An address that is invalid for a
      // moment drops either.
      const isOther = isStored && this.input.value.trim() !== data.url;
      if (!isAddress || isOther) this.dropThumbnail();
      owner.onChange(isAddress);
    });
    this.input.focus();
  }

  getVideo(): VideoRecord {
    return { url: this.input.value.trim(), ...(this.thumbnail && { thumbnail: this.thumbnail }) };
  }

  dispose(): void {
    this.upload.dispose();
  }

  private dropThumbnail(): void {
    this.thumbnail = undefined;
    // An upload that is still running could otherwise bring a picture back after it was dropped.
    this.upload.cancelCalls();
    this.upload.setValue(null);
  }
}
