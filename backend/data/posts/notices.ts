import type { WrittenPost } from './WrittenPost';

/** What has to be said and needs no answer. */
export const notices: WrittenPost[] = [
  {
    name: 'gate',
    author: 'petrov',
    daysAgo: 17,
    popularity: 0,
    en: {
      title: 'The east gate closes at eight',
      teaser: 'From Monday on, the west gate is the way out for the late shift.',
      text: ['The east gate gets a new barrier. Until that is done, it closes at eight in the evening.'],
    },
    de: {
      title: 'Das Osttor schließt um acht',
      teaser: 'Ab Montag führt der Weg nach der Spätschicht durch das Westtor.',
      text: ['Das Osttor bekommt eine neue Schranke. Bis sie steht, schließt es um acht Uhr abends.'],
    },
  },
];
