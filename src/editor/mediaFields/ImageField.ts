import { element } from '../../core/dom/element';
import type { LocalizedMap } from '../../core/records/localized';
import type { MediaImage, MediaRecord } from '../../core/records/media';
import { i18n } from '../../core/texts/i18n';
import { imgIsTransformable, resizeImage } from '../../toolkit/images/imageAddresses';
import { FileUpload } from '../../toolkit/upload/FileUpload';
import { createFieldElement } from '../form/createFieldElement';
import type { FieldOptions } from '../form/EditorField';
import { ValueField } from '../form/ValueField';
import { cropImage } from './cropImage';
import './mediaFields.css';

interface ImageFieldOptions extends FieldOptions<MediaImage> {
  /** Markup that invites to choose a picture. */
  placeholder?: string;
  /** What the image store is told the picture is for. */
  uploadType?: string;
  /** Stores the picture in the media store, which makes no further sizes of it. */
  useMediaAPI?: boolean;
  autoUpdatePreview?: boolean;
  /** In bytes. */
  fileSizeLimit?: number;
  /** Lets people choose the part of the picture that readers see. */
  allowCropping?: boolean;
}

/** A picture that is uploaded. */
export class ImageField extends ValueField<MediaImage, ImageFieldOptions> {
  private value: MediaImage | null = null;
  private upload?: FileUpload;
  private cropButton?: HTMLButtonElement;

  render(parent: HTMLElement, tabIndex: number): void {
    const { options } = this;
    const { container } = createFieldElement(parent, 'image-upload', options);
    this.container = container;
    const box = {
      parent: container,
      accepts: 'image/*',
      uploadType: options.uploadType,
      previewType: 'img' as const,
      placeholderText: options.placeholder,
      allowedFileSize: options.fileSizeLimit,
      autoUpdatePreview: options.autoUpdatePreview,
      tabindex: tabIndex,
      onBeforeUpload: () => {
        this.block();
        this.allowCropping(false);
      },
      onAfterUpload: () => {
        this.unblock();
        this.allowCropping(true);
      },
      onRemoveFile: () => this.setValue(null),
    };
    this.upload = new FileUpload(
      options.useMediaAPI
        ? { ...box, returnFullResult: true, useMediaAPI: true, onUploadDone: (file) => this.take(file) }
        : { ...box, returnFullResult: true, onUploadDone: (image: MediaImage) => this.setValue(image) },
    );
    if (options.allowCropping) this.addCropButton(tabIndex);
  }

  /** What is set now counts, and not a picture that is still on its way. */
  override setValue(value: MediaImage | null): void {
    this.upload?.cancelCalls();
    super.setValue(value);
  }

  override refreshContents(contents: LocalizedMap<MediaImage | null>): void {
    this.upload?.cancelCalls();
    super.refreshContents(contents);
  }

  override dispose(): void {
    this.upload?.dispose();
    super.dispose();
  }

  protected show(value: MediaImage | null): void {
    this.value = value;
    const { url } = value?.crop ?? value?.original ?? {};
    this.upload?.updatePreview(url && resizeImage(url, { cMode: 'limit', width: 1000, height: 1000 }));
    if (this.cropButton) this.cropButton.hidden = !imgIsTransformable(value?.original?.url);
  }

  protected read(): MediaImage | null {
    return this.value;
  }

  private take({ publicID, resourceInfo }: MediaRecord): void {
    this.setValue({ original: resourceInfo, publicID });
  }

  /** While a new picture is on its way, people would crop the former one, which would stay then. */
  private allowCropping(isAllowed: boolean): void {
    if (this.cropButton) this.cropButton.disabled = !isAllowed;
  }

  private addCropButton(tabIndex: number): void {
    const attributes = { type: 'button', tabindex: tabIndex };
    const text = i18n.get('editor.field.upload.crop');
    this.cropButton = element('button', 'light crop-image', [text], attributes);
    this.cropButton.hidden = true;
    this.container?.append(this.cropButton);
    this.cropButton.addEventListener('click', () => {
      const { value } = this;
      if (!value) return;
      this.block();
      cropImage(
        value,
        (cropped) => this.setValue(cropped),
        () => this.unblock(),
      );
    });
  }
}
