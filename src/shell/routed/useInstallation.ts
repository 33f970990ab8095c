import type { Installation } from '../../core/records/installation';
import { installationsApi } from '../../core/requests/clients/InstallationsApi';
import { AppStore } from '../../core/store/AppStore';
import { installationCache, selectInstallation } from '../../core/store/installationSlice';
import { trackFetch } from '../../core/tracking/trackFetch';
import { type StoreRecord, useStoreRecord } from './useStoreRecord';

async function fetchInstallation(id: string, signal?: AbortSignal): Promise<Installation> {
  const installation = await trackFetch('fetch_installation', () => installationsApi.getById(id, signal));
  AppStore.dispatch(installationCache(installation));
  return installation;
}

/** The channel, page or plugin of that id; without an id there is none and nothing to load. */
export function useInstallation(id?: string): StoreRecord<Installation> {
  return useStoreRecord(fetchInstallation, selectInstallation, id);
}
