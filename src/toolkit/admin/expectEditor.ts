import { useEffect } from 'react';
import { Deferred } from '../../core/deferred/Deferred';
import { zarn } from '../../core/registry/zarn';
import { wait } from '../../core/util/common';

const REST_MS = 3000;

/** Done once the pages have come that most people go to next; the editor is larger than all of them. */
export const nextPages = new Deferred<void>();

let isExpected = false;

/** Brings the editor's files for somebody who sees a button that opens it, once there is time for them. */
export async function expectEditor(): Promise<void> {
  if (isExpected) return;
  isExpected = true;
  await Promise.all([nextPages, wait(REST_MS)]);
  await zarn.bring('corvane.ui.editor');
}

/** The same for components; the button is there while `isShown`. */
export function useExpectedEditor(isShown: boolean): void {
  useEffect(() => {
    if (isShown) void expectEditor();
  }, [isShown]);
}
