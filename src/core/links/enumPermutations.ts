/** Every combination of one value a name, as lists of one-entry records; the first name changes fastest. */
export function getEnumPermutations(choices: { [name: string]: unknown[] }): { [name: string]: unknown }[][] {
  return Object.entries(choices).reduce<{ [name: string]: unknown }[][]>(
    (combinations, [name, values]) =>
      values.flatMap((value) => combinations.map((combination) => [...combination, { [name]: value }])),
    [[]],
  );
}
