/** Records by their id. */
export type RecordMap<T> = { [id: string]: T | undefined };

/** The record that the map itself holds under an id, which may come from an address. */
export function stored<T>(records: RecordMap<T>, id?: string | null): T | undefined {
  return id && Object.hasOwn(records, id) ? records[id] : undefined;
}

/** A new map with further records under their ids; of two with the same id the later one stays. */
export function withRecords<T extends { id: string }>(
  records: RecordMap<T>,
  added: readonly T[],
): RecordMap<T> {
  const result = { ...records };
  for (const record of added) result[record.id] = record;
  return result;
}

/** A new map without the record of that id. */
export function withoutRecord<T>(records: RecordMap<T>, id: string): RecordMap<T> {
  const { [id]: _, ...others } = records;
  return others;
}
