/** The file goes into a multipart form under this field name. */
export class MultiPart {
  constructor(readonly fieldName: string) {}
}

/** How a file is sent: as the whole request body, or as a field of a form. */
export type UploadMethod = 'raw' | MultiPart;

export const UploadBodyKind = {
  raw: (): UploadMethod => 'raw',
  multiPart: (fieldName: string): UploadMethod => new MultiPart(fieldName),
};

/** A file that the user picked, on any platform. */
export interface FileHandle {
  readonly type: 'FileHandle';
  uploadMethod: UploadMethod;
  /** Size in bytes; null when it cannot be told before the upload. */
  fileSize(): number | null;
  mimeType(): string;
  fileName(): string | null;
  /** An address that shows the file. */
  previewUri(): Promise<string | null>;
  toBlob(): Promise<Blob>;
  setUploadMethod(method: UploadMethod): void;
}

/** Whether a value is a picked file, also one that another bundle made. */
export function isFileHandle(value: unknown): value is FileHandle {
  return typeof value === 'object' && value !== null && (value as Partial<FileHandle>).type === 'FileHandle';
}
