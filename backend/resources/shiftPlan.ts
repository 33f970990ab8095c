/*
 * Answers one address with a complete HTML page that shows which team works which shift this week.
 * The table is computed anew for each request from the two constants and the date, and nothing is
 * stored.
 */
import type { FastifyInstance } from 'fastify';

/**
 * The keys become the rows in this order, and their position goes into the choice of the team.
 */
const shifts = { Early: ['6:00', '14:00'], Late: ['14:00', '22:00'], Night: ['22:00', '6:00'] };
const teams = ['Hall 3', 'Hall 5', 'Logistics'];

/** The site of another tool, which a page of the client shows in a frame. */
export function shiftPlan(server: FastifyInstance): void {
  server.get('/demo/shift-plan', async (_request, reply) => {
    // Changes every seven days, counted in UTC from 1 January 1970, a Thursday.
    const week = Math.floor(Date.now() / (7 * 86_400_000));
    const rows = Object.entries(shifts).map(([name, [from, to]], index) => {
      // If week % 3 is 1, Late (index 1) in Hall 5 (place 1) gives 3 % 3 = 0, so Team A.
      // Neighbouring cells differ by one letter, so no team appears twice in a row or column.
      const cells = teams.map((_, place) => `<td>Team ${'ABC'[(week + index + place) % 3]}</td>`);
      return `<tr><th>${name}<small>${from} – ${to}</small></th>${cells.join('')}</tr>`;
    });
    return reply.type('text/html').send(`<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>Shift plan</title>
  <style>
    body { margin: 0; padding: 24px 16px; color: #1f2329; font: 16px/1.5 system-ui, sans-serif }
    table { width: 100%; max-width: 720px; margin: auto; border-collapse: collapse }
    caption { padding-bottom: 16px; font-size: 1.5em; font-weight: 600; text-align: start }
    :is(th, td) { padding: 12px 8px; border-bottom: 1px solid #e3e5e9; text-align: start }
    small { display: block; color: #545b66; font-weight: 400 }
  </style>
  <table>
    <caption>This week</caption>
    <tr><td></td>${teams.map((team) => `<th>${team}</th>`).join('')}</tr>
    ${rows.join('\n    ')}
  </table>
</html>`);
  });
}
