/*
 * Shows the launcher as a page of its own. The page object only supplies title and frame, while
 * the component inside it runs the query and draws an error with a reload button, the launcher or
 * a loader.
 */
import { useQuery } from '@tanstack/react-query';
import { queryClient } from '../../core/cache/queryClient';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { LoaderWrapper } from '../../toolkit/loader/Loader';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { loadLaunchpadApps } from './getLaunchpadApps';
import { Launchpad } from './Launchpad';

const PAGE_ID = 'launchpad';

/**
 * Takes the loader that rejects on failure; with the one that falls back to an empty list, the
 * error below would never show.
 */
const appsQuery = { queryKey: [PAGE_ID], queryFn: loadLaunchpadApps, staleTime: 0 };

function Apps() {
  const { data: apps, isError, refetch } = useQuery(appsQuery, queryClient);
  if (isError) return <ErrorBlankSlate onReloadClick={refetch} />;
  // An empty array is truthy, so a branch without apps gets the launcher's own empty message, not
  // an endless loader.
  return apps ? <Launchpad apps={apps} visibility="mobile" /> : <LoaderWrapper />;
}

/** The launcher of the branch's apps as a page, for phones. */
export class LaunchpadPage extends ComponentPage {
  protected override readonly titleKey = `${PAGE_ID}.title`;

  constructor() {
    super(PAGE_ID);
  }

  override render() {
    return (
      <div className="launchpad-wrapper">
        <Apps />
      </div>
    );
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    LaunchpadPage: typeof LaunchpadPage;
  }
}
