/*
 * Describes the company's plants as a menu folder with a place in the toolbar. One entry builds a
 * long page from nested markup helpers when it is called with a language picker; the other has no
 * content and only names the address of the site it shows. The markup refers to documents by file
 * name, to groups and people by key, and to pictures by name without an ending, since the helpers
 * add the folder and “.webp” themselves.
 */
import { documentOf } from '../documents';
import { groupID } from '../groups';
import { attachment, card, gallery, h2, p, section, table, video, videoBlock, widget } from './markup';
import type { WrittenFolder } from './WrittenPage';
import { heroImage, infobox, userProfile } from './widgetMarkup';

/** The company's plants, and the tools that belong to them. */
export const sites: WrittenFolder = {
  name: 'sites',
  icon: '/',
  title: ['Sites', 'Standorte'],
  toolbarPosition: 2,
  logo: 'lighthouse',
  entries: [
    {
      name: 'kassel',
      icon: 'h',
      title: ['Plant Kassel', 'Werk Kassel'],
      wideMode: true,
      showPageBackground: false,
      // The link to #links in the first card jumps to the div with that id in the last one, so the
      // two must change together. That is also why the last card has an empty title and its own
      // heading. Only the first row of the table becomes header cells, and each row needs three
      // cells, as nothing fills up a shorter one. In the gallery the picture's name is the key, so
      // a picture can appear only once. An attachment's type is what follows the first dot:
      // 'site-map-kassel.pdf' gives PDF, but a second dot in a name would give the wrong part.
      content: (say) =>
        heroImage(
          'plant-dawn',
          [
            `<h1>${say('Plant Kassel', 'Wärmepumpenwerk Kassel')}</h1>`,
            say(
              'Four hundred people, three shifts, one roof',
              'Vierhundert Menschen, drei Schichten, ein Dach',
            ),
          ],
          {
            'background-overlay-color': '#10243a',
            'background-overlay-opacity': '0.35',
            'fixed-height-desktop': '360',
          },
        ) +
        section(
          '66-33',
          card(
            '',
            p(
              say(
                'Four hundred people build heat pumps here, in three shifts. Hall 3 is the oldest and the loudest, hall 5 has the best coffee.',
                'Vierhundert Menschen bauen hier Wärmepumpen, in drei Schichten. Halle 3 ist die älteste und lauteste, Halle 5 hat den besten Kaffee.',
              ),
              `<a href="#links">${say('Getting here', 'So kommt ihr her')}</a>`,
            ),
          ) +
            infobox(
              'warning',
              say('Hearing protection in hall 3', 'Gehörschutzpflicht in Halle 3'),
              say('Always, even for a minute.', 'Immer, auch für eine Minute.'),
              say('It hangs beside each door.', 'Er hängt neben jeder Tür.'),
            ),
          card(
            say('In an emergency', 'Im Notfall'),
            p(
              say('Call <strong>112</strong>, then the gate:', 'Ruft <strong>112</strong>, dann das Tor:'),
              '<a href="tel:+4956155500">+49 561 5550 0</a>',
            ),
            '#fff1ef',
          ) +
            userProfile(say('Plant manager', 'Werkleitung'), 'seidel') +
            widget(
              'StaticContent',
              {
                title: say('For the night shift', 'Für die Nachtschicht'),
                groups: groupID('night-shift'),
                onCard: true,
                options: { design: '2' },
              },
              p(
                say(
                  'The taxi home is paid: tell the driver “Kesmo”.',
                  'Das Taxi nach Hause zahlen wir: sagt einfach „Kesmo“.',
                ),
              ),
            ),
        ) +
        section(
          '50-50',
          card(
            say('A tour in twelve seconds', 'Ein Rundgang in zwölf Sekunden'),
            videoBlock(documentOf('plant-tour.webm').url, 'robot-arm'),
          ),
          card(
            say('Our song', 'Unser Lied'),
            p(say('Recorded by the choir of hall 3.', 'Eingesungen vom Chor der Halle 3.')) +
              attachment('welcome-song.wav', say('Welcome song', 'Begrüßungslied')) +
              video('plant-tour.webm', 'truck-night', say('The film to the song', 'Der Film zum Lied')),
          ),
        ) +
        card(
          say('How we work', 'So arbeiten wir'),
          gallery('thumbnails', {
            'robot-arm': say('Robot arm in hall 3', 'Roboterarm in Halle 3'),
            workbench: say('Workbench', 'Werkbank'),
            'heat-pump': say('Heat pump', 'Wärmepumpe'),
            'truck-night': say('Night delivery', 'Lieferung bei Nacht'),
            'solar-roof': say('The roof makes its own power', 'Das Dach macht seinen eigenen Strom'),
            'snow-plant': say('Winter 2023', 'Winter 2023'),
            crane: say('The new crane', 'Der neue Kran'),
            helmet: say('Helmets at the gate', 'Helme am Tor'),
            bikes: say('Two hundred bicycles', 'Zweihundert Fahrräder'),
            beehives: say('Our bees', 'Unsere Bienen'),
            tram: say('Line 7 stops at gate 2', 'Die Linie 7 hält an Tor 2'),
            sunflowers: say('Behind hall 5', 'Hinter Halle 5'),
          }),
        ) +
        card(
          '',
          `<div id="links">${h2(say('Getting here', 'So kommt ihr her'))}</div>` +
            table(
              [
                say('By', 'Mit'),
                say('Stop or gate', 'Halt oder Tor'),
                say('How long from the station', 'Wie lange vom Bahnhof'),
              ],
              [say('Tram 7', 'Tram 7'), say('Gate 2', 'Tor 2'), '12 min'],
              [say('Bicycle', 'Fahrrad'), say('Gate 2', 'Tor 2'), '15 min'],
              [say('Car', 'Auto'), say('Gate 1', 'Tor 1'), '10 min'],
            ) +
            attachment('site-map-kassel.pdf', say('Site map', 'Lageplan')),
        ),
    },
    {
      name: 'shift-plan',
      icon: 'z',
      title: ['Shift plan', 'Schichtplan'],
      targetURL: '/demo/external/shift-plan',
    },
  ],
};
