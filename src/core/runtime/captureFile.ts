import { callNative, type NativeFile, type NativeModules, nativeModule } from '../bridge/nativeBridge';

export type CaptureKind = 'image' | 'video';
export type CaptureSource = 'camera' | 'gallery';

/** What people choose from when they add a file in the phone app, with the key of its text. */
export const captureChoices: { kind: CaptureKind; source: CaptureSource; text: string }[] = [
  { kind: 'image', source: 'camera', text: 'FileUpload.native.image.camera' },
  { kind: 'image', source: 'gallery', text: 'FileUpload.native.image.gallery' },
  { kind: 'video', source: 'camera', text: 'FileUpload.native.video.camera' },
  { kind: 'video', source: 'gallery', text: 'FileUpload.native.video.gallery' },
];

type Capture = NativeModules['capture'];
export type ImageOptions = Partial<Parameters<Capture['getImage']>[0]>;
export type VideoOptions = Parameters<Capture['getVideo']>[0];

/** Lets the user take or choose a photo in the phone app, made smaller when it is larger than that. */
export async function captureImage({ width = 2000, height = 2000, ...options }: ImageOptions = {}) {
  const capture = nativeModule('capture');
  return callNative<NativeFile>((...ends) => capture.getImage({ width, height, ...options }, ...ends));
}

/** Lets the user record or choose a video in the phone app. */
export async function captureVideo(options: VideoOptions = {}) {
  const capture = nativeModule('capture');
  return callNative<NativeFile>((...ends) => capture.getVideo(options, ...ends));
}
