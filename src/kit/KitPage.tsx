import type { ComponentType } from 'react';
import './kit.css';

/** A file of `sections/` shows one topic; its name decides the place, its `title` the heading. */
interface SectionModule {
  title: string;
  default: ComponentType;
}

const modules = import.meta.glob<SectionModule>('./sections/*.tsx', { eager: true });
const sections = Object.values(modules).map(({ title, default: Content }) => ({
  id: title.toLowerCase().replace(/\W+/g, '-'),
  title,
  Content,
}));

/** All sections, with a list of them to jump by. */
export function KitPage() {
  return (
    <div className="kit">
      <header className="kit-header">
        <h1>Kit</h1>
        <nav aria-label="Sections">
          <ul>
            {sections.map(({ id, title }) => (
              <li key={id}>
                <a href={`#${id}`}>{title}</a>
              </li>
            ))}
          </ul>
        </nav>
      </header>
      <main>
        {sections.map(({ id, title, Content }) => (
          <section key={id} id={id} aria-labelledby={`${id}-title`}>
            <h2 id={`${id}-title`}>{title}</h2>
            <Content />
          </section>
        ))}
      </main>
    </div>
  );
}
