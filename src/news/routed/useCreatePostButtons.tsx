/*
 * Builds the header button that leads to a new post, given the channels a page knows. These are
 * narrowed to the writable ones, and if none is left, which includes the time before the channels
 * have loaded, the result is an empty object without any buttons. The link itself points to the
 * first writable channel, while a click that is taken over offers them all.
 */
import { useContext } from 'react';
import type { Channel } from '../../core/records/post';
import { useTranslate } from '../../core/slots/i18nSlot';
import { type PlacedHeaderButtons, placeHeaderButtons } from '../../shell/routed/placeHeaderButtons';
import { takeTrigger } from '../../shell/routed/takeTrigger';
import { useExpectedEditor } from '../../toolkit/admin/expectEditor';
import { HeaderLink } from '../../toolkit/admin/HeaderLink';
import { findWritableChannels } from '../../toolkit/admin/newPost';
import { selectChannel } from '../../toolkit/admin/selectChannel';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { PageContext } from '../../toolkit/pages/PageContext';
import { defaultOnError } from '../../toolkit/ui/failures';

/** The header's way to a new post, for those who may write in one of the channels. */
export function useCreatePostButtons(
  type: 'channel' | 'newspage',
  channels: Channel[] = [],
): PlacedHeaderButtons {
  const translate = useTranslate();
  const page = useContext(PageContext);
  const writable = findWritableChannels(channels);
  // Has to stay above the early return, since hooks must run in the same order at each rendering.
  useExpectedEditor(writable.length > 0);
  if (writable.length === 0) return {};
  const button = (
    <HeaderLink
      key="create-post"
      kind="create-post"
      variant={`create-post-${type}`}
      href={writable[0].adminLink}
      text={translate('feed.create.long')}
      glyph={IconGlyph.edit2}
      onClick={(event) => {
        if (takeTrigger(event)) selectChannel(writable).catch(defaultOnError);
      }}
    />
  );
  return placeHeaderButtons([button], 'page', page);
}
