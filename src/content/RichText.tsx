import { type MouseEvent, useLayoutEffect, useMemo, useRef } from 'react';
import { a11yUtil } from '../core/a11y/a11yUtil';
import { loadImages } from '../toolkit/images/loadImages';
import { optimizeImages } from '../toolkit/images/optimizeImages';
import { sanitizeLinkElAttributes } from '../toolkit/links/sanitizeLinkElAttributes';
import { cleanString } from '../toolkit/text/plainText';
import { renderTableWrapper } from '../toolkit/text/renderTableWrapper';
import { followContentLink } from './followContentLink';
import './richText.css';

export interface RichTextProps {
  /** Stored markup of a post or page. */
  content?: string;
  /** What kind of content it is, for the sizes of its pictures. */
  contentType?: string;
  /** Classes beside "rich-text". */
  classes?: string[];
  onAfterRender?: () => void;
}

/** Stored content as part of a page: cleaned, and with links and pictures that work. */
export function RichText({ content, contentType, classes = [], onAfterRender }: RichTextProps) {
  const section = useRef<HTMLElement>(null);
  const markup = useMemo(
    () => renderTableWrapper(cleanString(optimizeImages(content, contentType)) ?? ''),
    [content, contentType],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: new markup makes new elements.
  useLayoutEffect(() => {
    if (!section.current) return;
    loadImages(section.current);
    for (const link of section.current.querySelectorAll('a')) sanitizeLinkElAttributes(link);
    // They open in the photo viewer, also by keyboard.
    for (const picture of section.current.querySelectorAll('img'))
      if (!picture.closest('a')) picture.tabIndex = 0;
    a11yUtil.restoreFocusElement(section.current);
    onAfterRender?.();
  }, [markup]);
  if (!markup) return null;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the links inside are clicked.
    <section
      ref={section}
      className={['rich-text', ...classes].join(' ')}
      onClick={(event: MouseEvent) => followContentLink(event)}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned while its images were prepared.
      dangerouslySetInnerHTML={{ __html: markup }}
    />
  );
}

declare module '../core/registry/modules' {
  interface RegistryModules {
    RichText: typeof RichText;
  }
}
