/*
 * Connects galleries to the editor: a toolbar button and a double click open the dialog, for the
 * gallery at hand or for a new one. On submit the pictures are rendered to markup, which replaces
 * the edited gallery or is inserted into the text. A listener also puts visible pictures into
 * stored figures, which later tell the reading code their natural size when none is stored.
 */
import { renderConfigModal } from '../../../content/blocks/dialogs/renderConfigModal';
import { trackFileUpload } from '../../../core/api/media';
import { zarn } from '../../../core/registry/zarn';
import { i18n } from '../../../core/texts/i18n';
import { defaultOnError } from '../../../toolkit/ui/failures';
import { EditorContentType } from '../../form/EditorContentType';
import { addToolbarToggle } from '../engine/addToolbarToggle';
import { toGalleryImage } from '../media/ContentUploads';
import type { Plugin } from '../plugins/Plugin';
import { GalleryDialog } from './GalleryDialog';
import {
  type GalleryImage,
  type GalleryKind,
  gallerySelector,
  readGallery,
  readGalleryKind,
  readSource,
  renderGallery,
} from './gallery';

/** Where readers can see galleries in more than one way. */
const withKinds: EditorContentType[] = [
  EditorContentType.StaticPage,
  EditorContentType.ArticlePost,
  EditorContentType.RichText,
];

/** Lets people put several pictures into one gallery. */
export const galleryPlugin: Plugin = ({ editor, options, text, uploads }) => {
  // The node itself counts as well as its ancestors; null means that it lies outside of any
  // gallery.
  const find = (node: EventTarget | null) => (node as Element).closest(gallerySelector);

  const open = async (edited: Element | null) => {
    const SortableList = await zarn.load('SortableList');
    const save = (images: GalleryImage[], kind: GalleryKind) => {
      // Submitting without pictures leaves the text alone, so an edited gallery stays as it was.
      if (!images.length) return;
      const stored = renderGallery(images, kind);
      // The text may have changed while the dialog was open. A gallery that is no longer in the
      // document can't be replaced, so the result is inserted as a new one.
      if (edited?.isConnected) text.replace(edited, stored);
      else text.insert(stored);
    };
    // A plain variable is enough: the dialog asks for it through a function and so gets the latest
    // value.
    let hasChanged = false;
    let uploading = new AbortController();
    renderConfigModal(
      'gallery-modal-container',
      (close) => (
        <GalleryDialog
          images={edited ? readGallery(edited) : []}
          kind={edited ? readGalleryKind(edited) : 'thumbnails'}
          canChooseKind={withKinds.includes(options.contentMode)}
          SortableList={SortableList}
          upload={async (files, source) => {
            trackFileUpload(source, source === 'click' ? 1 : files.length, 'editor-content-gallery-image');
            const records = await uploads.uploadFiles(files, uploading.signal, true);
            const images = records.filter(({ resourceInfo }) => resourceInfo.type === 'image');
            // Files of other types are reported once for the whole batch, and the pictures among
            // them are still added.
            if (images.length < records.length) defaultOnError(i18n.get('error.FileUpload.wrong-type'));
            return images.map(toGalleryImage);
          }}
          endUploads={() => {
            uploading.abort();
            // An aborted signal stays aborted, so uploads after this one need a new controller.
            uploading = new AbortController();
          }}
          onSubmit={(images, kind) => {
            close();
            save(images, kind);
          }}
          onCancel={close}
          onEdit={() => {
            hasChanged = true;
          }}
        />
      ),
      {
        hasChanged: () => hasChanged,
        onAfterClose: () => {
          // Closing in any way, also by submit, ends what is still uploading.
          uploading.abort();
          text.focus(edited ?? undefined);
        },
      },
    );
  };

  // Stored galleries say where their pictures are, but don't always show them.
  editor.on('SetContent Undo Redo change WidgetDrawn', () => {
    for (const figure of editor.getBody().querySelectorAll('figure[data-src]')) {
      // These events come often, and a figure that has its picture must not get a second one.
      if (figure.querySelector('img')) continue;
      const picture = editor.getDoc().createElement('img');
      picture.src = readSource(figure);
      // The engine leaves elements marked like this out of the content it hands over, so the
      // picture is seen in the editor but not stored.
      picture.setAttribute('data-mce-bogus', 'all');
      figure.append(picture);
    }
  });

  addToolbarToggle(editor, 'gallery', {
    icon: 'gallery',
    tooltip: i18n.get('editor.field.rich-text.plugin.image-gallery.add'),
    isActive: (selected) => Boolean(find(selected)),
    // With the selection inside a gallery this edits it; elsewhere null is passed and a new one
    // begins.
    onAction: () => void open(find(editor.selection.getNode())),
  });
  editor.on('dblclick', (event) => {
    const edited = find(event.target);
    if (!edited) return;
    event.preventDefault();
    void open(edited);
  });
};
