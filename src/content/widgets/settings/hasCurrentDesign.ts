import { featureFlags } from '../../../core/environment/featureFlags';

/** Whether older widgets are shown and edited as if they had been made today. */
export const isMigratingWidgets = () => featureFlags.has('enable_old_widget_migration');

/** Whether a widget was made with the current dialogs, or counts as such. */
export const hasCurrentDesign = ({ design }: { design?: string }) => design === '2' || isMigratingWidgets();
