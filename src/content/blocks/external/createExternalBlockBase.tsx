import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { framedAttributes } from '../../../core/dom/contentBlocks';
import { decodeDataUri } from '../../widgets/settings/dataCodecs';
import type { BlockDefinition, BlockWindow } from '../BlockDefinition';
import { createContentBlockContainer } from '../ContentBlockContainer';
import { asksForContent, type BlockSettings, BlockSettingsDialog } from '../editor/BlockSettingsDialog';
import { storeSettings, toBlockAttributes } from '../editor/blockMarkup';

type Settings = Record<string, unknown>;

/** The text that somebody is writing, as the blocks in it need it. */
export interface BlockText {
  /** What is in a block, as it is stored. */
  readContent(block: HTMLElement): string;
  fill(block: HTMLElement, stored: string): void;
  /** Runs a change as one step that can be undone. */
  change(run: () => void): void;
}

/**
 * The class that other makers extend for their block; they draw into an element and clear it again. In the editor, they can
 * draw something else, and store settings in their own way or ask for them with a dialog of their own.
 */
export function createExternalBlockBase(definition: BlockDefinition, win: BlockWindow) {
  win.document.head.append(createSheet(definition, win.document));
  // For readers, a block may note something in an attribute of its own while it draws itself.
  const observed = win === window ? framedAttributes : [...framedAttributes, ...definition.attributes];
  class ExternalBlock extends createContentBlockContainer(win) {
    /** In the editor, a block is drawn anew with each change. */
    static override observedAttributes = observed.map((name) => name.toLowerCase());
    /** Where the block stands while its page is edited. */
    declare editedText?: BlockText;
    /** Whether closing the dialog for its settings would lose changes. */
    hasChangedSettings = { current: () => false };

    renderBlock(_container: HTMLElement): void {}

    /** Draws what editors see; whoever draws nothing gets a box with the block's name. */
    renderBlockInEditor(_container: HTMLElement): void {}

    unmountBlock(_container: HTMLElement): void {}

    /** What editors have set, by the names of the attributes. */
    parseAttributes(): Record<string, unknown> {
      const names = definition.attributes.filter(
        (name) => !framedAttributes.includes(name) && this.getAttribute(name),
      );
      return Object.fromEntries(names.map((name) => [name, decodeDataUri(this.getAttribute(name) ?? '')]));
    }

    /** The attributes that store these settings. */
    parseConfig(settings: Settings): Settings {
      return toBlockAttributes(settings);
    }

    /** The dialog for the block's settings, which calls `updateBlock`. */
    renderConfig(close: () => void): ReactNode {
      const own: BlockSettings = this.parseAttributes();
      if (asksForContent(definition)) own.innerContent = this.editedText?.readContent(this);
      const onSubmit = (settings: BlockSettings) => this.updateBlock(settings);
      return (
        <BlockSettingsDialog
          {...{ definition, own, onSubmit, close }}
          block={this}
          hasChanged={this.hasChangedSettings}
        />
      );
    }

    /** Stores settings; what they don't name stays. */
    updateBlock({ innerContent, ...settings }: BlockSettings): void {
      const { editedText } = this;
      // What these settings were stored as goes, unless it is stored anew.
      const before = Object.entries(this.parseAttributes()).filter(([name]) => name in settings);
      const former = Object.keys(this.parseConfig(Object.fromEntries(before)));
      const emptied = Object.fromEntries(former.map((name) => [name, undefined]));
      const stored = { ...emptied, ...toStoredSettings(this, settings) };
      editedText?.change(() => {
        storeSettings(this, stored);
        if (innerContent !== undefined) editedText.fill(this, innerContent);
      });
    }

    renderContent() {
      return <BlockHost block={this} />;
    }
  }
  return new Proxy(ExternalBlock, {
    // Classes that were compiled for older browsers call their base as a function.
    apply: (Base, block, values) => Reflect.construct(Base, values, block.constructor),
  });
}

export type ExternalBlock = InstanceType<ReturnType<typeof createExternalBlockBase>>;

/** What the dialog asks for with every block. */
const commonSettings = ['widget-title', 'device-visibility', 'group-visibility-onlyif'];

/** Settings as the attributes of a block: those that all blocks have, and what it makes of its own. */
export function toStoredSettings(
  block: { parseConfig(settings: Settings): Settings },
  settings: Settings,
): Settings {
  const pick = (isCommon: boolean) =>
    Object.fromEntries(
      Object.entries(settings).filter(([name]) => commonSettings.includes(name) === isCommon),
    );
  return { ...pick(true), ...block.parseConfig(pick(false)) };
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
