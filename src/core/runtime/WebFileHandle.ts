import type { FileHandle, UploadMethod } from './fileHandle';

/** A file that the user picked or dropped in the browser. */
export class WebFileHandle implements FileHandle {
  readonly type = 'FileHandle';
  uploadMethod: UploadMethod = 'raw';

  constructor(
    private readonly file: Blob,
    private readonly name: string,
  ) {}

  fileSize(): number {
    return this.file.size;
  }

  mimeType(): string {
    return this.file.type;
  }

  fileName(): string {
    return this.name;
  }

  /** The caller frees the address with `URL.revokeObjectURL` once it is no longer shown. */
  async previewUri(): Promise<string> {
    return URL.createObjectURL(this.file);
  }

  async toBlob(): Promise<Blob> {
    return this.file;
  }

  setUploadMethod(method: UploadMethod): void {
    this.uploadMethod = method;
  }
}
