/*
 * Holds the posts for new colleagues as templates that are independent of language. The title is a
 * pair of texts, and the content is a function that gets `say`, picks one language through it and
 * returns markup. One definition thus serves both languages, and the day says when the post is
 * due.
 */
import { idOf } from './ids';
import { list, p } from './pages/markup';
import type { Say } from './pages/WrittenPage';

/** A post that people get so many days after they have joined the company. */
interface WrittenJourneyPost {
  id: string;
  /**
   * Counted from the day of joining, so 0 is that day itself.
   */
  day: number;
  title: [english: string, german: string];
  content: (say: Say) => string;
}

/**
 * The ids are hashed from fixed names, so they survive a restart and a change of title, but not a
 * change of the hashed name.
 */
export const journeyPosts: WrittenJourneyPost[] = [
  {
    id: idOf('journey first-day'),
    day: 0,
    title: ['Your first day is about coffee', 'Am ersten Tag geht es um Kaffee'],
    content: (say) =>
      p(
        say(
          'You will forget forty names today, and everybody knows that. Three things are enough:',
          'Heute vergisst du vierzig Namen, und alle wissen das. Drei Dinge genügen:',
        ),
      ) +
      list(
        say(
          'where the good coffee machine stands (second floor)',
          'wo die gute Kaffeemaschine steht (zweiter Stock)',
        ),
        say('who eats lunch with you', 'wer mit dir zu Mittag isst'),
        say('how to get home', 'wie du nach Hause kommst'),
      ),
  },
  {
    id: idOf('journey first-month'),
    day: 30,
    title: ['One month in: what would you change?', 'Ein Monat: Was würdest du ändern?'],
    content: (say) =>
      p(
        say(
          'Nobody sees our odd habits as clearly as you do now. Write them down before they seem normal.',
          'Niemand sieht unsere Marotten so klar wie du jetzt. Schreib sie auf, bevor sie dir normal vorkommen.',
        ),
      ),
  },
];
