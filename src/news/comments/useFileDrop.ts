import { type DragEvent, useState } from 'react';
import type { FileHandle } from '../../core/runtime/fileHandle';
import { WebFileHandle } from '../../core/runtime/WebFileHandle';

/** Whether files are held over an element, and the listeners that the element needs for that; other things pass. */
export function useFileDrop(onDrop: (file: FileHandle) => void) {
  const [isOver, setOver] = useState(false);
  const accept = (event: DragEvent) => {
    if (!event.dataTransfer.types.includes('Files')) return;
    event.preventDefault();
    setOver(true);
  };
  const leave = (event: DragEvent) => {
    // Moving on to something inside is no leaving.
    if (!event.currentTarget.contains(event.relatedTarget as Node | null)) setOver(false);
  };
  const drop = (event: DragEvent) => {
    const [file] = event.dataTransfer.files;
    setOver(false);
    if (!file) return;
    event.preventDefault();
    onDrop(new WebFileHandle(file, file.name));
  };
  const listeners = { onDragEnter: accept, onDragOver: accept, onDragLeave: leave, onDrop: drop };
  return [isOver, listeners] as const;
}
