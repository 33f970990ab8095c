/** The runs of characters that the longer text has and the shorter one lacks. */
export function getStrDiff(first: string, second: string): string[] {
  const [shorter, longer] = first.length > second.length ? [second, first] : [first, second];
  const runs: string[] = [];
  let run = '';
  let position = 0;
  const endRun = () => {
    if (run) runs.push(run);
    run = '';
  };
  for (const character of longer.split('')) {
    if (character === shorter[position]) {
      position++;
      endRun();
    } else {
      run += character;
    }
  }
  endRun();
  if (shorter.length - position > 1) runs.push(shorter.slice(position));
  return runs;
}
