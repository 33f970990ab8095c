/*
 * Turns ten written weeks of dishes into ten posts, one for each Monday going back from the
 * latest. `canteenPosts` works out how long ago that Monday was and adds seven days per week of
 * age, while `menu` writes the texts once per language. Dates are never stored: they follow from
 * `now` and from a week's place in the list, so the menus stay recent whenever the data is
 * created.
 */
import type { WrittenPost, WrittenText } from './WrittenPost';

/** Five dishes from Monday to Friday, English and German. */
type Week = [name: string, picture: string | undefined, note: [string, string], dishes: [string, string][]];

/**
 * The newest week comes first, because the index becomes the age. A week added at the top makes
 * all others seven days older and takes over the comments about Wednesday's soup. The first
 * element goes into the post's name, so it must be unique and should stay as it is. Dishes stand
 * in the order of the weekdays, and some notes rely on that: the third dish of the first week is
 * the soup its note promises for Wednesday.
 */
const weeks: Week[] = [
  [
    'ramen',
    'canteen-bowl',
    [
      'Wednesday is soup day, and the eggs come from the farm next door.',
      'Am Mittwoch ist Suppentag, und die Eier kommen vom Hof nebenan.',
    ],
    [
      ['Potato dumplings with mushrooms', 'Kartoffelklöße mit Pilzen'],
      ['Chicken with lemon and rice', 'Zitronenhähnchen mit Reis'],
      ['Noodle soup with egg and greens', 'Nudelsuppe mit Ei und Gemüse'],
      ['Lentil stew', 'Linseneintopf'],
      ['Fish from the oven with dill', 'Ofenfisch mit Dill'],
    ],
  ],
  [
    'pumpkin',
    'pumpkin-soup',
    ['Eleven pumpkins from Katrin’s garden. Thank you!', 'Elf Kürbisse aus Katrins Garten. Danke!'],
    [
      ['Pumpkin soup with seeds', 'Kürbissuppe mit Kernen'],
      ['Meatballs with beetroot', 'Frikadellen mit Roter Bete'],
      ['Vegetable curry', 'Gemüsecurry'],
      ['Spinach strudel', 'Spinatstrudel'],
      ['Pasta with tomatoes', 'Nudeln mit Tomaten'],
    ],
  ],
  [
    'svickova',
    undefined,
    ['A guest week with the kitchen in Ostrava.', 'Gastwoche mit der Küche aus Ostrava.'],
    [
      ['Beef in cream sauce with dumplings', 'Rinderbraten in Rahmsauce mit Knödeln'],
      ['Fried cheese with potatoes', 'Gebackener Käse mit Kartoffeln'],
      ['Garlic soup', 'Knoblauchsuppe'],
      ['Goulash', 'Gulasch'],
      ['Plum dumplings', 'Zwetschgenknödel'],
    ],
  ],
  [
    'asparagus',
    undefined,
    ['Vegetables of the week: whatever is green.', 'Gemüse der Woche: Hauptsache grün.'],
    [
      ['Peas, mint and new potatoes', 'Erbsen, Minze und neue Kartoffeln'],
      ['Green sauce with eggs', 'Grüne Soße mit Eiern'],
      ['Broccoli gratin', 'Brokkoliauflauf'],
      ['Turkey with beans', 'Pute mit Bohnen'],
      ['Courgette pancakes', 'Zucchinipuffer'],
    ],
  ],
  [
    'curry',
    undefined,
    ['Hot means hot this time. Milk is free.', 'Scharf heißt diesmal scharf. Milch gibt es umsonst.'],
    [
      ['Red lentil dal', 'Dal aus roten Linsen'],
      ['Chilli with and without meat', 'Chili mit und ohne Fleisch'],
      ['Fried rice', 'Gebratener Reis'],
      ['Pepper stew', 'Paprikaeintopf'],
      ['Fish cakes', 'Fischfrikadellen'],
    ],
  ],
  [
    'pancakes',
    undefined,
    [
      'Friday is pancake day, as promised to Ostrava.',
      'Am Freitag gibt es Pfannkuchen, wie Ostrava versprochen.',
    ],
    [
      ['Cabbage rolls', 'Kohlrouladen'],
      ['Gnocchi with sage', 'Gnocchi mit Salbei'],
      ['Bean salad with feta', 'Bohnensalat mit Feta'],
      ['Roast chicken', 'Brathähnchen'],
      ['Pancakes with apples', 'Pfannkuchen mit Äpfeln'],
    ],
  ],
  [
    'barbecue',
    undefined,
    ['We are grilling outside, at every temperature.', 'Wir grillen draußen, bei jeder Temperatur.'],
    [
      ['Grilled vegetables', 'Gegrilltes Gemüse'],
      ['Bratwurst, two kinds', 'Bratwurst, zweierlei'],
      ['Corn and coleslaw', 'Mais und Krautsalat'],
      ['Halloumi burger', 'Halloumi-Burger'],
      ['Potato salad', 'Kartoffelsalat'],
    ],
  ],
  [
    'winter',
    undefined,
    [
      'The night shift asked for bigger bowls. They are here.',
      'Die Nachtschicht wollte größere Schüsseln. Sie sind da.',
    ],
    [
      ['Pea soup', 'Erbsensuppe'],
      ['Stuffed peppers', 'Gefüllte Paprika'],
      ['Spätzle with cheese', 'Käsespätzle'],
      ['Chicken soup', 'Hühnersuppe'],
      ['Apple strudel', 'Apfelstrudel'],
    ],
  ],
  [
    'colours',
    undefined,
    [
      'Every day has a colour. Guess which one Tuesday is.',
      'Jeder Tag hat eine Farbe. Ratet, welche der Dienstag hat.',
    ],
    [
      ['Tomato tart', 'Tomatentarte'],
      ['Carrot and orange curry', 'Möhren-Orangen-Curry'],
      ['Saffron rice with vegetables', 'Safranreis mit Gemüse'],
      ['Spinach lasagne', 'Spinatlasagne'],
      ['Blueberry dumplings', 'Heidelbeerknödel'],
    ],
  ],
  [
    'seasons',
    undefined,
    ['New: half portions at half the price.', 'Neu: halbe Portionen zum halben Preis.'],
    [
      ['Onion tart', 'Zwiebelkuchen'],
      ['Carrot soup with ginger', 'Möhrensuppe mit Ingwer'],
      ['Risotto', 'Risotto'],
      ['Pork with sauerkraut', 'Schweinebraten mit Sauerkraut'],
      ['Pasta with pesto', 'Nudeln mit Pesto'],
    ],
  ],
];

