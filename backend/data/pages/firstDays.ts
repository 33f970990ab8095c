/*
 * Writes the pages that newcomers read first, as functions that return one string of markup. Each
 * text passes through say, which picks the language; small helpers turn the texts into paragraphs,
 * images and buttons, and outer helpers wrap those strings into cards, sections and panels. Since
 * everything is joined as strings, the nesting of the calls is the nesting of the page. Links to
 * pages, people and groups go through ids derived from names, so these names must match the ones
 * used elsewhere.
 */
import { groupID } from '../groups';
import { idOf } from '../ids';
import { block, joinButton, mention, panels, profile } from './blockMarkup';
import { card, image, links, p, portfolio, section, widget } from './markup';
import type { WrittenFolder } from './WrittenPage';

/**
 * The prefix 'menu ' is part of the key, as 'person ' is for people, so that a page and a person
 * of the same name have different keys. Pages that show another site need the kind 'embed':
 * 'shift-plan', which has a targetURL in sites.ts, gets /content/embed/ and its id, while 'travel'
 * gets /content/page/. The name is a plain string, so the compiler won't notice a misspelt one.
 */
const pageLink = (name: string, kind = 'page') => `/content/${kind}/${idOf(`menu ${name}`)}`;

/** For people who have just joined the company, and for all who have forgotten where things are. */
export const firstDays: WrittenFolder = {
  name: 'first-days',
  icon: 'P',
  title: ['First days', 'Die ersten Tage'],
  entries: [
    {
      name: 'welcome',
      icon: 'H',
      title: ['Welcome aboard', 'Willkommen an Bord'],
      wideMode: true,
      showPageBackground: false,
      // Each argument of section after the grid becomes a column. The navigation and the list of
      // links are therefore joined with +; a comma would make a third column in a grid of two
      // shares. The card about bicycles has no link, and write leaves out attributes that are
      // undefined, whereas the empty 'root-id' is still written, as an empty attribute. The
      // paragraphs can hold links because p inserts its text as markup, so a literal & or < there
      // has to be escaped by hand.
      content: (say) =>
        links('tiles', [
          { icon: 'z', title: say('Working time', 'Arbeitszeitkonto'), link: pageLink('working-time') },
          { icon: 'k', title: say('Shift plan', 'Schichtplan'), link: pageLink('shift-plan', 'embed') },
          { icon: 'L', title: say('Travel expenses', 'Reisekostenabrechnung'), link: pageLink('travel') },
          { icon: 'f', title: say('Canteen', 'Kantine'), link: pageLink('canteen') },
          { icon: 'p', title: say('My profile', 'Mein Profil'), link: '/profile' },
        ]) +
        section(
          '66-33',
          portfolio(
            [
              {
                picture: 'plant-dawn',
                title: say('Plant Kassel', 'Werk Kassel'),
                text: say('Where the heat pumps come from', 'Hier entstehen die Wärmepumpen'),
                link: pageLink('kassel'),
              },
              {
                picture: 'canteen-bowl',
                title: say('Paolo’s kitchen', 'Paolos Küche'),
                text: say('Lunch from 11:00, soup all day', 'Mittagessen ab 11 Uhr, Suppe den ganzen Tag'),
                link: pageLink('canteen'),
              },
              {
                picture: 'bikes',
                title: say('Two hundred bicycles', 'Zweihundert Fahrräder'),
                text: say('Take one at any gate', 'An jedem Tor steht eines für euch'),
              },
              {
                picture: 'tram',
                title: say('On the way', 'Unterwegs'),
                text: say('Tickets, hotels, expenses', 'Fahrkarten, Hotels, Abrechnung'),
                link: pageLink('travel'),
              },
            ],
            { title: say('Have a look around', 'Schaut euch um') },
          ),
          widget('Navigation', {
            title: say('All pages', 'Alle Seiten'),
            onCard: true,
            options: {
              'root-id': '',
              'show-icons': 'true',
              'expandable-folders': 'true',
              'highlight-current-page': 'true',
            },
          }) +
            links(
              'list',
              [
                {
                  icon: 'K',
                  title: say('Reset a password', 'Passwort zurücksetzen'),
                  link: 'https://it.kesmo.example/password',
                },
                {
                  icon: 'M',
                  title: say('Write to the IT desk', 'An die IT schreiben'),
                  link: 'mailto:it@kesmo.example',
                },
              ],
              { title: say('When a computer sulks', 'Wenn der Rechner schmollt'), onCard: true },
            ),
        ) +
        card(
          '',
          p(
            say(
              `Was it all too much? Read again <a href="/content/journeys/posts/${idOf('journey first-day')}">what your first day is about</a>.`,
              `War das alles zu viel? Lest noch einmal, <a href="/content/journeys/posts/${idOf('journey first-day')}">worum es am ersten Tag geht</a>.`,
            ),
            say(
              'Something missing here? Tell <a href="/chat">your mentor</a>.',
              'Fehlt hier etwas? Sagt es <a href="/chat">euren Patinnen und Paten</a>.',
            ),
          ),
        ),
    },
    {
      name: 'questions',
      icon: '?',
      title: ['Questions and answers', 'Fragen und Antworten'],
      // Each array is one panel, its title first and its answer second; the inner panels are
      // simply part of the first answer's string. The empty title also sets 'on-card' to false.
      // Both languages are put together before say picks one, so each mention has to stand in both
      // texts. The countdown adds 40 × 86,400,000 ms, which is 40 days, and keeps the first ten
      // characters of the ISO string, the day in UTC: 1 March gives 10 April. It is worked out on
      // each call, so the party moves along with the calendar.
      content: (say) =>
        p(
          say(
            `Here is what most people ask in their first weeks. Anything else? Ask ${mention('krause', 'Stefan Krause')} or ${mention('okafor', 'Ada Okafor')}.`,
            `Das fragen die meisten in den ersten Wochen. Noch etwas? Fragt ${mention('krause', 'Stefan Krause')} oder ${mention('okafor', 'Ada Okafor')}.`,
          ),
        ) +
        panels(
          '',
          [
            say('Where do I get my work clothes?', 'Wo bekomme ich meine Arbeitskleidung?'),
            p(say('In hall 2, on workdays from 6 to 8.', 'In Halle 2, werktags von 6 bis 8 Uhr.')) +
              image('helmet', say('Helmets at the gate', 'Helme am Tor')) +
              panels(
                '',
                [
                  say('And if they don’t fit?', 'Und wenn sie nicht passt?'),
                  p(say('Swap them as often as you like.', 'Tauscht sie, so oft ihr wollt.')) +
                    image('workbench', say('The sewing corner', 'Die Nähecke')),
                ],
                [
                  say('Who washes them?', 'Wer wäscht sie?'),
                  card('', p(say('We do, every Friday.', 'Wir, jeden Freitag.')), '#eef7fb'),
                ],
              ),
          ],
          [
            say('Who looks after safety?', 'Wer kümmert sich um die Arbeitssicherheit?'),
            p(say('Deniz knows every exit:', 'Deniz kennt jeden Ausgang:')) + profile('yilmaz'),
          ],
          [
            say('When is the next party?', 'Wann ist das nächste Fest?'),
            block('countdown-block', {
              until: new Date(Date.now() + 40 * 86_400_000).toISOString().slice(0, 10),
              event: say('summer party in hall 5', 'Sommerfest in Halle 5'),
            }),
          ],
        ),
    },
    {
      name: 'join-in',
      icon: 'g',
      title: ['Join in', 'Mitmachen'],
      // The two cards for runners share the left column, so they are joined with +, and the choir
      // has the right one. The groups given to the second card are spread over the defaults of
      // card, which keeps its colour; passing options there would replace them all, the colour
      // included. The choir's button passes empty labels, which are still written as attributes,
      // and its colours are added after them.
      content: (say) =>
        block('animation-block', { type: 'confetti' }) +
        p(
          say(
            'Everybody can join these groups, and leave them again.',
            'In diese Gruppen können alle ein- und wieder austreten.',
          ),
        ) +
        section(
          '50-50',
          card(
            say('Running group', 'Laufgruppe'),
            image('river-run', say('Along the river', 'Am Fluss entlang')) +
              joinButton('running', [
                say('Run with us', 'Mitlaufen'),
                say('Stop running', 'Nicht mehr mitlaufen'),
              ]),
          ) +
            card(
              say('For runners', 'Für alle, die laufen'),
              p(
                say(
                  'We meet on Tuesdays at 17:00 at gate 2.',
                  'Wir treffen uns dienstags um 17 Uhr an Tor 2.',
                ),
              ),
              '#eef7fb',
              { groups: groupID('running') },
            ),
          card(
            say('Choir of hall 3', 'Chor der Halle 3'),
            p(say('No notes needed, just a voice.', 'Noten braucht ihr nicht, nur eine Stimme.')) +
              joinButton('choir', ['', ''], { 'background-color': '#7a2f5d', 'text-color': '#ffffff' }),
          ),
        ) +
        block('embedded-block', {
          'widget-title': say('Trains for our trips', 'Züge für unsere Ausflüge'),
          url: '/demo/external/trains',
          height: '420',
        }),
    },
  ],
};
