/*
 * Opens a PDF viewer on demand and shows three audio players. The document and the tune are
 * generated once when the module loads, so no stored files are needed; two addresses that lead
 * nowhere show the failing cases. The viewer's code is requested from the registry only when a
 * button is clicked.
 */
import { renderInto } from '../../core/dom/componentRoots';
import { zarn } from '../../core/registry/zarn';
import { Button } from '../../toolkit/buttons/Button';
import { AudioPlayer } from '../../toolkit/viewers/audio/AudioPlayer';
import { Example } from '../Example';
import { writePdf } from '../writePdf';
import { writeTune } from '../writeTune';

export const title = 'Documents and sound';

const guide = writePdf(['Welcome to the plant', 'Your first day', 'Where to eat', 'Whom to call']);
const tune = writeTune(12);

async function read(file: string) {
  // The capital letter is needed: JSX would take a lower-case name for an HTML tag.
  const PDFViewer = await zarn.load('PDFViewer');
  // The node is not attached to the page here. It goes to the viewer as domNode, together with the
  // body as domContainer.
  const node = document.createElement('div');
  renderInto(
    node,
    <PDFViewer
      file={file}
      documentName="First steps.pdf"
      domContainer={document.body}
      domNode={node}
      width={window.innerWidth * 0.8}
      closeOnOverlayClick
    />,
  );
}

export default function DocumentsAndSound() {
  return (
    <>
      <Example name="PDF viewer">
        <Button text="Open" onClick={() => read(guide)} />
        <Button text="A missing document" onClick={() => read('/missing.pdf')} />
      </Example>
      <Example name="Audio player">
        <AudioPlayer src={tune} title="Shift bell" />
        <AudioPlayer
          src={tune}
          title="Interview with the night shift of hall three"
          subTitle="The plant's podcast, episode 12"
          size="187.5 KB"
          fileExtension="wav"
          allowDownload
        />
        <AudioPlayer src="/missing.mp3" title="A missing file" fileExtension="mp3" />
      </Example>
    </>
  );
}
