/*
 * Puts together the record of the demonstration's company, in which only the feature flags come
 * from the caller. The legal texts are made once, when the module loads. Each call of
 * `createBranch` returns a new object, but its legal items, profile fields and tutorial are the
 * same objects every time, so a change made to them through one `Branch` shows in any other.
 */
import type { Branch, LegalItem } from '../../src/core/records/branch';
import { imageOf } from '../pictures/addresses';
import { idOf } from './ids';
import { profileFields } from './profileFields';
import { tutorial } from './tutorial';

/**
 * Inserts the text as it is, without escaping, which is what lets the terms of use contain a link.
 * A literal ampersand or angle bracket has to be written as an entity. It stands above `legal`
 * because that array calls it while the module loads, when a `const` further down couldn't be used
 * yet.
 */
const paragraph = (text: string) => `<p>${text}</p>`;

/**
 * `content` is a single string of HTML, so the paragraphs of the terms are joined with an empty
 * separator; a plain `join()` would put a comma between them. The terms link to `/legal/privacy`,
 * which ends in the slug of the second item, so the slug and both links have to change together.
 */
const legal: LegalItem[] = [
  {
    id: idOf('terms'),
    slug: 'terms-of-use',
    majorVersion: 2,
    minorVersion: 1,
    confirmable: true,
    showInPublic: true,
    visibility: 'all',
    localization: {
      en_US: {
        title: 'Terms of use',
        content: [
          paragraph(
            'Kesmo One is for everybody who works at Kesmo. Be kind, write what you would also say in the canteen, and ask people before you post their picture.',
          ),
          paragraph(
            'What you read here is meant for colleagues. Please don’t pass it on outside the company. What happens to your data is written in <a href="/legal/privacy">Privacy</a>.',
          ),
        ].join(''),
      },
      de_DE: {
        title: 'Nutzungsbedingungen',
        content: [
          paragraph(
            'Kesmo One ist für alle da, die bei Kesmo arbeiten. Seid freundlich, schreibt, was ihr auch in der Kantine sagen würdet, und fragt Menschen, bevor ihr ihr Bild veröffentlicht.',
          ),
          paragraph(
            'Was ihr hier lest, ist für Kolleginnen und Kollegen bestimmt. Bitte gebt es nicht nach außen weiter. Was mit euren Daten geschieht, steht im <a href="/legal/privacy">Datenschutz</a>.',
          ),
        ].join(''),
      },
    },
  },
  {
    id: idOf('privacy'),
    slug: 'privacy',
    majorVersion: 1,
    minorVersion: 4,
    showInPublic: true,
    visibility: 'all',
    localization: {
      en_US: {
        title: 'Privacy',
        content: paragraph(
          'We store your profile, what you write and what you like. Your plant manager cannot see when you are online.',
        ),
      },
      de_DE: {
        title: 'Datenschutz',
        content: paragraph(
          'Wir speichern Ihr Profil, Ihre Beiträge und Ihre Likes. Ihre Werkleitung kann nicht sehen, wann Sie online sind.',
        ),
      },
    },
  },
  {
    id: idOf('imprint'),
    slug: 'imprint',
    majorVersion: 1,
    minorVersion: 0,
    showInPublic: true,
    visibility: 'all',
    localization: {
      en_US: {
        title: 'Imprint',
        content: paragraph(
          'Kesmo GmbH, Werkstraße 1, Kassel. This company exists only in this demonstration.',
        ),
      },
      de_DE: {
        title: 'Impressum',
        content: paragraph(
          'Kesmo GmbH, Werkstraße 1, Kassel. Dieses Unternehmen gibt es nur in dieser Demonstration.',
        ),
      },
    },
  },
];

/** The company and its settings. */
export function createBranch(flags: string[]): Branch {
  // The flags are used twice. With `['forced_sso']`, `forcedSSO` becomes `'kesmo'` and the flag
  // also stays in `config.flags`; with an empty list `forcedSSO` is `undefined`, and JSON leaves
  // the key out. The list is copied, so adding a flag to the branch later doesn't change the
  // caller's array, but it doesn't update `forcedSSO` either, which is worked out just once.
  return {
    id: idOf('branch'),
    slug: 'kesmo',
    name: 'Kesmo',
    image: imageOf('logo.webp', 400, 400),
    companyID: idOf('company'),
    profileFieldsID: idOf('profile fields'),
    profileFields,
    colors: { backgroundColor: '#0b5c63', textColor: '#ffffff' },
    config: {
      displayName: 'Kesmo',
      availableLocales: ['en_US', 'de_DE', 'fr_FR'],
      defaultLocale: 'en_US',
      commentTranslationEnabled: false,
      trackingActive: true,
      tutorialActive: true,
      tutorialParts: tutorial,
      signupGroupsActive: true,
      passwordPolicy: { minimumLength: 8 },
      sessions: { idletime: { android: -1, android_mobile: -1, web: -1, ios: -1, ios_mobile: -1 } },
      whitelabelConfig: {
        appName: 'Kesmo One',
        legal: { items: legal },
        forcedSSO: flags.includes('forced_sso') ? 'kesmo' : undefined,
        recommendedIOSVersion: '4.6.000',
        recommendedAndroidVersion: '4.6.000',
        customDistributionLink: 'https://downloads.example/kesmo-one/{platform}',
      },
      flags: [...flags],
    },
    tags: [],
  };
}
