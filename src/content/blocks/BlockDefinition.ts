/** The client's window, or the editor's frame; each has element classes of its own. */
export type BlockWindow = Window & typeof globalThis;

/** One kind of block: an element that stored texts hold, and that draws itself. */
export interface BlockDefinition {
  /** The element's name, with a hyphen. */
  name: string;
  /** Makes the element's class for a window. */
  factory: (win: BlockWindow) => CustomElementConstructor;
  /** All that is stored with the element. */
  attributes: string[];
  /** The form with which editors set it up, as JSON schema. */
  configurationSchema: object;
  /** A block that stands inside running text. */
  blockLevel?: 'inline';
  /** Name and icon in the editor. */
  label?: string;
  iconUrl?: string;
  options?: ElementDefinitionOptions;
}
