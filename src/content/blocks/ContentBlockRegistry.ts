import { isBlockName } from '../../core/dom/contentBlocks';
import { extendSanitizationRules } from '../../core/dom/sanitize';
import { featureFlags } from '../../core/environment/featureFlags';
import { loadMicroFrontend } from '../../core/microFrontends/loadMicroFrontend';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { accordionBlock } from './accordion/accordionBlock';
import { animationBlock } from './animation/animationBlock';
import type { BlockDefinition, BlockWindow } from './BlockDefinition';
import { ContentBlockCatalog, type ExternalBlock } from './ContentBlockCatalog';
import { serializeEditorDefinition } from './editor/serializeEditorDefinition';
import { embeddedBlock } from './embeddedBlock';
import { createExternalBlockBase } from './external/createExternalBlockBase';
import { ThirdPartyWidgetApi } from './external/ThirdPartyWidgetApi';
import { groupSubscriptionBlock } from './groupSubscription/groupSubscriptionBlock';
import { mentionBlock } from './mention/mentionBlock';
import { newsSliderBlock } from './newsSliderBlock';
import { userProfileBlock } from './userProfileBlock';

/** A block of another maker: its factory makes the element's class from the base that it is given. */
type OfferedBlock = Omit<ExternalBlock, 'blockDefinition'> & {
  blockDefinition: Omit<BlockDefinition, 'factory'> & {
    factory: (Base: ReturnType<typeof createExternalBlockBase>) => CustomElementConstructor;
  };
};

export const contentBlockCatalog = new ContentBlockCatalog([
  mentionBlock,
  animationBlock,
  accordionBlock,
  groupSubscriptionBlock,
  userProfileBlock,
  embeddedBlock,
  newsSliderBlock,
]);

const unique = (names: string[]) => [...new Set(names)];

/** Whether scripts of other makers may bring blocks here. */
function hasExternalBlocks(): boolean {
  const isAllowed = !vel.mobile || featureFlags.has('third_party_widgets_mobile');
  return featureFlags.has('third_party_widgets') && authMgr.hasUser() && isAllowed;
}

/** Defines the elements of blocks in a window: the client's, or the editor's frame. */
export class ContentBlockRegistry {
  constructor(readonly win: BlockWindow = window) {}

  /** Defines all blocks, with those that scripts have handed over before, and loads those of other makers. */
  async initialize(early: OfferedBlock[] = []): Promise<void> {
    window.defineBlock = (block) => this.addExternalBlock(block);
    this.defineBlocks();
    for (const block of early) {
      try {
        this.addExternalBlock(block);
      } catch (error) {
        console.error(error);
      }
    }
    if (!hasExternalBlocks()) return;
    const widgets = await new ThirdPartyWidgetApi().getWidgets();
    extendSanitizationRules({
      elements: unique(widgets.flatMap(({ elements = [] }) => elements)),
      attributes: unique(widgets.flatMap(({ attributes = [] }) => attributes)),
    });
    for (const { url } of widgets) {
      if (url) loadMicroFrontend(url).catch((error) => console.warn(error.message));
    }
  }

  defineBlocks(): void {
    for (const definition of contentBlockCatalog.getBlocks()) {
      try {
        this.defineBlock(definition);
      } catch (error) {
        console.error(`The block "${definition.name}" stays as it is stored`, error);
      }
    }
  }

  /** What the editor's engine lets pass in a text. */
  get editorValidElementsDefinition(): string {
    return serializeEditorDefinition(contentBlockCatalog.getBlocks());
  }

  /** Which elements the editor's engine has to expect. */
  get editorCustomElementsDefinition(): string {
    return serializeEditorDefinition(contentBlockCatalog.getBlocks(), false);
  }

  /** Defines the element of a block, and lets cleaned texts keep it; false when its name is taken. */
  defineBlock({ name, factory, options }: BlockDefinition): boolean {
    if (this.win.customElements.get(name)) return false;
    this.win.customElements.define(name, factory(this.win), options);
    extendSanitizationRules(this.sanitizerRules);
    return true;
  }

  get sanitizerRules(): { elements: string[]; attributes: string[] } {
    const blocks = contentBlockCatalog.getBlocks();
    return {
      elements: unique(blocks.map(({ name }) => name)),
      attributes: unique(blocks.flatMap(({ attributes }) => attributes)),
    };
  }

  private addExternalBlock({ blockDefinition, ...others }: OfferedBlock): void {
    const definition: BlockDefinition = {
      ...blockDefinition,
      factory: (win) => blockDefinition.factory(createExternalBlockBase(definition, win)),
    };
    if (!isBlockName(definition.name)) throw new Error(`"${definition.name}" can't be the name of a block`);
    const block = { ...others, blockDefinition: definition };
    contentBlockCatalog.addExternalBlocks(block);
    try {
      this.defineBlock(definition);
    } catch (error) {
      contentBlockCatalog.removeExternalBlock(block);
      throw error;
    }
  }
}

declare global {
  interface Window {
    /** The scripts of other makers call it to hand over their blocks. */
    defineBlock: (block: OfferedBlock) => void;
  }
}

export const contentBlockRegistry = new ContentBlockRegistry();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    contentBlockRegistry: ContentBlockRegistry;
  }
}
