/*
 * Defines the menu entries for tools and general information. Those in the services folder and the
 * launcher only lead elsewhere, by a link or a plugin, so no markup is built for them. The three
 * pages after them stand outside the folder as exports of their own and build their markup when
 * content is called with a language picker.
 */
import { idOf } from '../ids';
import { list, p, widget } from './markup';
import type { WrittenFolder, WrittenPage } from './WrittenPage';

/** Tools outside the client, and short ways inside it. */
export const services: WrittenFolder = {
  name: 'services',
  icon: 'q',
  title: ['Services', 'Dienste'],
  description: [
    'What you need now and then, and never find when you do.',
    'Was ihr ab und zu braucht und dann nie findet.',
  ],
  picture: 'desk',
  entries: [
    { name: 'trains', icon: 'L', title: ['Trains', 'Züge'], link: '/demo/external/trains?to=Frankfurt' },
    { name: 'carpool', icon: 'g', title: ['Carpool', 'Mitfahren'], plugin: 'carpool' },
    { name: 'help-desk', icon: '9', title: ['IT help', 'IT-Hilfe'], link: 'https://help.kesmo.example/' },
    {
      name: 'payslips',
      icon: '%',
      title: ['Payslips', 'Entgeltabrechnungen'],
      link: 'https://time.kesmo.example/',
    },
    { name: 'kept', icon: '{', title: ['What I have kept', 'Was ich mir gemerkt habe'], link: '/bookmarks' },
  ],
};

/** The launcher of the company's apps. */
export const apps: WrittenPage = {
  name: 'apps',
  icon: '\uE911',
  title: ['Apps', 'Apps'],
  link: '/launchpad/page',
};

export const learning: WrittenPage = {
  name: 'learning',
  icon: 'ü',
  title: ['Learning', 'Weiterbildung'],
  // The list follows the paragraph as a sibling, since a ul inside a p would make the browser
  // close the paragraph early.
  content: (say) =>
    p(
      say(
        'Five days a year are yours. Tell your team, choose a course, go.',
        'Fünf Tage im Jahr gehören euch. Sagt dem Team Bescheid, sucht einen Kurs aus, geht hin.',
      ),
    ) +
    list(
      say('Forklift licence, three days', 'Staplerschein, drei Tage'),
      say('Czech for the telephone, ten evenings', 'Tschechisch fürs Telefon, zehn Abende'),
      say('First aid, one day, every two years', 'Erste Hilfe, ein Tag, alle zwei Jahre'),
    ),
};

export const climate: WrittenPage = {
  name: 'climate',
  icon: '\uE805',
  title: ['Energy and climate', 'Energie und Klima'],
  // Both widgets are written as empty divs: they say what to show only through attributes, so
  // limit '5' becomes data-widget-conf-limit="5". Numbers and booleans have to be strings here.
  // The ids come from the keys 'page news' and 'channel plants', whose first word is part of the
  // key.
  content: (say) =>
    widget('NewsStage', {
      options: {
        'newspage-id': idOf('page news'),
        limit: '5',
        ...{ autoplay: 'true', 'show-dots': 'true', 'show-arrows': 'true', 'show-kicker': 'true' },
      },
    }) +
    p(
      say(
        'The roof of hall 3 makes as much power in July as the whole plant needs. In January it makes us humble.',
        'Das Dach von Halle 3 liefert im Juli so viel Strom, wie das ganze Werk braucht. Im Januar macht es uns bescheiden.',
      ),
    ) +
    widget('NewsFeed', {
      title: say('From the plants', 'Aus den Werken'),
      options: {
        'channel-id': idOf('channel plants'),
        'post-highlighting': 'first',
        limit: '3',
        'show-all-link': say('All news from the plants', 'Alles aus den Werken'),
        design: '2',
      },
    }),
};

export const emergencies: WrittenPage = {
  name: 'emergencies',
  icon: '!',
  title: ['Emergencies', 'Notfälle'],
  // The telephone link is joined to the second text, not passed as a third one, so it stays in the
  // same paragraph. The same number stands in sites.ts and has to be changed in both places.
  content: (say) =>
    p(
      say('Fire and accidents: <strong>112</strong>', 'Feuer und Unfälle: <strong>112</strong>'),
      say('The gate in Kassel, day and night:', 'Das Tor in Kassel, Tag und Nacht:') +
        ' <a href="tel:+4956155500">+49 561 5550 0</a>',
    ),
};
