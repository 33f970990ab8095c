import type { BlockDefinition } from './BlockDefinition';

/** What the script of another maker hands over; only the definition is known here. */
export interface ExternalBlock {
  blockDefinition: BlockDefinition;
}

/** All blocks that there are: the client's own, then those of others in the order in which they came. */
export class ContentBlockCatalog {
  externalBlocks: ExternalBlock[] = [];

  constructor(readonly internalBlocks: BlockDefinition[] = []) {}

  addInternalBlocks(...definitions: BlockDefinition[]): void {
    this.internalBlocks.push(...definitions);
  }

  addExternalBlocks(...blocks: ExternalBlock[]): void {
    this.externalBlocks.push(...blocks);
  }

  removeExternalBlock(block: ExternalBlock): void {
    this.externalBlocks = this.externalBlocks.filter((other) => other !== block);
  }

  getExternalBlocks(): BlockDefinition[] {
    return this.externalBlocks.map(({ blockDefinition }) => blockDefinition);
  }

  getBlocks(includeExternal = true): BlockDefinition[] {
    return includeExternal ? [...this.internalBlocks, ...this.getExternalBlocks()] : this.internalBlocks;
  }
}
