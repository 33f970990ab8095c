import {
  type ComponentProps,
  type ComponentType,
  Fragment,
  type FunctionComponent,
  type ReactNode,
  useCallback,
  useEffect,
  useState,
} from 'react';
import { renewClient } from '../../core/navigation/renewClient';
import type { RegistryModules } from '../../core/registry/modules';
import { ModuleMissingError, zarn } from '../../core/registry/zarn';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import './onDemand.css';

/** The names of the modules that are components. */
export type ComponentName = {
  [Name in keyof RegistryModules]: RegistryModules[Name] extends FunctionComponent<never> ? Name : never;
}[keyof RegistryModules];

interface OnDemandProps<Name extends ComponentName> {
  name: Name;
  props: ComponentProps<RegistryModules[Name]>;
  /** Stands around what shows in place of the component. */
  frame?: ComponentType<{ children: ReactNode }>;
}

function StandIn({ error, reload }: { error: unknown; reload: () => void }) {
  const translate = useTranslate();
  if (!error) return <Loader asRelative />;
  if (error instanceof ModuleMissingError)
    return <p className="module-missing">{translate('error.module-missing')}</p>;
  return <ErrorBlankSlate onReloadClick={reload} />;
}

/** Components that have been loaded before are there at once. */
const loaded = new Map<ComponentName, ComponentType<object>>();

/** A component whose code is loaded when it is first needed; where this build has none, a sentence says so. */
export function OnDemand<Name extends ComponentName>({
  name,
  props,
  frame: Frame = Fragment,
}: OnDemandProps<Name>) {
  const [Component, setComponent] = useState(() => loaded.get(name));
  const [error, setError] = useState<unknown>();
  const load = useCallback(() => {
    setError(undefined);
    const fail = async (failure: unknown) => {
      if (!(await renewClient())) setError(failure);
    };
    zarn.load(name).then((component) => {
      loaded.set(name, component as ComponentType<object>);
      setComponent(() => loaded.get(name));
    }, fail);
  }, [name]);
  useEffect(() => {
    if (!loaded.has(name)) load();
  }, [name, load]);

  if (Component) return <Component {...props} />;
  return (
    <Frame>
      <StandIn error={error} reload={load} />
    </Frame>
  );
}
