import { idOf } from '../ids';
import { card, links, p, portfolio, section, widget } from './markup';
import type { WrittenFolder } from './WrittenPage';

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
              'Something missing here? Tell <a href="/chat">your mentor</a>.',
              'Fehlt hier etwas? Sagt es <a href="/chat">euren Patinnen und Paten</a>.',
            ),
          ),
        ),
    },
  ],
};
