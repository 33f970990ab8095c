const panel = '.accordion-panel';

interface OpenablePanel {
  button: HTMLButtonElement;
  content: Element;
}

/** The panels in whose texts the element stands, the innermost first. */
function panelsAround(element: Element | null | undefined): OpenablePanel[] {
  const around = element?.closest(panel);
  if (!element || !around) return [];
  const button = around.querySelector<HTMLButtonElement>(':scope > h3 > button');
  const content = around.querySelector(':scope > .frame');
  const outer = panelsAround(around.parentElement);
  return button && content?.contains(element) ? [{ button, content }, ...outer] : outer;
}

const isOpen = ({ button }: OpenablePanel) => button.getAttribute('aria-expanded') === 'true';

/** Opens the panels in which a place of a text lies, and closes those around the place before. */
export function expandAccordionPath(target: Element, previousTarget?: Element | null): void {
  for (const around of panelsAround(target)) if (!isOpen(around)) around.button.click();
  // Some accordions close their other panels themselves, which then shows.
  setTimeout(() => {
    for (const around of panelsAround(previousTarget)) {
      if (isOpen(around) && !around.content.contains(target)) around.button.click();
    }
  });
}
