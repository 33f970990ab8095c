/*
 * Renders a stored stage and a slider block from one text and counts their requests, to check that
 * refreshing the widgets makes both load again.
 */
import '../../../shell/modules';
import { expect, test, vi } from 'vitest';
import { contentBlockRegistry } from '../../../content/blocks/ContentBlockRegistry';
import { WidgetMgr } from '../../../content/widgets/WidgetMgr';
import { domUtil } from '../../../core/dom/domUtil';
import { fakeServer } from '../../../core/requests/fakeServer';

test('a stage and a slider load their posts again when the widgets of their text do', async () => {
  contentBlockRegistry.defineBlocks();
  // Empty data will do, since only the requests count.
  const server = fakeServer(() => ({ body: { data: [] } }));
  const text = domUtil.createEl('div', null, null, null, document.body);
  text.innerHTML =
    '<div data-widget-src="internal://corvane.content.widgets.NewsStage" data-widget-conf-channel-id="stage"></div>' +
    '<news-slider-block source-id="slider"></news-slider-block>';
  const widgets = new WidgetMgr('test');
  await widgets.render(text);
  // Each path is cut down to the id it contains and sorted, so it doesn't matter which one asks
  // first.
  const asked = () => server.requests.map(({ path }) => /stage|slider/.exec(path)?.[0]).sort();
  // Both first loads must be through before the refresh, or the counts would mix.
  await vi.waitFor(() => expect(asked()).toEqual(['slider', 'stage']));
  widgets.refreshWidgets();
  await vi.waitFor(() => expect(asked()).toEqual(['slider', 'slider', 'stage', 'stage']));
});
