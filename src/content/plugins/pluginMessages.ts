import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { vel } from '../../core/root/vel';
import { pluginUtil } from './pluginUtil';

/** What a plugin is shown in, as far as its requests need to know. */
interface PluginEnvironment {
  nativeTab?: BridgeTab;
}

type PluginReply = ['SUCCESS' | 'ERROR', id: unknown, result: unknown];

// biome-ignore lint/suspicious/noExplicitAny: a plugin may send anything; each procedure checks what it gets.
type Procedure = (...values: any[]) => unknown;

const greet = () => ({
  platform: pluginUtil.getPluginPlatformInfo(),
  language: pluginUtil.getPluginLanguageInfo(),
});

/** What plugins may call by name. */
const procedures = new Map<unknown, Procedure>([
  ['openLink', pluginUtil.openLink],
  ['getPluginPlatformInfo', pluginUtil.getPluginPlatformInfo],
  ['getPluginLanguageInfo', pluginUtil.getPluginLanguageInfo],
  ['getPreferredContentLocale', pluginUtil.getPreferredContentLocale],
  ['nativeShareDialog', pluginUtil.nativeShare],
]);

function findProcedure([type, , name, ...others]: readonly unknown[]): Procedure {
  if (type === 'HELLO') return greet;
  if (type !== 'INVOCATION' || others.length !== 1) throw new Error('No valid message type.');
  const procedure =
    name === 'nativeFileUpload' && vel.native ? pluginUtil.nativeFileUpload : procedures.get(name);
  if (!procedure) throw new Error(`Procedure not available: ${name}`);
  return procedure;
}

/** The arguments of a request; the second one also says where the plugin is shown. */
function readArguments(request: readonly unknown[], environment: PluginEnvironment): unknown[] {
  const last = request.at(-1);
  if (typeof last !== 'object' || !last) throw new Error('No valid arguments.');
  const [first, options, ...others] = Array.isArray(last) ? last : [];
  return [first, { ...options, ...environment }, ...others];
}

/**
 * Answers a request of a plugin: `["HELLO", id, []]`, or `["INVOCATION", id, name, [arguments]]`. A request that fails
 * is answered, too.
 */
export async function createReply(
  request: readonly unknown[],
  environment: PluginEnvironment = {},
): Promise<PluginReply> {
  const [, id] = request;
  try {
    const procedure = findProcedure(request);
    return ['SUCCESS', id, await procedure(...readArguments(request, environment))];
  } catch (error) {
    return ['ERROR', id, error instanceof Error ? error.message : error];
  }
}

/** Answers the requests of older plugins, which are plain texts; nothing for any other message. */
export async function createOlderReply(request: unknown): Promise<object | undefined> {
  if (request === 'pluginLoaded') return { state: 'platformInfo', info: pluginUtil.getPluginPlatformInfo() };
  if (request !== 'startImageUploadForPlugin') throw new Error('Unknown message');
  const file = await pluginUtil.nativeFileUpload().catch(() => undefined);
  return file && { state: 'finishedImageUploadForPlugin', file };
}
