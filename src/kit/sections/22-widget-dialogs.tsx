/*
 * Lets a maintainer try the settings dialogs of widgets on stored examples. Each example keeps its
 * stored markup as state; an effect writes that markup into the page and has WidgetMgr render it.
 * Edit and New open the dialog, whose result goes through show back into the state, which renders
 * the widget again and updates the code printed below it.
 */
import { useEffect, useRef, useState } from 'react';
import { editorAttributes } from '../../content/widgets/editor/editorAttributes';
import { storeWidgets } from '../../content/widgets/editor/storeWidgets';
import { decodeBase64Json } from '../../content/widgets/settings/dataCodecs';
import { storedExamples } from '../../content/widgets/storedExamples';
import type { WidgetValues } from '../../content/widgets/WidgetConfig';
import { WidgetMgr } from '../../content/widgets/WidgetMgr';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { zarn } from '../../core/registry/zarn';
import { widgetDialogs } from '../../widget-config/dialogs/widgetDialogs';
import { Example } from '../Example';

export const title = 'Dialogs of widgets';

interface EditedWidgetProps {
  registryName: string;
  /**
   * Only the starting point: later changes of this property are ignored, because the state takes
   * over.
   */
  markup: string;
}

/** A widget as the editor shows it, and as it is stored. */
function EditedWidget({ registryName, markup }: EditedWidgetProps) {
  const [code, setCode] = useState(markup);
  const page = useRef<HTMLDivElement>(null);
  // Runs after the elements are in place, so the ref is set. Writing innerHTML discards what the
  // previous rendering built. An unchanged code does not run it again.
  useEffect(() => {
    const element = page.current as HTMLElement;
    element.innerHTML = code;
    void new WidgetMgr('kit', true).render(element);
  }, [code]);

  /** Widgets may hold others, which the editor stores with them. */
  const show = (stored: string) => {
    // Parsing gives a body of its own, which storeWidgets changes in place; only then is its
    // markup read back as the new code.
    const body = parseMarkup(stored);
    storeWidgets(body);
    setCode(body.innerHTML);
  };
  const edit = async () => {
    // Read at the time of the click from the rendered page, not from the state, since the values
    // are taken from an attribute of the wrapper.
    const wrapper = page.current?.firstElementChild;
    const values = decodeBase64Json<WidgetValues>(wrapper?.getAttribute(editorAttributes.values) ?? '');
    const renderDialog = await zarn.load('renderDialog');
    renderDialog(registryName, { values, wrapperMarkup: wrapper?.outerHTML, onCode: show });
  };
  const create = async () => {
    // Passes neither values nor wrapper, so the dialog starts without the example's settings; its
    // result still replaces the example.
    const renderDialog = await zarn.load('renderDialog');
    renderDialog(registryName, { onCode: show });
  };

  return (
    <div style={{ width: '100%' }}>
      <button type="button" className="button" onClick={edit}>
        Edit
      </button>{' '}
      <button type="button" className="button light" onClick={create}>
        New
      </button>
      <div ref={page} style={{ maxWidth: 640, margin: 'var(--space-4) 0' }} />
      <code style={{ fontSize: 'var(--text-xs)', overflowWrap: 'anywhere' }}>{code}</code>
    </div>
  );
}

export default function WidgetDialogs() {
  return Object.entries(storedExamples).map(([name, markup]) => {
    const registryName = markup.match(/internal:\/\/([\w.]+)/)?.[1] ?? '';
    // The editor keeps widgets of other versions, but nobody can set them up.
    const hasDialog = widgetDialogs[registryName] && !markup.includes('data-widget-version="2.0.0"');
    // A falsy hasDialog renders nothing, so such examples are left out of the list.
    return (
      hasDialog && (
        <Example key={name} name={name}>
          <EditedWidget {...{ registryName, markup }} />
        </Example>
      )
    );
  });
}
