/** Empties a file input, so that the same file can be picked again. */
export function clearFileInput(input: HTMLInputElement): void {
  input.value = '';
  if (!input.files?.length || !input.parentNode) return;
  // Some web views keep the files until their form is reset.
  const form = document.createElement('form');
  input.replaceWith(form);
  form.append(input);
  form.reset();
  form.replaceWith(input);
}

/** Whether an accept list such as "image/*, video/mp4" takes the file; a file without a type is never taken. */
export function checkMimeType(file: { type?: string }, accept = '*'): boolean {
  if (!file.type) return false;
  const accepted = accept.replace(/\s/g, '').split(',').filter(Boolean);
  if (accepted.length === 0 || accepted.join() === '*') return true;
  const [major, minor] = file.type.split('/');
  return minor
    ? accepted.includes(`${major}/${minor}`) || accepted.includes(`${major}/*`)
    : accepted.some((entry) => entry.split('/')[0] === major);
}
