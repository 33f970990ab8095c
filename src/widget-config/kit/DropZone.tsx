import { type ReactNode, useLayoutEffect, useState } from 'react';
import { useDropzone } from 'react-dropzone';
import styled from 'styled-components';
import { guardNewScreen } from '../../core/dom/doubleClicks';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { Message } from './Message';

const Zone = styled.div<{ $height: number }>`
  display: flex;
  flex-direction: column;
  align-items: center;
  justify-content: center;
  width: 100%;
  box-sizing: border-box;
  min-height: ${({ $height }) => $height}px;
  padding: var(--space-3);
  border: 2px dashed var(--line-strong);
  border-radius: var(--radius-m);
  background: var(--surface-page);
  color: var(--ink-soft);
  font-size: var(--text-s);
  text-align: center;
  cursor: pointer;

  &:is(:hover, [data-active='true']) {
    border-color: var(--accent-strong);
  }

  .invitation {
    margin-bottom: var(--space-2);
    font-size: 1.375rem;
    line-height: 1.2;
  }

  .refusal {
    margin-top: var(--space-3);
    color: var(--danger);
  }
`;

interface DropZoneProps {
  /** Message id; its first part invites to drop files, its second to choose them. */
  message: string;
  /** Message id of what is said after a file of another kind. */
  refusal?: string;
  /** Stands above the message. */
  icon?: ReactNode;
  /** In pixels. */
  height?: number;
  onlyImages?: boolean;
  multiple?: boolean;
  /** Gets at least one file. */
  onFiles: (files: File[]) => void;
}

/** Takes files that are dropped on it, or chosen after a click or a press of Enter. */
export function DropZone(props: DropZoneProps) {
  const { message, refusal, icon, height = 125, onlyImages, multiple = false, onFiles } = props;
  const translate = useMessages();
  const [isRefused, setIsRefused] = useState(false);
  // It comes under the pointer where somebody has removed a picture.
  useLayoutEffect(guardNewScreen, []);
  const { getRootProps, getInputProps, isDragActive } = useDropzone({
    accept: onlyImages ? { 'image/*': [] } : undefined,
    multiple,
    onDragEnter: () => setIsRefused(false),
    onFileDialogOpen: () => setIsRefused(false),
    onDrop: (files) => {
      setIsRefused(files.length === 0);
      if (files.length > 0) onFiles(files);
    },
  });
  return (
    <>
      <input {...getInputProps({ 'aria-label': translate(multiple ? 'Choose files' : 'Choose a file') })} />
      <Zone {...getRootProps({ role: 'button' })} $height={height} data-active={isDragActive}>
        {icon}
        <Message id={message} parts={[<span key={0} className="invitation" />, <span key={1} />]} />
        {isRefused && refusal && <Message id={refusal} parts={[<span key={0} className="refusal" />]} />}
      </Zone>
    </>
  );
}