/**
 * Looked up by the position of a dish, so both lists need as many days as a week has dishes; a
 * sixth dish would be labelled "undefined".
 */
const days = { en: ['Mon', 'Tue', 'Wed', 'Thu', 'Fri'], de: ['Mo', 'Di', 'Mi', 'Do', 'Fr'] };

function menu(language: 'en' | 'de', [, , note, dishes]: Week): WrittenText {
  // The position in every pair of note or dish: English is 0, German is 1.
  const side = language === 'en' ? 0 : 1;
  // The first line of the first week reads `<strong>Mon</strong> Potato dumplings with mushrooms`
  // in English.
  const lines = dishes.map((dish, day) => `<strong>${days[language][day]}</strong> ${dish[side]}`);
  // The title names the dishes of Monday and Wednesday, as in "This week: Potato dumplings with
  // mushrooms, Noodle soup with egg and greens". All five dishes form one paragraph with line
  // breaks, and the note serves both as teaser and as second paragraph.
  return {
    title: `${language === 'en' ? 'This week' : 'Diese Woche'}: ${dishes[0]?.[side]}, ${dishes[2]?.[side]}`,
    teaser: note[side],
    text: [lines.join('<br>'), note[side]],
  };
}

/** The canteen's menu, every Monday morning. */
export function canteenPosts(now: Date): WrittenPost[] {
  // `getDay` counts from Sunday as 0, so the shift makes Monday 0, Wednesday 2 and Sunday 6. On a
  // Monday the 0 becomes 7, and the latest menu is last week's: whole days stand for about half
  // past eight in the morning, so 0 could lie in the future for anybody looking earlier.
  const sinceMonday = (now.getDay() + 6) % 7 || 7;
  // On a Wednesday `daysAgo` runs 2, 9, 16 and so on up to 65. Popularity repeats every three
  // weeks with 0.15, 0.23 and 0.31. Only the latest menu has comments, one and two hours after the
  // post, which have passed by then because the post is at least a day old.
  return weeks.map((week, age) => ({
    name: `menu-${week[0]}`,
    author: 'moretti',
    daysAgo: sinceMonday + age * 7,
    picture: week[1],
    popularity: 0.15 + (age % 3) * 0.08,
    en: menu('en', week),
    de: menu('de', week),
    comments:
      age === 0
        ? [
            [
              'petrov',
              'Is there a vegetarian soup on Wednesday?',
              1,
              [['moretti', 'Always. Ask for the one with the green lid.', 2]],
            ],
          ]
        : [],
  }));
}
