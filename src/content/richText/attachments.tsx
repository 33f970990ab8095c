/*
 * Upgrades the file links of a text: sounds get a player in their place, and documents open in a
 * viewer above the page. Either viewer's code is loaded only when a matching link exists. What is
 * drawn is bound to the abort signal, which unmounts it when the text goes away.
 */
import { renderInto } from '../../core/dom/componentRoots';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { featureFlags } from '../../core/environment/featureFlags';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { isAudioAttachment } from './isAudioAttachment';

const readText = (attachment: Element, part: string) =>
  attachment.querySelector(`.inner > ${part}`)?.textContent ?? undefined;

/** Lets files open over the page and sounds play in it, where the branch has that, until the signal ends them. */
export async function enhanceAttachments(files: HTMLAnchorElement[], signal?: AbortSignal): Promise<void> {
  const opensDocuments = featureFlags.has('preview_pdf_viewer') && !vel.mobile && !vel.native;
  // A switched-off kind leaves false in the list, which Promise.all accepts as already done. If
  // one kind fails to load, the whole promise rejects.
  await Promise.all([
    opensDocuments && enhancePdfAttachments(files, signal),
    featureFlags.has('preview_audio_viewer') && enhanceAudioAttachments(files, signal),
  ]);
}

/** Puts players in the place of links to sounds, until the signal ends them. */
export async function enhanceAudioAttachments(
  attachments: HTMLAnchorElement[],
  signal?: AbortSignal,
): Promise<void> {
  const sounds = attachments.filter(isAudioAttachment);
  if (sounds.length === 0) return;
  const AudioPlayer = await zarn.load('AudioPlayer');
  // The text may have ended during loading. A listener added to a signal that has already aborted
  // never runs, so a player drawn now would never be unmounted.
  if (signal?.aborted) return;
  for (const sound of sounds) {
    const box = document.createElement('div');
    box.className = 'audio-attachment';
    // The link leaves the page here but stays readable, and its texts and address are taken from
    // it below.
    sound.replaceWith(box);
    const [title, subTitle, size] = ['.title', 'small', '.size'].map((part) => readText(sound, part));
    renderInto(box, <AudioPlayer src={sound.href} {...{ title, subTitle, size }} allowDownload />);
    // Phones can't save the file, so it opens, beside the client.
    const link = box.querySelector('[download]');
    link?.removeAttribute('download');
    link?.setAttribute('target', '_blank');
    signal?.addEventListener('abort', () => unmountNode(box));
  }
}

/** Lets links to documents open them over the page. */
export async function enhancePdfAttachments(
  attachments: HTMLAnchorElement[],
  signal?: AbortSignal,
): Promise<void> {
  const documents = attachments.filter((attachment) => attachment.matches('.pdf'));
  if (documents.length === 0) return;
  const PDFViewer = await zarn.load('PDFViewer');
  if (signal?.aborted) return;
  for (const attachment of documents) {
    // With a preview of its own, only that part opens the viewer, and the rest of the link works
    // as before; otherwise the whole link does.
    const button = attachment.querySelector<HTMLElement>(':scope > span.preview') ?? attachment;
    const viewer = document.createElement('div');
    button.append(viewer);
    // Stopping the event keeps handlers further out, such as the text's own link handling, from
    // following the link as well. Each click draws into the same viewer element.
    button.addEventListener('click', (event) => {
      event.preventDefault();
      event.stopPropagation();
      renderInto(
        viewer,
        <PDFViewer
          domContainer={document.body}
          domNode={viewer}
          file={attachment.href}
          documentName={readText(attachment, 'small') ?? readText(attachment, '.title')}
          closeOnOverlayClick
          width={mediaUtil.getMaxScreenContentDimensions(0.8).width}
        />,
      );
    });
    signal?.addEventListener('abort', () => unmountNode(viewer));
  }
}
