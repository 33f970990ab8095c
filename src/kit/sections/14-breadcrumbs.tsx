/*
 * Renders one trail of four steps at 400 and at 200 pixels, to compare a roomy line with a tight
 * one.
 */
import { Breadcrumbs } from '../../navigation/breadcrumbs/Breadcrumbs';
import { Example } from '../Example';

export const title = 'Breadcrumbs';

/**
 * The name is also the link's last part, with its space left as it is.
 */
const trail = ['Departments', 'Production', 'Assembly', 'Night shift'].map((name) => ({
  title: name,
  link: `/content/menu/${name}`,
}));

export default function BreadcrumbTrails() {
  return (
    <Example name="A way that fits, and one that is too long">
      {[400, 200].map((width) => (
        <Breadcrumbs key={width} style={{ width }} breadcrumbs={trail} clickHandler={() => () => {}} />
      ))}
    </Example>
  );
}
