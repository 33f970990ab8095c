/*
 * Two pages for menu entries, each handing the id of its installation to a directory component
 * that `OnDemand` is given by name. They differ in when they draw: the first waits for the
 * installation, the second doesn't. At the end both are put into the registry under their class
 * names.
 */
import type { ReactNode } from 'react';
import { zarn } from '../../core/registry/zarn';
import { OnDemand } from '../../shell/routed/OnDemand';
import { DirectoryPage } from './DirectoryPage';

/** The company's people, to be searched by name and by what their profiles say. */
export class EmployeeDirectoryPage extends DirectoryPage {
  override render(): ReactNode {
    const { installation } = this;
    return (
      installation && (
        <OnDemand name="FilteredEmployeeDirectory" props={{ installationId: installation.id }} />
      )
    );
  }
}

/** The same without filters, for companies that don't have them yet. */
export class EmployeeDirectorySearchPage extends DirectoryPage {
  override render(): ReactNode {
    const { installationID = '', installation } = this;
    // A missing installation or list of states gives undefined, which becomes false here, so this
    // page can draw before `installation` is set.
    const withPendingUsers = Boolean(installation?.targetActivationStates?.includes('pending'));
    return (
      <OnDemand
        name="SearchableEmployeeDirectory"
        props={{ installationId: installationID, withPendingUsers }}
      />
    );
  }
}

/**
 * Merged into the registry's types; the keys match the names given to `setModule` below.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    EmployeeDirectoryPage: typeof EmployeeDirectoryPage;
    EmployeeDirectorySearchPage: typeof EmployeeDirectorySearchPage;
  }
}
zarn.setModule('EmployeeDirectoryPage', EmployeeDirectoryPage);
zarn.setModule('EmployeeDirectorySearchPage', EmployeeDirectorySearchPage);
