/*
 * Defines the block that shows another site inside a page. The class made for a window reads its
 * options from the element's attributes, with defaults alongside, and passes them to a frame
 * component. That component resolves the address and draws either a sandboxed iframe or nothing.
 */
import { siteSandbox } from '../../core/dom/adaptForReaders';
import { contentBlocks } from '../../core/dom/contentBlocks';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { BlockDefinition } from './BlockDefinition';
import { createContentBlockContainer } from './ContentBlockContainer';
import { parseAttributes } from './parseAttributes';

const defaults = { url: '', height: 600, heightMobile: 400, enableInteraction: true, enableScrolling: true };

/** Another site in a frame. It may run, but neither leave the frame nor open dialogs of the browser. */
function EmbeddedFrame({ url, height, heightMobile, ...options }: ReturnType<typeof readOptions>) {
  // Relative addresses are resolved against the web URL, so "/map" points into the own site. An
  // empty or unparsable address gives undefined, and that, like schemes such as "mailto:", draws
  // nothing.
  const base = authMgr.getWebURL();
  const address = url && URL.canParse(url, base) ? new URL(url, base) : undefined;
  if (!address?.protocol.startsWith('http')) return null;
  return (
    <iframe
      title={i18n.get('blocks.embedded', address.host)}
      sandbox={siteSandbox}
      src={address.href}
      height={vel.mobile ? heightMobile : height}
      scrolling={options.enableScrolling ? undefined : 'no'}
      tabIndex={options.enableInteraction ? undefined : -1}
      style={{ pointerEvents: options.enableInteraction ? undefined : 'none' }}
    />
  );
}

const readOptions = (block: Element) => parseAttributes(block, defaults);

export const embeddedBlock: BlockDefinition = {
  name: 'embedded-block',
  attributes: contentBlocks['embedded-block'],
  configurationSchema: {},
  // A getter, so the text is looked up when the label is read and not while the module loads.
  get label() {
    return i18n.get('editor.toolbar.widgets.embedded');
  },
  factory: (win) =>
    class EmbeddedBlock extends createContentBlockContainer(win) {
      static override observedAttributes = contentBlocks['embedded-block'];

      renderContent() {
        return <EmbeddedFrame {...readOptions(this)} />;
      }
    },
};
