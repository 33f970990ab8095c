import { ApiClient } from '../../core/requests/ApiClient';
import { fromResponseApp, type LaunchpadApp, type LaunchpadAppRecord } from './LaunchpadApp';

const client = new ApiClient({ pathPrefix: '/api/launchpad' });

/** The apps that the branch offers the user; none when they can't be loaded. */
export async function getLaunchpadApps(): Promise<LaunchpadApp[]> {
  try {
    const { data } = await client.get<{ data?: LaunchpadAppRecord[] }>({ endpoint: '/apps' });
    return (data ?? []).map(fromResponseApp);
  } catch (error) {
    console.warn('The launchpad has no apps:', (error as Error).message);
    return [];
  }
}
