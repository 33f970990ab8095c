/*
 * Leads a toolbar button and a double click to one editor: on a selected video it starts from that
 * video's values and replaces it, otherwise it adds a new one. What comes back is turned into a
 * widget's code or taken as markup, and then goes into the text or the media box.
 */
import { VideoBlock } from '../../../content/video/VideoBlock';
import { editorAttributes } from '../../../content/widgets/editor/editorAttributes';
import { featureFlags } from '../../../core/environment/featureFlags';
import { i18n } from '../../../core/texts/i18n';
import { addToolbarToggle } from '../engine/addToolbarToggle';
import { editVideo, readVideo } from '../media/editVideo';
import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

/** Videos are widgets, or as older texts hold them. */
const selector = `.video, [${editorAttributes.src}="${VideoBlock.registryName}"]`;

/** Lets people add videos, and change them. */
export const video: Plugin = ({ editor, text, mediaBox }) => {
  const find = (node: EventTarget | null) => findPiece(node as Element)?.closest(selector) ?? null;

  const open = (selected: Element | null) =>
    editVideo(selected ? readVideo(selected) : undefined, ({ url, thumbnail, html = '' }) => {
      // A media box gets the plain markup even while the flag is on.
      const isWidget = featureFlags.has('moving_image') && !mediaBox;
      const stored = isWidget ? VideoBlock.getCode({ url, thumbnailUrl: thumbnail?.url }) : html;
      if (!stored) return;
      // The selected video may have left the text by now; then the new one is added instead.
      if (selected?.isConnected) text.replace(selected, stored);
      else if (mediaBox) mediaBox.add(stored);
      else text.insert(stored);
    });

  addToolbarToggle(editor, 'video', {
    icon: 'embed',
    tooltip: i18n.get('editor.field.rich-text.plugin.video.tooltip'),
    isActive: (selected) => Boolean(find(selected)),
    onAction: () => open(find(editor.selection.getNode())),
  });
  editor.on('dblclick', (event) => {
    const selected = find(event.target);
    if (!selected) return;
    event.preventDefault();
    open(selected);
  });
};
