import { useEffect, useId, useState } from 'react';
import { PerformanceTracker } from '../../../core/tracking/PerformanceTracker';
import { Icon } from '../../../toolkit/icons/Icon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import type { AccordionPanel } from './panels';
import './accordion.css';

interface AccordionPanelsProps {
  /** Cleaned, as everything that widgets and blocks of a page get. */
  panels: AccordionPanel[];
  /** Opening a panel closes the others. */
  autoCollapse?: boolean;
  expandFirstByDefault?: boolean;
}

/** Titles that open and close what belongs to them. */
export function AccordionPanels({ panels, autoCollapse, expandFirstByDefault }: AccordionPanelsProps) {
  const [opened, setOpened] = useState(expandFirstByDefault ? [0] : []);
  const id = useId();
  const mark = PerformanceTracker.start('render_accordion');
  useEffect(() => PerformanceTracker.finishPaint(mark));
  const toggle = (index: number) =>
    setOpened((now) => {
      if (now.includes(index)) return now.filter((other) => other !== index);
      return autoCollapse ? [index] : [...now, index];
    });
  return panels.map(({ title = '', content = '' }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the panels keep their places.
    <div key={index} data-panel="" className="accordion-panel">
      <h3>
        <button
          type="button"
          aria-expanded={opened.includes(index)}
          aria-controls={`${id}-${index}`}
          onClick={() => toggle(index)}
        >
          {/* biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned. */}
          <span data-title="" dangerouslySetInnerHTML={{ __html: title }} />
          <Icon char={IconGlyph.down} />
        </button>
      </h3>
      <div id={`${id}-${index}`} className="frame">
        {/* biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned. */}
        <div data-content="" dangerouslySetInnerHTML={{ __html: content }} />
      </div>
    </div>
  ));
}

/** All panels open, to be written in. */
export function AccordionPanelsEditor({ panels }: Pick<AccordionPanelsProps, 'panels'>) {
  return panels.map(({ title = '', content = '' }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the panels keep their places.
    <div key={index} data-panel="" className="accordion-panel">
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned. */}
      <div data-title="" contentEditable dangerouslySetInnerHTML={{ __html: title }} />
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned. */}
      <div data-content="" contentEditable dangerouslySetInnerHTML={{ __html: content }} />
    </div>
  ));
}
