/**
 * Every module that is looked up by name at run time, with its type. The module's own file adds its entry:
 *
 *     declare module '../../core/registry/modules' {
 *       interface RegistryModules { 'vel.ui.widget.Growl': typeof Growl }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the modules themselves.
export interface RegistryModules {}

export type ModuleName = keyof RegistryModules & string;

type Rest<Name, Prefix extends string> = Name extends `${Prefix}.${infer Tail}` ? Tail : never;
type Head<Tail> = Tail extends `${infer First}.${string}` ? First : Tail;
type Entry<Name extends string> = Name extends ModuleName ? RegistryModules[Name] : unknown;

/** The registered modules below a dotted prefix as a tree: `vel.ui.post` is `Namespace<'vel'>['ui']['post']`. */
export type Namespace<Prefix extends string> = {
  [Part in Head<Rest<ModuleName, Prefix>> & string]: Entry<`${Prefix}.${Part}`> &
    Namespace<`${Prefix}.${Part}`>;
};
