import { editorAttributes } from '../../../content/widgets/editor/editorAttributes';
import { decodeBase64Json } from '../../../content/widgets/settings/dataCodecs';
import type { VideoRecord } from '../../../core/records/post';
import { readCSSURL } from '../../../toolkit/theme/css';
import type { EmbeddedVideo } from '../../video/embedVideo';
import { VideoDialog } from '../../video/VideoDialog';

/** What the dialog needs of a video in a text, which may be a widget, to change it. */
export function readVideo(element: Element): VideoRecord | undefined {
  const values = element.getAttribute(editorAttributes.values);
  const { url, thumbnailUrl } = values
    ? decodeBase64Json<{ url?: string; thumbnailUrl?: string }>(values)
    : {
        url: element.getAttribute('data-url') ?? undefined,
        thumbnailUrl: readCSSURL((element as HTMLElement).style.backgroundImage),
      };
  return url ? { url, ...(thumbnailUrl && { thumbnail: { url: thumbnailUrl } }) } : undefined;
}

/** Opens the dialog for a video; without one, it asks for a new one. */
export function editVideo(
  data: VideoRecord | undefined,
  onDone: (video: VideoRecord & Partial<EmbeddedVideo>) => void,
): void {
  new VideoDialog({ data, useIframely: true, onDoneCallback: onDone });
}
