import { ApiClient } from '../../core/requests/ApiClient';
import { fromResponseApp, type LaunchpadApp, type LaunchpadAppRecord } from './LaunchpadApp';

const client = new ApiClient({ pathPrefix: '/api/launchpad' });

/** The apps that the branch offers the user. */
export async function loadLaunchpadApps(): Promise<LaunchpadApp[]> {
  const request = { endpoint: '/apps', disableDefaultErrorHandling: true };
  const { data } = await client.get<{ data?: LaunchpadAppRecord[] }>(request);
  return (data ?? []).map(fromResponseApp);
}

/** The same for headers, which do without the launcher when the apps can't be loaded. */
export async function getLaunchpadApps(): Promise<LaunchpadApp[]> {
  try {
    return await loadLaunchpadApps();
  } catch (error) {
    console.warn('The launchpad has no apps:', (error as Error).message);
    return [];
  }
}
