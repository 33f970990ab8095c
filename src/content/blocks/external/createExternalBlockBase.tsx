import { useLayoutEffect, useRef } from 'react';
import { framedAttributes } from '../../../core/dom/contentBlocks';
import { decodeDataUri } from '../../widgets/settings/dataCodecs';
import type { BlockDefinition, BlockWindow } from '../BlockDefinition';
import { createContentBlockContainer } from '../ContentBlockContainer';

/** The class that other makers extend for their block; they draw into an element and clear it again. */
export function createExternalBlockBase(definition: BlockDefinition, win: BlockWindow) {
  win.document.head.append(createSheet(definition, win.document));
  return class ExternalBlock extends createContentBlockContainer(win) {
    /** In the editor, a block is drawn anew with each change. */
    static override observedAttributes = [...framedAttributes, ...definition.attributes];

    renderBlock(_container: HTMLElement): void {}

    unmountBlock(_container: HTMLElement): void {}

    /** What editors have set, by the names of the attributes. */
    parseAttributes(): Record<string, unknown> {
      const names = definition.attributes.filter(
        (name) => !framedAttributes.includes(name) && this.getAttribute(name),
      );
      return Object.fromEntries(names.map((name) => [name, decodeDataUri(this.getAttribute(name) ?? '')]));
    }

    renderContent() {
      return <BlockHost block={this} />;
    }
  };
}

/** Browsers take elements that they don't know for running text. */
function createSheet({ name, blockLevel }: BlockDefinition, document: Document): HTMLStyleElement {
  const sheet = document.createElement('style');
  const look = blockLevel === 'inline' ? 'display: inline-block' : 'display: block; margin-block: 1em';
  sheet.textContent = `:where(${name.replaceAll('.', '\\.')}) { ${look} }`;
  return sheet;
}

interface BlockHostProps {
  block: { renderBlock(container: HTMLElement): void; unmountBlock(container: HTMLElement): void };
}

function BlockHost({ block }: BlockHostProps) {
  const container = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const element = container.current as HTMLDivElement;
    block.renderBlock(element);
    return () => block.unmountBlock(element);
  });
  return <div ref={container} />;
}
