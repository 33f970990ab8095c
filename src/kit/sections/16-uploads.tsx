/*
 * Shows the upload box in its states: empty, filled, uploading and disabled. Both helpers return a
 * function that creates a FileUpload and hands its container to Built; the busy one also starts an
 * upload with a file whose content never arrives, which holds that state for as long as the page
 * is open.
 */
import { WebFileHandle } from '../../core/runtime/WebFileHandle';
import { FileUpload } from '../../toolkit/upload/FileUpload';
import type { FileUploadOptions } from '../../toolkit/upload/FileUploadOptions';
import { Built } from '../Built';
import { drawScene } from '../drawScene';
import { Example } from '../Example';

export const title = 'Uploads';

const picture = drawScene(1200, 800, 170);
const box = (options?: FileUploadOptions) => () => new FileUpload(options).elements.container;

/** A file that never finishes uploading. */
class EndlessFile extends WebFileHandle {
  /**
   * The promise neither resolves nor rejects, so code that awaits the content never gets past that
   * point.
   */
  override toBlob(): Promise<Blob> {
    return new Promise(() => {});
  }
}

function busyBox(options?: FileUploadOptions) {
  return () => {
    const upload = new FileUpload(options);
    // Not awaited, as the container must be returned at once while the upload is still pending.
    void upload.uploadFile(new EndlessFile(new Blob([], { type: 'image/png' }), 'hall.png'), 'drop');
    return upload.elements.container;
  };
}

export default function Uploads() {
  return (
    <>
      <Example name="Empty">
        <Built make={box()} />
      </Example>
      <Example name="With a file; removing asks first">
        <Built make={box({ previewSrc: picture, confirmRemoval: true, accepts: 'image/*' })} />
      </Example>
      <Example name="Uploading">
        <Built make={busyBox()} />
        <Built make={busyBox({ previewSrc: picture, previewType: 'figure' })} />
      </Example>
      <Example name="Disabled">
        <Built make={box({ disabled: true })} />
      </Example>
    </>
  );
}
