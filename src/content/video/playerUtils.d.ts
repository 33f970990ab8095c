/** Helpers of the player component that its own types leave out. */
declare module 'react-player/lib/utils' {
  /** Loads a script once and hands over the global that it makes. */
  export function getSDK<SDK>(address: string, globalName: string): Promise<SDK>;
}
