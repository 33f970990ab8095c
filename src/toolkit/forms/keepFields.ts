import { protectUnsent } from '../../core/navigation/renewClient';
import { keepOverRestart } from '../../core/session/keepOverRestart';

type Field = HTMLInputElement | HTMLTextAreaElement;
/** What was typed, by the name or the id of its field. */
type Typed = Record<string, string>;

const openForms = new Map<string, HTMLElement>();
/** From before a restart, as long as the form hasn't opened again. */
const waiting = new Map<string, Typed>();

const getName = ({ name, id }: Field) => name || id;

/** The fields that hold something else than they began with. What is secret is never kept. */
function readTyped(form: HTMLElement): Typed {
  const fields = form.querySelectorAll<Field>(
    ':is(input, textarea):not([type="password"], [type="file"], [type="hidden"], [autocomplete="one-time-code"])',
  );
  const changed = [...fields].filter((field) => getName(field) && field.value !== field.defaultValue);
  return Object.fromEntries(changed.map((field) => [getName(field), field.value]));
}

const readOpenForms = () =>
  [...openForms]
    .map(([name, form]) => [name, readTyped(form)] as const)
    .filter(([, typed]) => Object.keys(typed).length > 0);

protectUnsent({
  get size() {
    return readOpenForms().length;
  },
});
const restore = keepOverRestart('typedFields', () => [...waiting, ...readOpenForms()]);

/**
 * Keeps what people type in the fields of a form while the client starts again, as after a session's end, and gives
 * these fields back what was typed there before. Call the returned function when the form goes.
 */
export function keepFields(name: string, form: HTMLElement): () => void {
  for (const [place, typed] of restore()) waiting.set(place, typed);
  const typed = waiting.get(name) ?? {};
  waiting.delete(name);
  for (const field of form.querySelectorAll<Field>('input, textarea')) {
    const text = typed[getName(field)];
    if (text === undefined) continue;
    field.value = text;
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }
  openForms.set(name, form);
  return () => {
    if (openForms.get(name) === form) openForms.delete(name);
  };
}
