import { unformatBytes } from '../../core/util/byteSize';

/** The largest size of an uploaded file in bytes. */
export const getMaxFileUploadSize = (): number => unformatBytes('25 MB') as number;
/** The largest size of an attachment in bytes. */
export const getMaxAttachmentUploadSize = (): number => unformatBytes('2 GB') as number;
/** The largest size of a video as text. */
export const getMaxVideoUploadSizeString = (): string => '4 GB';
/** The largest size of a video in bytes. */
export const getMaxVideoUploadSize = (): number => unformatBytes(getMaxVideoUploadSizeString()) as number;
