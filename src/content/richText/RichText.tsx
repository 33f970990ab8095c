import {
  type MouseEvent,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useSyncExternalStore,
} from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { authMgr } from '../../core/session/authMgr';
import { optimizeImages } from '../../toolkit/images/optimizeImages';
import { renderTableWrapper } from '../../toolkit/text/renderTableWrapper';
import { followContentLink } from './followContentLink';
import { LiveText, limitStyles, showPicturesAndLinks } from './LiveText';
import './richText.css';

interface RichTextProps {
  /** Stored markup of a post or page. */
  content?: string;
  /** What kind of content it is, for the sizes of its pictures. */
  contentType?: string;
  /** Classes beside "rich-text". */
  classes?: string[];
  /** Shows text, pictures and links alone: no widgets, galleries, players or viewers. */
  skipPostprocessing?: boolean;
  /** False opens the galleries from the start. */
  collapseGalleries?: boolean;
  /** Called when all of a text is there, its widgets too, and again whenever that text is made anew. */
  onAfterRender?: () => void;
  ref?: Ref<Pick<LiveText, 'refreshWidgets'>>;
}

const followGroups = (onChange: () => void) => authMgr.on('userInfoChanged', onChange);

/** Opens a clicked link of the text; widgets have their own, apart from the news in them. */
function followTextLink(event: MouseEvent): void {
  const link = event.target as Element;
  if (!link.closest('.content-widget-wrapper') || link.closest('.news-feed-wrapper'))
    followContentLink(event);
}

/**
 * Takes the animations out of a text that is made anew for other groups, for its reader has seen them. Those in a widget
 * for a group stay: they may have come with it.
 */
function removeAnimations(text: HTMLElement): void {
  for (const animation of text.querySelectorAll('animation-block')) {
    if (!animation.closest('[data-widget-visible-onlyif-groups]')) animation.remove();
  }
}

/** Stored content as part of a page: cleaned, and with all that is in it working. */
export function RichText({ content, contentType, classes = [], ref, ...options }: RichTextProps) {
  const { skipPostprocessing, collapseGalleries } = options;
  const section = useRef<HTMLElement>(null);
  const live = useRef<LiveText>(null);
  const latest = useRef(options);
  const shownMarkup = useRef('');
  // Widgets may be there for some groups only, so others see another text.
  const groups = useSyncExternalStore(followGroups, authMgr.getGroupIDsKey);
  const markup = useMemo(
    () => renderTableWrapper(optimizeImages(content, contentType)),
    [content, contentType],
  );
  useImperativeHandle(ref, () => ({ refreshWidgets: () => live.current?.refreshWidgets() }), []);
  useLayoutEffect(() => {
    latest.current = options;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: new markup and other groups make new elements.
  useLayoutEffect(() => {
    if (!section.current) return;
    if (shownMarkup.current === markup) removeAnimations(section.current);
    shownMarkup.current = markup;
    limitStyles(section.current);
    showPicturesAndLinks(section.current);
    a11yUtil.restoreFocusElement(section.current);
    if (skipPostprocessing) return latest.current.onAfterRender?.();
    const text = new LiveText(section.current, collapseGalleries);
    live.current = text;
    void text.start().then(() => text.isOver || latest.current.onAfterRender?.());
    return () => text.dispose();
  }, [markup, groups, skipPostprocessing, collapseGalleries]);
  if (!markup) return null;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the links inside are clicked.
    <section
      key={groups}
      ref={section}
      className={['rich-text', !skipPostprocessing && 'with-widgets', ...classes].filter(Boolean).join(' ')}
      onClick={followTextLink}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned while its images were prepared.
      dangerouslySetInnerHTML={{ __html: markup }}
    />
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    RichText: typeof RichText;
  }
}
