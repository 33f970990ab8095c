/*
 * Describes the running client in strings for the backend. The two getters read vel and
 * appEnvironment anew at each access, while the feature list is joined once, when the module
 * loads.
 */
import { appEnvironment } from '../environment/appEnvironment';
import { vel } from '../root/vel';

const features = [
  'experiment_admin_discover',
  'archive-conversations',
  'group-chat-participantIDs',
  'new-icons',
  'legal-confirmation',
  'legal-confirmation-reset',
  'signup-complete-profile',
  'news-widget-read-receipts',
  'signin_input_required',
  'rich_comments',
];

/** How the client introduces itself to the backend. */
export const AppIdentity = {
  // A missing version leaves `version=` empty, but a missing os_version drops its whole entry.
  get corvaneApp(): string {
    return [
      appEnvironment.branchSlug || 'corvane',
      `version=${vel.version ?? ''}`,
      `platform=${vel.platform ?? ''}`,
      `component=${vel.component ?? ''}`,
      `native=${Boolean(vel.native)}`,
      ...(vel.os_version ? [`osVersion=${vel.os_version}`] : []),
      `distMode=${appEnvironment.distConfig?.type ?? 'web'}`,
    ].join('; ');
  },

  get xCorvaneAppVersion(): string {
    return vel.version;
  },

  xCorvaneFeatures: features.join(','),
};
