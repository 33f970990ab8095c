/** What the phone remembers while the client loads again: as long as the browser's tab stays open. */
interface Memory {
  preferences: Record<string, string>;
  /** The push channels that the device is subscribed to. */
  channels: string[];
}

const KEY = 'phone';

export function readMemory(): Memory {
  return JSON.parse(sessionStorage.getItem(KEY) ?? '{"preferences":{},"channels":[]}');
}

/** Changes what the phone remembers. */
export function remember(change: (memory: Memory) => void): void {
  const memory = readMemory();
  change(memory);
  sessionStorage.setItem(KEY, JSON.stringify(memory));
}
