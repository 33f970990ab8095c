import type { ReactNode } from 'react';
import { toAnimationType } from '../../../content/blocks/animation/animationTypes';
import type { BlockDefinition } from '../../../content/blocks/BlockDefinition';
import { contentBlockCatalog } from '../../../content/blocks/ContentBlockRegistry';
import { i18n } from '../../../core/texts/i18n';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';

/** What the classes of blocks have for readers. */
export interface ReaderBlock extends HTMLElement {
  renderContainer(): ReactNode;
  /** Blocks of other makers may draw something into an element. */
  renderBlockInEditor?(container: HTMLElement): void;
  unmountBlock?(container: HTMLElement): void;
}

const AnimationIcon = SvgIcons.widgets.animation;

function renderAnimation(block: ReaderBlock): ReactNode {
  const type = toAnimationType(block.getAttribute('type'));
  return (
    <div className="block-placeholder">
      <AnimationIcon width={32} height={32} aria-hidden />
      <span>
        {i18n.get('editor.toolbar.widgets.animation')} - {i18n.get(`widgets.config.animation.type.${type}`)}
      </span>
    </div>
  );
}

function renderExternal({ iconUrl, label, name }: BlockDefinition): ReactNode {
  const alt = i18n.get('editor.custom.widget.preview.icon-alt');
  return (
    <div className="block-placeholder">
      {iconUrl && <img src={iconUrl} alt={alt} width={32} height={32} />}
      <strong>{label ?? name}</strong>
      <span>{i18n.get('editor.custom.widget.preview.placeholder')}</span>
    </div>
  );
}

/** The panels of an accordion are written in, so only its title is drawn. */
const renderTitle = (block: ReaderBlock): ReactNode =>
  block.getAttribute('widget-title') && (
    <h2 className="content-widget-title">{block.getAttribute('widget-title')}</h2>
  );

/** What a block shows while its page is edited. */
export function renderInEditor(block: ReaderBlock, definition: BlockDefinition): ReactNode {
  if (definition.name === 'animation-block') return renderAnimation(block);
  if (definition.name === 'accordion-block') return renderTitle(block);
  const isExternal = contentBlockCatalog.getExternalBlocks().includes(definition);
  return isExternal ? renderExternal(definition) : block.renderContainer();
}
