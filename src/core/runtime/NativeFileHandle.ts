/*
 * Wraps a file reference from the native bridge as a `FileHandle`. The type is worked out from the
 * little the app tells, and the file name follows from the type. The content is fetched only on
 * demand: as base64 on iOS, elsewhere through an address that the native file module gives, which
 * also serves the preview.
 */
import { callNative, type NativeFile, nativeModule } from '../bridge/nativeBridge';
import { dataURItoBlob } from '../util/common';
import { type FileHandle, isFileHandle, type UploadMethod } from './fileHandle';

const fileNames: { [mimeType: string]: string } = {
  'image/jpeg': 'image.jpg',
  'video/quicktime': 'video.mov',
  'video/mp4': 'video.mp4',
};

/** A file that the user picked in the phone app. Only the app can send it as it is. */
export class NativeFileHandle implements FileHandle {
  readonly type = 'FileHandle';
  uploadMethod: UploadMethod = 'raw';

  constructor(readonly nativeFile: NativeFile) {}

  /** Whether a value is such a file, also one that another bundle made. */
  static isNativeFileHandle(value: unknown): value is NativeFileHandle {
    // Checks fields instead of using `instanceof`, which fails for a class from another bundle.
    return isFileHandle(value) && Boolean((value as Partial<NativeFileHandle>).nativeFile);
  }

  fileSize(): null {
    return null;
  }

  mimeType(): string {
    // The app may give just a kind, "image" or "video", instead of a full type; anything else
    // passes through, and a missing type becomes an empty string.
    const { type = '', uri } = this.nativeFile;
    if (type === 'image') return 'image/jpeg';
    if (type === 'video') return uri.endsWith('?ext=MOV') ? 'video/quicktime' : 'video/mp4';
    return type;
  }

  fileName(): string | null {
    return fileNames[this.mimeType()] ?? null;
  }

  previewUri(): Promise<string | null> {
    // A preview is optional, so a failure to get the address becomes null instead of an error.
    return this.address().catch(() => null);
  }

  async toBlob(): Promise<Blob> {
    const type = this.mimeType();
    if (nativeModule('is').ios()) {
      const file = nativeModule('file');
      const content = await callNative<string>((...ends) => file.base64(this.nativeFile, ...ends));
      const blob = dataURItoBlob(`data:${type};base64,${content}`);
      if (!blob) throw new Error('The phone app gave a file that can not be read');
      return blob;
    }
    const response = await fetch(await this.address());
    // `fetch` resolves for error statuses too; without this check the error's body would pass for
    // the file.
    if (response.status >= 400) throw new Error(`The picked file answered ${response.status}`);
    // Wrapped again so that the blob carries the type of this handle, whatever the response says.
    return new Blob([await response.blob()], { type });
  }

  setUploadMethod(method: UploadMethod): void {
    this.uploadMethod = method;
  }

  private async address(): Promise<string> {
    const file = nativeModule('file');
    return callNative<string>((...ends) => file.URL(this.nativeFile, ...ends));
  }
}
