import { api } from '../../core/api/api';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { loadEditorTexts } from '../../core/texts/editorTexts';
import { openHere } from '../pages/openHere';
import { defaultOnError } from '../ui/failures';
import type { AdminLinkRecord } from './AdminLinkRecord';

/** Opens the editor for what the record is about, unless people have gone elsewhere by the time that it has come. */
export function _openAdminLink(record: AdminLinkRecord, event?: Pick<Event, 'preventDefault'>): void {
  event?.preventDefault();
  _sendTrackingEvent(record);
  const load = Promise.all([zarn.load('corvane.ui.editor'), loadEditorTexts()]);
  openHere(load, () => openEditor(record));
}

/** Opens the editor wherever people are. */
export function openEditor(record: AdminLinkRecord): void {
  if (vel.mobile) navigationMgr.goTo('/editor', { ...record });
  else void zarn.load('corvane.ui.editor').then((editor) => editor.show({ ...record }), defaultOnError);
}

/** Reports the use of the link, if the record says as what. */
export function _sendTrackingEvent({ trackingEvent, trackingData }: AdminLinkRecord): void {
  if (trackingEvent && trackingData) api.trackEvent(trackingEvent, { ...trackingData });
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.editor': PageObject;
  }
}
