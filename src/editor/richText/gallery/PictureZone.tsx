/*
 * Turns dropped files and files picked after a click into file handles for one callback, which
 * also learns which way they came. The zone is a button, so the keyboard can open the file picker
 * too. While the parent says that an upload runs, it shows a spinner and a button to end it.
 */
import { type DragEvent, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import styled from 'styled-components';
import { Spinner } from '../../../core/dom/Spinner';
import type { FileHandle } from '../../../core/runtime/fileHandle';
import { WebFileHandle } from '../../../core/runtime/WebFileHandle';
import { getRuntime } from '../../../core/slots/runtimeSlot';
import { i18n } from '../../../core/texts/i18n';
import { EndUploadButton } from '../../../toolkit/upload/EndUploadButton';

const Place = styled.div`
  position: relative;
`;

/**
 * While busy the label turns transparent instead of going away, so the zone keeps its size and its
 * name under the spinner.
 */
const Zone = styled.button`
  position: relative;
  width: 100%;
  min-height: 88px;
  margin-bottom: var(--space-4);
  border: 2px dashed var(--line-strong);
  border-radius: var(--radius-m);
  background: var(--surface-page);
  color: var(--ink-soft);
  cursor: pointer;

  &:is(:hover, [data-over='true']) {
    border-color: var(--accent-strong);
    color: var(--ink);
  }

  &[aria-busy='true'] {
    color: transparent;
  }
`;

interface PictureZoneProps {
  isUploading: boolean;
  onFiles: (files: FileHandle[], source: 'click' | 'drop') => void;
  /** Gives up what is on its way. */
  onEnd: () => void;
  /**
   * Gives the parent a way to focus the zone, and nothing else of the element.
   */
  ref?: Ref<{ focus: () => void }>;
}

/** Takes pictures by drop or click. */
export function PictureZone({ isUploading, onFiles, onEnd, ref }: PictureZoneProps) {
  const [isOver, setIsOver] = useState(false);
  const zone = useRef<HTMLButtonElement>(null);
  useImperativeHandle(ref, () => ({ focus: () => zone.current?.focus() }));
  useEffect(() => {
    // The spinner is made outside of React, so the effect has to take it out again, both when the
    // uploads end and when the zone unmounts.
    if (!isUploading || !zone.current) return undefined;
    const { wrapper } = new Spinner({ parent: zone.current, cssClass: 'alone' }, { color: 'var(--ink)' });
    return () => wrapper.remove();
  }, [isUploading]);
  const drop = (event: DragEvent) => {
    // Without this the browser would open the dropped file in place of the page.
    event.preventDefault();
    setIsOver(false);
    const files = Array.from(event.dataTransfer.files, (file) => new WebFileHandle(file, file.name));
    // Dragged text or links bring no files and are passed over. Types aren't checked here, unlike
    // the picker, which is asked for images.
    if (files.length) onFiles(files, 'drop');
  };
  const end = () => {
    onEnd();
    // The button just pressed disappears once the upload ends, and the focus would be lost with
    // it.
    zone.current?.focus();
  };
  return (
    <Place>
      <Zone
        ref={zone}
        type="button"
        aria-busy={isUploading}
        data-over={isOver}
        onClick={() => getRuntime().requestFiles({ type: 'image' }, (files) => onFiles(files, 'click'))}
        onDragOver={(event) => {
          // Browsers allow a drop only where this event's default is prevented.
          event.preventDefault();
          event.dataTransfer.dropEffect = 'copy';
          setIsOver(true);
        }}
        onDragLeave={() => setIsOver(false)}
        onDrop={drop}
      >
        {i18n.get('editor.field.rich-text.plugin.image-gallery.add-image')}
      </Zone>
      {isUploading && <EndUploadButton onClick={end} />}
    </Place>
  );
}
