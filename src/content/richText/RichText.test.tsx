/*
 * Renders stored markup through RichText and checks what remains in the page once widgets,
 * galleries and animations have been dealt with. Small helpers build the markup. Most of the work
 * happens after the first drawing, so the tests wait for onAfterRender or for a picture before
 * they count elements.
 */
import '../../shell/modules';
// Loaded before the tests begin, for it takes longer than they wait.
import '../widgets/widgetBundle';
import { act, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import type { SessionUser } from '../../core/records/user';
import { authMgr } from '../../core/session/authMgr';
import { sessionEvents } from '../../core/session/sessionEvents';
import { RichText } from './RichText';

const widget = (attributes: string, text: string) =>
  `<div data-widget-src="internal://corvane.content.widgets.StaticContent" ${attributes}><p>${text}</p></div>`;
const gallery = (type: string, source: string, size = 'width="4" height="3"') =>
  `<div class="picture-gallery" data-type="${type}"><figure ${source} ${size} title="Hall"></figure></div>`;

test('a text follows its reader into a group, plays no animation again, and says when it is complete', async () => {
  // Both mocks read this array at each call, so pushing a group later changes the user and the key
  // together.
  const groupIDs = ['sales'];
  vi.spyOn(authMgr, 'getUser').mockImplementation(() => ({ groupIDs }) as SessionUser);
  const getKey = vi.spyOn(authMgr, 'getGroupIDsKey').mockImplementation(() => groupIDs.join());
  const onAfterRender = vi.fn();
  const animation = '<animation-block type="snow"></animation-block>';
  // This animation sits inside the widget for the group, the other one outside of any widget; only
  // their place decides which survives the second drawing.
  const forGroup = widget('data-widget-visible-onlyif-groups="it"', `Passwords${animation}`);
  const content = animation + forGroup + widget('', 'Lunch');
  const { container } = render(<RichText content={content} onAfterRender={onAfterRender} />);
  const getAnimations = () => [...container.querySelectorAll('animation-block')];
  await waitFor(() => expect(onAfterRender).toHaveBeenCalledOnce());
  expect(screen.queryByText('Passwords')).toBeNull();
  expect(getAnimations()).toHaveLength(1);

  // The group must be there before the event, for the event makes the component read the key
  // again. It goes from "sales" to "sales,it", and the new key makes a new section.
  groupIDs.push('it');
  act(() => sessionEvents.emit('userInfoChanged', null));
  await waitFor(() => expect(onAfterRender).toHaveBeenCalledTimes(2));
  expect(getKey).toHaveBeenCalled();
  screen.getByText('Passwords');
  expect(screen.getAllByText('Lunch')).toHaveLength(1);
  // The markup is unchanged, so the outer animation was removed as already seen, while the one
  // that arrived with the group's widget stays.
  expect(getAnimations().map((block) => block.parentElement?.textContent)).toEqual(['Passwords']);
  vi.restoreAllMocks();
});

test('line breaks of a stored text divide words, and lines where the text is shown as written', () => {
  const { container } = render(<RichText content={'<p>One\r\ntwo</p><pre>three\nfour</pre>'} />);
  // The carriage return and line feed count as one break. No break stands between the two
  // elements, hence "twothree".
  expect(container.textContent).toBe('One\ntwothree\nfour');
});

test('a gallery shows pictures whose sizes are not stored', async () => {
  const { container } = render(<RichText content={gallery('thumbnails', 'data-src="/hall.jpg"', '')} />);
  await waitFor(() => expect(container.querySelector('.grid-gallery img')).not.toBeNull());
});

test('galleries become slides and rows, but stay as they are without pictures and in plain texts', async () => {
  const stored = gallery('slideshow', 'data-src="/hall.jpg"') + gallery('thumbnails', 'data-src="/hall.jpg"');
  // Without a data-src there is no picture to show.
  const empty = gallery('slideshow', '') + gallery('thumbnails', '');
  const { container, unmount } = render(<RichText content={stored + empty} />);
  await waitFor(() => expect(container.querySelector('.grid-gallery img')).not.toBeNull());
  await waitFor(() => expect(container.querySelector('.picture-slides img')).not.toBeNull());
  // Of the four stored galleries, the two with a picture have been replaced and the two empty ones
  // are left.
  expect(container.querySelectorAll('.picture-gallery')).toHaveLength(2);
  unmount();

  const onAfterRender = vi.fn();
  const plain = render(<RichText content={stored} skipPostprocessing onAfterRender={onAfterRender} />);
  // No waiting is needed here: without postprocessing the callback runs in the layout effect,
  // during render.
  expect(onAfterRender).toHaveBeenCalledOnce();
  expect(plain.container.querySelectorAll('.picture-gallery')).toHaveLength(2);
});
