import type { ImageVariantName, MediaImage, MediaRecord } from '../../core/records/media';
import { i18n } from '../../core/texts/i18n';
import { getMaxFileUploadSize } from '../text/uploadLimits';

interface CommonOptions {
  /** The stored size whose address is the value. */
  resultProperty?: ImageVariantName | '';
  /** Title and accessible name of the remove button. */
  removeBtnTitle?: string;
  /** Asks before removing. */
  confirmRemoval?: boolean;
  confirmationTitle?: string;
  confirmationContent?: string;
  /** Markup that invites to choose a file. */
  placeholderText?: string;
  showPreview?: boolean | null;
  /** Shows each new value in the preview. */
  autoUpdatePreview?: boolean | null;
  /** Tag of the preview; all but "img" show the picture as their background. */
  previewType?: keyof HTMLElementTagNameMap;
  previewSrc?: string | null;
  /** What the image store is told the picture is for. */
  uploadType?: string;
  checkFileSize?: boolean | null;
  /** Size limit in bytes. */
  allowedFileSize?: number;
  disabled?: boolean;
  /** Further elements of the box. */
  customElements?: Node[];
  /** The accepted media types, such as "image/*"; "*" takes any file. */
  accepts?: string;
  tabindex?: number;
  /** Accessible name of the drop target. */
  dropZoneA11yText?: string;
  className?: string;
  parent?: Node | null;
  /** Tells the usage tracking where the file was uploaded. */
  id?: string;
  onBeforeUpload?(): void;
  onAfterUpload?(): void;
  onRemoveFile?(): void;
  onDispose?(): void;
}

/** Both stores have records of their own; without `returnFullResult` the value is the file's address. */
type ResultOptions =
  | { returnFullResult?: false; useMediaAPI?: boolean; onUploadDone?(address: string | undefined): void }
  | { returnFullResult: true; useMediaAPI?: false; onUploadDone?(image: MediaImage): void }
  | { returnFullResult: true; useMediaAPI: true; onUploadDone?(file: MediaRecord): void };

export type FileUploadOptions = CommonOptions & ResultOptions;

/** What a finished upload results in: an address or a store's whole record. */
export type UploadValue = string | MediaImage | MediaRecord;

/** The options with everything that callers may leave out. */
export function completeFileUploadOptions(options: FileUploadOptions) {
  const accepts = options.accepts ?? '*';
  return {
    ...options,
    accepts,
    resultProperty: options.resultProperty ?? 'original',
    removeBtnTitle: options.removeBtnTitle ?? i18n.get('FileUpload.removeBtnTitle'),
    confirmationTitle: options.confirmationTitle ?? i18n.get('FileUpload.remove.title'),
    confirmationContent: options.confirmationContent ?? i18n.get('FileUpload.remove.content'),
    placeholderText: options.placeholderText ?? i18n.get('FileUpload.placeholder'),
    showPreview: options.showPreview ?? true,
    autoUpdatePreview: options.autoUpdatePreview ?? true,
    previewType: options.previewType ?? 'img',
    uploadType: options.uploadType || 'simple',
    checkFileSize: options.checkFileSize ?? true,
    allowedFileSize: options.allowedFileSize ?? getMaxFileUploadSize(),
    customElements: options.customElements ?? [],
    tabindex: options.tabindex ?? 0,
    dropZoneA11yText: options.dropZoneA11yText ?? describeChoice(accepts),
  };
}

export type CompleteFileUploadOptions = ReturnType<typeof completeFileUploadOptions>;

/** The kind of file that the accepted media types ask for, if it is one that devices can pick. */
export function getAcceptedKind(accepts: string): 'video' | 'image' | undefined {
  return (['video', 'image'] as const).find((kind) => accepts.includes(kind));
}

function describeChoice(accepts: string): string {
  return i18n.get(`FileUpload.accessibility.placeholder.${getAcceptedKind(accepts) ?? 'file'}`);
}
