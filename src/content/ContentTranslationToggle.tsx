import { useRef, useState } from 'react';
import styled from 'styled-components';
import { linkStore } from '../core/links/LinkStore';
import type { Links } from '../core/records/link';
import type { LocalizedMap } from '../core/records/localized';
import { useTranslate } from '../core/slots/i18nSlot';
import { endTranslation } from '../core/store/translations';
import { Icon } from '../toolkit/icons/Icon';
import { IconGlyph } from '../toolkit/icons/IconGlyph';
import { Loader } from '../toolkit/loader/Loader';
import { useAction } from '../toolkit/ui/useAction';

const StyledToggle = styled.div`
  button {
    display: inline-flex;
    gap: var(--space-2);
    align-items: center;
    min-height: 44px;
    color: var(--accent-strong);
    font-size: var(--text-s);
  }

  .loader-wrapper {
    position: relative;
    inset: 0;
    width: 1.25em;
  }
`;

const spinner = { radius: 2, length: 3, lines: 9 };

/** A record that the server may offer to translate. */
interface Translatable {
  links?: Links;
  contents?: LocalizedMap<{ translated?: boolean }>;
}

interface ContentTranslationToggleProps<Entity> {
  data: Entity;
  /** Receives the record as the server returns it. */
  onRefresh?: (entity: Entity) => void;
}

/** Switches a text between its machine translation and the original. */
export function ContentTranslationToggle<Entity extends Translatable>(
  props: ContentTranslationToggleProps<Entity>,
) {
  const { onRefresh } = props;
  const translate = useTranslate();
  const [answer, setAnswer] = useState<{ data: Entity; to: Entity }>();
  // Until another record comes from whoever shows the text.
  const data = answer?.to === props.data ? answer.data : props.data;
  const element = useRef<HTMLDivElement>(null);
  const isTranslated = ContentTranslationToggle.isUntranslatable(data);
  const [loading, toggle] = useAction(async () => {
    const action = isTranslated ? 'original' : 'translate';
    const changed = await linkStore.performActionPromise<Entity>(data, action);
    // Who has left the text meanwhile finds it as it was.
    if (!element.current) return;
    if (action === 'original') endTranslation(data);
    else if (onRefresh) prepareReset(changed, data);
    setAnswer({ data: changed, to: props.data });
    onRefresh?.(changed);
  });
  if (!ContentTranslationToggle.isSupported(data)) return null;
  return (
    <StyledToggle ref={element} className="translation-toggle">
      {/* A disabled button would lose the keyboard's focus. */}
      <button type="button" className="clickable link-style" aria-disabled={loading} onClick={toggle}>
        {loading ? <Loader spinOptions={spinner} /> : <Icon char={IconGlyph.world} />}
        {translate(`ContentTranslationToggle.${isTranslated ? 'show-original' : 'translate'}`)}
      </button>
    </StyledToggle>
  );
}

/**
 * Marks the languages that came with the translation, so that they can be dropped again. The record can then be
 * translated anew, also where the server offers only the way back meanwhile.
 */
function prepareReset(answer: Translatable, before: Translatable): void {
  for (const [locale, content] of Object.entries(answer.contents ?? {})) {
    if (!before.contents || !(locale in before.contents)) content.translated = true;
  }
  answer.links = { translate: before.links?.translate, ...answer.links };
}

ContentTranslationToggle.isTranslatable = (entity: Translatable): boolean =>
  linkStore.hasAction(entity, 'translate');

ContentTranslationToggle.isUntranslatable = (entity: Translatable): boolean =>
  linkStore.hasAction(entity, 'original');

/** Whether there is anything to switch. */
ContentTranslationToggle.isSupported = (entity: Translatable): boolean =>
  ContentTranslationToggle.isTranslatable(entity) || ContentTranslationToggle.isUntranslatable(entity);
