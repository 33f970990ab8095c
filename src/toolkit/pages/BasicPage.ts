/** The least that every page object has; the page adds how it is built and shown. */
export class BasicPage {
  readonly id: string;
  title: string;
  widget: HTMLElement | null = null;

  constructor({ id, title }: { id: string; title: string }) {
    this.id = id;
    this.title = title;
  }
}
