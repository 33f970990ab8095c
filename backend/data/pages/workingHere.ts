/*
 * Declares one folder of the demonstration's pages as data: three pages with content and one entry
 * that is a chat. Each `content` is a function that gets `say` and returns one string of markup,
 * so a page has a single layout for both languages. Pairs hold English first and German second, in
 * the titles as well as in `say`, and swapping them would mix the languages. The blocks are joined
 * with `+`, and their order in the code is their order on the page. Ids come from `idOf` with a
 * kind and a key, which must be spelled as they are elsewhere.
 */
import { imagePath } from '../../pictures/addresses';
import { idOf } from '../ids';
import { attachment, card, gallery, h2, list, p, section, table, widget } from './markup';
import type { WrittenFolder } from './WrittenPage';
import { accordion, button, fileList, infobox, userProfile } from './widgetMarkup';

/** What everybody needs to know, wherever they work. */
export const workingHere: WrittenFolder = {
  name: 'working-here',
  icon: 'i',
  title: ['Working here', 'Arbeiten bei uns'],
  shortTitle: ['Work', 'Arbeit'],
  toolbarPosition: 3,
  description: [
    'Hours, travel, pay: what everybody wants to know sooner or later.',
    'Zeiten, Reisen, Geld: was alle früher oder später wissen wollen.',
  ],
  picture: 'workbench',
  entries: [
    {
      name: 'working-time',
      icon: 'z',
      title: ['Working time', 'Arbeitszeit'],
      // Every panel of the accordion is a pair of title and text. The second one joins a paragraph
      // and a list with `+` inside the text, because a comma there would make a third element that
      // the pair doesn't allow. The infobox sends readers to a chat by its title, which is the
      // last entry of this folder, so rename both together. A post in the company news also points
      // to these pages for the Fridays without meetings. `userProfile` takes a person's key, not a
      // name, and builds the same "person …" string from it as `createPerson` does.
      content: (say) =>
        p(
          say(
            'You start between 6:00 and 9:30, or with your shift. Overtime goes to your account, up to 60 hours, and you can take it as whole days.',
            'Ihr beginnt zwischen 6:00 und 9:30 Uhr oder mit eurer Schicht. Überstunden landen auf dem Konto, bis zu 60 Stunden, und ihr könnt sie als ganze Tage nehmen.',
          ),
          say(
            '<strong>Fridays without meetings:</strong> agree on it in the team, tell planning, try it for a month.',
            '<strong>Freitage ohne Termine:</strong> im Team absprechen, der Planung Bescheid sagen, einen Monat ausprobieren.',
          ),
        ) +
        infobox(
          'idea',
          say('Swap a shift in two minutes', 'Schicht in zwei Minuten tauschen'),
          say(
            'Ask in the chat “Shift swaps”: somebody always wants your Friday.',
            'Fragt im Chat „Schichttausch“: Irgendwer will euren Freitag immer.',
          ),
        ) +
        accordion(
          say('What many ask', 'Was viele fragen'),
          [
            say('How do I get to my time account?', 'Wie komme ich an mein Arbeitszeitkonto?'),
            p(
              say(
                'At every gate, with your badge, or on paper from your shift leader.',
                'An jedem Tor mit eurem Ausweis, oder auf Papier bei der Schichtleitung.',
              ),
            ),
          ],
          [
            say('What if I fall ill on holiday?', 'Was ist, wenn ich im Urlaub krank werde?'),
            p(
              say(
                'Call on the first day. You get those days back.',
                'Ruft am ersten Tag an. Diese Tage bekommt ihr zurück.',
              ),
            ) +
              list(
                say('Your shift leader', 'Eure Schichtleitung'),
                say('Human resources', 'Die Personalabteilung'),
              ),
          ],
          [
            say('Can I work fewer hours?', 'Kann ich weniger Stunden arbeiten?'),
            p(
              say(
                'Yes, from 20 hours a week, three months after you have asked.',
                'Ja, ab 20 Stunden in der Woche, drei Monate nach eurem Antrag.',
              ),
            ),
          ],
        ) +
        userProfile(say('Who can help', 'Wer weiterhilft'), 'krause'),
    },
    {
      name: 'travel',
      icon: 'L',
      title: ['Travel', 'Dienstreisen'],
      // In a `section` the first argument names the widths and each further one fills a column:
      // "66-33" and "50-50" both get two. Blocks joined with `+` stay in the same column, while a
      // comma starts the next, so the button sits below the card and not beside it. Each row of
      // the table has three cells, like its heading. The limits of six hours, 25 euros and the
      // 20th also stand in the post "travel-rules", and both have to change together. The second
      // file has neither description nor date: its link gets an empty `title`, and its row no
      // `data-update-time`.
      content: (say) =>
        section(
          '66-33',
          p(
            say(
              'Book early, take the train up to six hours, keep receipts above 25 euros.',
              'Früh buchen, bis sechs Stunden mit der Bahn, Belege ab 25 Euro aufheben.',
            ),
            say(
              'Expenses that you hand in by the 20th are paid with the same month’s salary.',
              'Was ihr bis zum 20. einreicht, kommt noch mit dem Gehalt desselben Monats.',
            ),
          ) +
            h2(say('What we pay per day', 'Was wir pro Tag zahlen')) +
            table(
              [say('Where', 'Wo'), say('Half a day', 'Halber Tag'), say('Whole day', 'Ganzer Tag')],
              [say('Germany', 'Deutschland'), '14 €', '28 €'],
              [say('Czechia', 'Tschechien'), '21 €', '32 €'],
              [say('Portugal', 'Portugal'), '21 €', '32 €'],
            ) +
            widget('Plugin', {
              title: say('Rides to the plant', 'Fahrten zum Werk'),
              options: { 'installation-id': idOf('page carpool'), height: '420', 'height-mobile': '480' },
            }),
          card(
            say('Before you go', 'Bevor ihr fahrt'),
            list(
              say('Tell your team when you are away.', 'Sagt dem Team, wann ihr weg seid.'),
              say('Take the travel card from the gate.', 'Nehmt die Reisekarte am Tor mit.'),
            ) + attachment('travel-rules.pdf', say('All rules on one page', 'Alle Regeln auf einer Seite')),
            '#eef7fb',
          ) +
            button(say('Ask for a trip', 'Dienstreise beantragen'), 'https://travel.kesmo.example/requests'),
        ) +
        section(
          '50-50',
          widget('ExternalSearchBar', {
            title: say('Find a train', 'Zug suchen'),
            onCard: true,
            options: {
              url: '/demo/external/trains',
              'param-name': 'to',
              placeholder: say('Where to?', 'Wohin?'),
              'btn-text': say('Search', 'Suchen'),
            },
          }),
          fileList(say('To take along', 'Zum Mitnehmen'), [
            {
              file: 'travel-rules.pdf',
              name: say('Travel rules.pdf', 'Auslandsreisekostenabrechnungsrichtlinie.pdf'),
              description: say('Hotels, trains, meals', 'Hotels, Züge, Verpflegungsmehraufwand'),
              date: '2026-02-02T10:00:00.000Z',
            },
            { file: 'site-map-kassel.pdf', name: say('Site map for guests', 'Lageplan für Gäste') },
          ]),
        ),
    },
    {
      name: 'canteen',
      icon: 'f',
      title: ['Canteen', 'Kantine'],
      // The first widget is written out instead of calling `heroImage`, since that helper puts its
      // crop options in front of the caller's, who can replace their values but not leave them
      // out. The empty description element stays, so the markup has the same two parts as the
      // helper's. Both languages of the queue sentence carry `data-queue`, so the element is there
      // whichever is chosen, and the sentence reads well with its stored words. The gallery maps
      // names of pictures to captions; two of these pictures also belong to weekly menus in the
      // canteen's posts.
      content: (say) =>
        // As older versions of the editor stored it: the whole picture, with nothing chosen.
        widget(
          'HeroImage',
          {
            options: {
              'background-image-url': `${imagePath}pumpkin-soup.webp`,
              'background-overlay-color': 'rgba(0, 0, 0, 0.3)',
              'fixed-height-mobile': '220px',
            },
          },
          `<div data-heading="">${say('Hungry?', 'Hunger?')}</div><div data-description=""></div>`,
        ) +
        p(
          say(
            'Open from 6:30 to 14:00, and from 21:30 to 1:00 for the night shift. Lunch costs 4.20 euros, soup 2.10 euros.',
            'Geöffnet von 6:30 bis 14:00 Uhr und für die Nachtschicht von 21:30 bis 1:00 Uhr. Das Mittagessen kostet 4,20 Euro, die Suppe 2,10 Euro.',
          ),
          say(
            'Allergies? Talk to Paolo, he knows every recipe by heart.',
            'Allergien? Sprecht Paolo an, er kennt jedes Rezept auswendig.',
          ),
        ) +
        widget(
          'ExternalScript',
          { options: { 'script-src': '/demo/canteen-queue.js' } },
          p(
            say(
              'In the queue right now: <strong data-queue>a few</strong> minutes.',
              'Gerade in der Schlange: <strong data-queue>ein paar</strong> Minuten.',
            ),
          ),
        ) +
        widget('CreatePost', {
          onCard: true,
          options: {
            'channel-id': idOf('channel canteen'),
            text: say('Tell everybody what you are cooking …', 'Erzählt allen, was ihr kocht …'),
          },
        }) +
        gallery('slideshow', {
          'canteen-bowl': say('Noodle soup on Wednesdays', 'Nudelsuppe am Mittwoch'),
          'pumpkin-soup': say('Pumpkins from Katrin’s garden', 'Kürbisse aus Katrins Garten'),
          coffee: say('Coffee is free until ten', 'Bis zehn ist der Kaffee umsonst'),
        }),
    },
    { name: 'shift-swap', icon: 'k', title: ['Shift swaps', 'Schichttausch'], isChat: true },
  ],
};
