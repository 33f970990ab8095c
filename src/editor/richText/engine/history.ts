interface Step {
  type?: string;
  fragments?: string[] | null;
  content?: string;
}

/** The markup of one step of the engine's history. */
export function getUndoLevelContent(level?: Step | null): string {
  return (level?.type === 'fragmented' ? level.fragments?.join('') : level?.content) ?? '';
}
