/*
 * Draws a video in one of two forms. While the page is edited, the widget's element gets plain
 * markup with a picture and a play sign; for readers, the player's module is loaded on demand and
 * mounted as a live component. The address and the picture go round in a circle: `getCode` stores
 * them as attributes of the placeholder, the config hands them back as texts, and `getValues`
 * renames them for drawing and for the next `getCode`.
 */
import { type ComponentType, useEffect, useState } from 'react';
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { ContentWidget } from '../widgets/ContentWidget';
import { writePlaceholder } from '../widgets/storedWidget';
import type { WidgetValues } from '../widgets/WidgetConfig';
import type { ContentVideoProps } from './ContentVideo';

interface VideoBlockValues extends Pick<WidgetValues, 'attributes'> {
  url?: string;
  thumbnailUrl?: string;
}

interface PageVideoProps extends VideoBlockValues {
  Video: ComponentType<ContentVideoProps>;
}

/** A video that stops when a page opens above the one that it is on. */
function PageVideo({ Video, url, thumbnailUrl }: PageVideoProps) {
  // Serves as the player's key: a new number makes React drop the mounted player and mount a fresh
  // one, which ends playback. The first overlay turns 0 into 1.
  const [visit, setVisit] = useState(0);
  useEffect(() => navigationMgr.on('onOverlayOpened', () => setVisit((number) => number + 1)), []);
  return <Video key={visit} url={url} thumbnailUrl={thumbnailUrl} />;
}

/** What the editor shows in place of the player. */
function VideoPicture({ thumbnailUrl }: VideoBlockValues) {
  const centred = { display: 'grid', placeItems: 'center' } as const;
  const sign = { ...centred, width: 75, height: 75, borderRadius: '50%', background: 'rgb(0 0 0 / 55%)' };
  return (
    <div style={{ position: 'relative' }}>
      {thumbnailUrl ? (
        <img src={thumbnailUrl} alt="" style={{ display: 'block', width: '100%' }} />
      ) : (
        <div style={{ height: 200, background: '#d9d9d9' }} />
      )}
      <div style={{ ...centred, position: 'absolute', inset: 0 }}>
        <Icon char={IconGlyph.play} style={{ ...sign, color: '#ffffff', fontSize: 32 }} />
      </div>
    </div>
  );
}

/** A video on a page. The editor sets it up where it sets up every video, so it has no menu of its own. */
export class VideoBlock extends ContentWidget<'url' | 'thumbnail-url'> {
  static readonly registryName = 'corvane.content.video.VideoBlock';
  protected readonly kind = 'video';

  /**
   * The stored attributes come first so that the fixed ones win: an old `data-widget-conf-url`
   * among them gives way to the current `url`.
   */
  static getCode({ url, thumbnailUrl, attributes }: VideoBlockValues): string {
    return writePlaceholder({
      ...attributes,
      'data-widget-src': `internal://${VideoBlock.registryName}`,
      'data-widget-type': 'VideoBlock',
      'data-widget-conf-url': url,
      'data-widget-conf-thumbnail-url': thumbnailUrl,
    });
  }

  /**
   * Without a menu, `build` skips `addOverlayMenu` and the wrapper goes without the menu's class.
   */
  protected override get menu() {
    return undefined;
  }

  protected override getValues(): VideoBlockValues {
    return { url: this.config.url, thumbnailUrl: this.config['thumbnail-url'] };
  }

  protected override createRoot(): HTMLElement {
    return domUtil.createEl('div', 'video-block');
  }

  protected async _initUI(): Promise<void> {
    const values = this.getValues();
    if (this.config.isEditor) return this.draw(<VideoPicture {...values} />);
    // Awaited before drawing, so `getWidget` resolves only once the player's code has come, and
    // rejects if that can't be loaded.
    const { ContentVideo } = await import('./ContentVideo');
    this.draw(<PageVideo Video={ContentVideo} {...values} />);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.video.VideoBlock': typeof VideoBlock;
  }
}
zarn.setModule(VideoBlock.registryName, VideoBlock);
