/*
 * Plays one video twice and stops it in two ways, through the handle in the ref and through the
 * event for an opened overlay. Each round needs the button back, so the second also proves that
 * the first stop took effect.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PostVideoHandle } from './PostDisplayOptionsContext';
import { PostVideoStyling } from './PostImageStyling';
import { PostVideo } from './PostVideo';

const video = {
  url: 'https://kesmo.example/tour.mp4',
  thumbnail: { url: 'https://kesmo.example/media/image/upload/tour.jpg' },
};

test('a video tells once that it starts, and stops for its owner and for pages above it', async () => {
  const [onPlayVideo, onStopVideo] = [vi.fn(), vi.fn()];
  const ref = createRef<PostVideoHandle>();
  const props = { video, ref, onPlayVideo, onStopVideo, styling: PostVideoStyling.LARGE };
  const { container, rerender } = render(<PostVideo {...props} />);
  const handle = ref.current;
  const stops = [() => ref.current?.resetVideo(), () => navigationMgr.emit('onOverlayOpened')];
  for (const [index, stop] of stops.entries()) {
    fireEvent.click(await screen.findByRole('button'));
    expect(screen.queryByRole('button')).toBeNull();
    // Drawing again while the video plays must not report another start: the count is 1 in the
    // first round and 2 in the second.
    rerender(<PostVideo {...props} />);
    expect(onPlayVideo).toHaveBeenCalledTimes(index + 1);
    act(() => void stop());
    await waitFor(() => expect(onStopVideo).toHaveBeenCalledTimes(index + 1));
  }
  expect(container.innerHTML).toContain('upload/tour.jpg');
  // The handle outlives starts, stops and redraws, so an owner may keep it.
  expect(ref.current).toBe(handle);
});
