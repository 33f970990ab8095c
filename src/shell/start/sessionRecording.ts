import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { authMgr } from '../../core/session/authMgr';

interface RecordingService {
  init(options: { orgId: string }): void;
}

/** Starts the service that records sessions for analysis, where the branch has ordered it. */
export async function startSessionRecording(): Promise<void> {
  const service = appEnvironment.sessionRecording;
  const isRunning = '_fs_namespace' in window;
  if (!service || isRunning || appEnvironment.isDevEnvironment) return;
  if (!authMgr.getUser() || !featureFlags.has('fullstory')) return;
  const { init } = (await import(/* @vite-ignore */ service.script)) as RecordingService;
  init({ orgId: service.orgId });
}
