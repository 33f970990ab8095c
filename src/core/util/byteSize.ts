const units = [
  { name: 'GB', bytes: 1024 ** 3 },
  { name: 'MB', bytes: 1024 ** 2 },
  { name: 'KB', bytes: 1024 },
];

/** A number of bytes as text ("1.5 MB"); nothing for 0 or no number. */
export function formatBytes(bytes: number | null | undefined): string | undefined {
  if (!bytes) return undefined;
  const unit = units.find((candidate) => bytes >= candidate.bytes);
  return unit ? `${(bytes / unit.bytes).toFixed(1)} ${unit.name}` : `${bytes} B`;
}

/** The bytes of a text such as "25 MB"; nothing when it isn't a number and a unit. */
export function unformatBytes(text: string): number | undefined {
  const parts = text.split(' ');
  if (parts.length !== 2) return undefined;
  const [amount, name] = parts;
  return Number.parseFloat(amount) * (units.find((unit) => unit.name === name.toUpperCase())?.bytes ?? 1);
}
