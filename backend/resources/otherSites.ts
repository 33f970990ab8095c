/*
 * Registers demo routes that stand in for tools outside the client: some answer with whole HTML
 * pages, the others with scripts that the client loads. The page handlers build plain rows of
 * strings, and showTable turns them into the document. It puts title and cells into the HTML as
 * they are, which is why a cell can bring its own markup. The handlers keep nothing between
 * requests: what they answer depends on the constants, the clock and the query.
 */
import type { FastifyInstance } from 'fastify';
import { separateChat } from '../data/separateChat';

/**
 * The order counts: a shift's position is part of the sum that picks its team, so moving an entry
 * changes who works when.
 */
const shifts = { Early: ['6:00', '14:00'], Late: ['14:00', '22:00'], Night: ['22:00', '6:00'] };
/**
 * One column for each place. There are as many places as letters in 'ABC', so a shift never gets
 * the same team twice.
 */
const teams = ['Hall 3', 'Hall 5', 'Logistics'];

/** Minutes by train from Kassel. */
const journeys = { Berlin: 165, Frankfurt: 85, Ostrava: 540, Porto: 1560, Rotterdam: 330 };

/**
 * Tools of other makers: the client shows their sites in frames, searches them and runs their scripts. Links with
 * "/external/" lead out of the client, even to its own server.
 */
export function otherSites(server: FastifyInstance): void {
  // With week % 3 = 0 the rows are A B C for Early, B C A for Late and C A B for Night. A week
  // later each cell moves on by one letter, so no team has two shifts in a week.
  server.get('/demo/external/shift-plan', async (_request, reply) => {
    // Whole weeks since 1 January 1970 in UTC. That was a Thursday, so the teams change on
    // Thursdays, not on Mondays.
    const week = Math.floor(Date.now() / (7 * 86_400_000));
    const rows = Object.entries(shifts).map(([name, [from, to]], index) => {
      const cells = teams.map((_, place) => `Team ${'ABC'[(week + index + place) % 3]}`);
      return [`${name}<small>${from} – ${to}</small>`, ...cells];
    });
    // The header goes in as an ordinary row, with an empty first cell above the names of the
    // shifts.
    return reply.type('text/html').send(showTable('This week', [['', ...teams], ...rows]));
  });

  // Each city found gets three rows, one for each departure. 165 minutes become "2 h 45 min", and
  // 1560 become "26 h 0 min", as hours are not turned into days.
  server.get<{ Querystring: { to?: string } }>('/demo/external/trains', async (request, reply) => {
    // Without a destination this is the empty string, with which every name starts, so all cities
    // are listed.
    const wanted = request.query.to?.trim().toLowerCase() ?? '';
    // Only the beginning of the name counts: "po" finds Porto, "lin" does not find Berlin.
    const found = Object.entries(journeys).filter(([city]) => city.toLowerCase().startsWith(wanted));
    const rows = found.flatMap(([city, minutes]) =>
      ['6:12', '10:12', '14:12'].map((time) => [
        city,
        time,
        `${Math.floor(minutes / 60)} h ${minutes % 60} min`,
      ]),
    );
    const title = rows.length > 0 ? 'Trains from Kassel' : 'No train goes there';
    return reply.type('text/html').send(showTable(title, rows));
  });

  server.get('/demo/canteen-queue.js', async (_request, reply) => {
    // Longest at noon.
    const minutes = Math.max(2, 12 - 3 * Math.abs(new Date().getHours() - 12));
    // The number is worked out on the server, by its clock: 12 at noon, 9 at 11 or 13, 3 at 9 or
    // 15, and 2 at hours further away. The script writes it once, into the elements that exist
    // when it runs.
    return reply
      .type('text/javascript')
      .send(
        `document.querySelectorAll('[data-queue]').forEach((place) => { place.textContent = ${minutes}; });`,
      );
  });

  // The constant is declared further down, which works because it is read when a request comes,
  // after the module has loaded.
  server.get('/demo/countdown.js', async (_request, reply) =>
    reply.type('text/javascript').send(countdownBlock),
  );

  server.get('/demo/chat.js', async (_request, reply) => reply.type('text/javascript').send(separateChat));
}

/** A block that says how many days are left. */
const countdownBlock = `defineBlock({
  blockDefinition: {
    name: 'countdown-block',
    label: 'Countdown',
    attributes: ['until', 'event'],
    configurationSchema: {
      type: 'object',
      properties: {
        until: { type: 'string', format: 'date', title: 'Day' },
        event: { type: 'string', title: 'What happens then' },
      },
    },
    factory: (Block) => class extends Block {
      renderBlock(container) {
        const { until, event } = this.parseAttributes();
        const days = Math.ceil((Date.parse(until) - Date.now()) / 86400000);
        const time = new Intl.RelativeTimeFormat(document.documentElement.lang).format(days, 'day');
        container.textContent = time + ': ' + event;
      }
    },
  },
});`;

/** A site with one table; the first cell of each row says what it is about. */
const showTable = (title: string, rows: string[][]) => `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>${title}</title>
  <style>
    body { margin: 0; padding: 24px 16px; color: #1f2329; font: 16px/1.5 system-ui, sans-serif }
    table { width: 100%; max-width: 720px; margin: auto; border-collapse: collapse }
    caption { padding-bottom: 16px; font-size: 1.5em; font-weight: 600; text-align: start }
    :is(th, td) { padding: 12px 8px; border-bottom: 1px solid #e3e5e9; text-align: start }
    small { display: block; color: #545b66; font-weight: 400 }
  </style>
  <table>
    <caption>${title}</caption>
    ${rows.map(([head, ...cells]) => `<tr><th>${head}</th>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`).join('\n    ')}
  </table>
</html>`;
