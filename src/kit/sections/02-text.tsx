/**
 * Sets a sample article with the elements an editor's text may contain: heading, link, list,
 * quote, table and small print. Apart from the wrapper's width and the table's class it carries no
 * styling of its own, so it shows what the stylesheets give plain elements.
 */
export const title = 'Running text';

/**
 * The width limit keeps lines at a readable length. The explicit `{' '}` is needed because JSX
 * drops a line break together with the spaces around it.
 */
export default function RunningText() {
  return (
    <div style={{ maxWidth: 640 }}>
      <h3>The new canteen opens on Monday</h3>
      <p>
        After eight months of work the canteen in <a href="#running-text">building 4</a> is ready. There are{' '}
        <strong>240 seats</strong>, a terrace, and for the first time a menu that changes daily.
      </p>
      <ul>
        <li>Breakfast from 6:30, for the early shift</li>
        <li>Lunch from 11:00 to 14:00</li>
      </ul>
      <blockquote>We wanted a place where people from all halls meet.</blockquote>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: a wide table scrolls, by keyboard too. */}
      <div className="table-wrap" tabIndex={0}>
        <table>
          <thead>
            <tr>
              <th>Day</th>
              <th>Menu</th>
              <th>Price</th>
            </tr>
          </thead>
          <tbody>
            <tr>
              <td>Monday</td>
              <td>Lentil stew with bread</td>
              <td>4.20 €</td>
            </tr>
            <tr>
              <td>Tuesday</td>
              <td>Ribbon noodles with mushrooms</td>
              <td>4.80 €</td>
            </tr>
          </tbody>
        </table>
      </div>
      <small>Prices are for employees. Guests pay 2 € more.</small>
    </div>
  );
}
