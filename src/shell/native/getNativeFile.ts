/*
 * Asks the phone for a photo or video and passes the outcome to callbacks. A caller that names a
 * kind goes straight to picking; otherwise a dialog offers kinds and sources first, and its answer
 * leads to the same step. Picking captures the file, reads its content if a Blob is wanted, and
 * ends in either onFinish or onError.
 */
import { callNative, type NativeFile, nativeModule } from '../../core/bridge/nativeBridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import {
  type CaptureKind,
  captureChoices,
  captureImage,
  captureVideo,
  type ImageOptions,
  type VideoOptions,
} from '../../core/runtime/captureFile';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { dataURItoBlob } from '../../core/util/common';

interface NativeFileOptions extends ImageOptions, VideoOptions {
  /** Without one of these the user chooses. */
  type?: CaptureKind;
}

interface NativeFileCallbacks<File> {
  onFinish: (file: File) => void;
  /** Nothing was picked: the user gave up, or it failed. */
  onError?: () => void;
}

/** Lets the user pick a photo or video in the phone app: the phone's own record of it, or its content. */
export function getNativeFile(
  options: NativeFileOptions & { convertToBlob: true },
  callbacks: NativeFileCallbacks<Blob>,
): void;
export function getNativeFile(
  options: NativeFileOptions | undefined,
  callbacks: NativeFileCallbacks<NativeFile>,
): void;
/**
 * The parameter type never lets one body serve both overloads, as callbacks for a Blob and for a
 * NativeFile both fit it.
 */
export function getNativeFile(
  options: NativeFileOptions & { convertToBlob?: boolean } = {},
  callbacks: NativeFileCallbacks<never>,
): void {
  // Neither callback is called in this case, so a caller must not wait for one.
  if (!vel.useNativeUpload || typeof callbacks?.onFinish !== 'function') return;
  const { type } = options;
  if (type === 'image' || type === 'video') void pick(type, options, callbacks);
  else void choose(options.source, (kind, source) => pick(kind, { ...options, source }, callbacks));
}

type Source = NativeFileOptions['source'];

/**
 * A given source narrows the choices; without one they are all offered. The ids join both parts,
 * as in 'video_gallery', and are looked up again when the user selects.
 */
async function choose(only: Source, onChoose: (kind: CaptureKind, source: Source) => void): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const choices = captureChoices.filter(({ source }) => !only || source === only);
  const items = choices.map(({ kind, source, text }) => ({ id: `${kind}_${source}`, text: i18n.get(text) }));
  new Dialog({ type: 'select', headline: i18n.get('FileUpload.native.pick'), items }, (_event, id) => {
    const { kind, source } = choices.find((choice) => id === `${choice.kind}_${choice.source}`) ?? {};
    onChoose(kind ?? 'image', source ?? 'gallery');
  });
}

async function pick(
  kind: CaptureKind,
  { convertToBlob, ...options }: NativeFileOptions & { convertToBlob?: boolean },
  { onFinish, onError }: NativeFileCallbacks<never>,
): Promise<void> {
  let file: NativeFile | Blob;
  try {
    file = await (kind === 'image' ? pickImage(options) : pickVideo(options));
    // Reading belongs inside the try, so that a file that was picked but cannot be read also
    // counts as a failure.
    if (convertToBlob) file = await readContent(file, kind);
  } catch (error) {
    showFailure(error as NativeFailure | undefined);
    onError?.();
    return;
  }
  onFinish(file as never);
}

/** Old phones run out of memory over large pictures. */
function pickImage({ source, width, height }: ImageOptions): Promise<NativeFile> {
  // '5.1.1' gives 5 and thus 1800 on Android. A missing version gives NaN, for which the
  // comparison is false, so 2000 applies.
  const version = Number.parseInt(appEnvironment.deviceInfo?.osVersion ?? '', 10);
  const longestSide = vel.native === 'android' && version <= 5 ? 1800 : 2000;
  return captureImage({ source, width: width ?? longestSide, height: height ?? longestSide });
}

function pickVideo({ source, videoDuration, videoQuality }: VideoOptions): Promise<NativeFile> {
  return captureVideo({ source, videoDuration, videoQuality });
}

async function readContent(picked: NativeFile, kind: CaptureKind): Promise<Blob> {
  const file = nativeModule('file');
  const content = await callNative<string>((...ends) => file.base64(picked, ...ends));
  const usualType = kind === 'image' ? 'image/png' : 'video/mp4';
  // The phone may report a bare kind: 'image/jpeg' is kept, while 'image' or no type at all
  // becomes image/png.
  const type = picked.type?.startsWith(`${kind}/`) ? picked.type : usualType;
  const blob = dataURItoBlob(`data:${type};base64,${content}`);
  // This error has no type, so showFailure does not take it for a user who gave up.
  if (!blob) throw new Error();
  return blob;
}

interface NativeFailure {
  type?: string;
  message?: string;
}

function showFailure(failure?: NativeFailure): void {
  if (!failure || failure.type === 'EXPECTED_FAILURE') return;
  // An empty message is replaced by an empty object, so the adapter is called even when the phone
  // gave no reason.
  getGrowlAdapter().show(failure.message || {}, { type: 'error' });
}
