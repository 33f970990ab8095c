import { attachment } from '../pages/markup';
import type { WrittenPost } from './WrittenPost';

/** News that concern everybody at Kesmo. */
export const companyPosts: WrittenPost[] = [
  {
    name: 'quiet-fan',
    author: 'keller',
    daysAgo: 0.12,
    picture: 'heat-pump',
    highlighted: true,
    popularity: 0.62,
    en: {
      kicker: 'New in the range',
      title: 'You have to look twice to see that it is running',
      teaser:
        'The new H7 is the quietest heat pump we have ever built. The idea for its fan came from the night shift in Kassel.',
      text: [
        'Thirty-one decibels at three metres: that is less than a library. From today the H7 leaves hall 2 in series, and the first forty units are already on their way to installers in Hesse and Moravia.',
        'The decisive idea did not come from the lab. Tomasz Wilk noticed on the night shift that one of the test fans sounded different from the others. Its blades had been trimmed by mistake. Three months of measuring later, the mistake is a patent application.',
        '<strong>What happens next:</strong> the H7 replaces the H5 step by step until the end of the year. Spare parts for the H5 stay available for at least fifteen years.',
        'If you want to hear it, or rather not hear it: one unit is running beside the entrance to the canteen.',
      ],
      caption: 'The H7 on the test terrace behind hall 2',
    },
    de: {
      kicker: 'Neu im Programm',
      title: 'Man muss zweimal hinsehen, ob sie läuft',
      teaser:
        'Die neue H7 ist die leiseste Wärmepumpe, die wir je gebaut haben. Die Idee für den Lüfter kam aus der Nachtschicht in Kassel.',
      text: [
        'Einunddreißig Dezibel in drei Metern Abstand: Das ist leiser als eine Bibliothek. Seit heute läuft die H7 in Halle 2 in Serie, und die ersten vierzig Geräte sind schon unterwegs zu Betrieben in Hessen und Mähren.',
        'Die entscheidende Idee kam nicht aus dem Labor. Tomasz Wilk fiel in der Nachtschicht auf, dass einer der Testlüfter anders klang als die übrigen. Seine Flügel waren versehentlich gekürzt worden. Drei Monate und viele Messungen später ist aus dem Versehen eine Patentanmeldung geworden.',
        '<strong>Wie es weitergeht:</strong> Die H7 löst die H5 bis Jahresende Schritt für Schritt ab. Ersatzteile für die H5 gibt es noch mindestens fünfzehn Jahre.',
        'Wer sie hören möchte, oder eben nicht: Ein Gerät läuft neben dem Eingang zur Kantine.',
      ],
      caption: 'Die H7 auf der Testterrasse hinter Halle 2',
    },
    comments: [
      ['wilk', 'And I only wanted to complain about the noise. 😄', 0.3],
      ['okafor', 'Stood next to it this morning and asked when it would be switched on. It was on.', 0.5],
      ['brandt', 'Glückwunsch an die ganze Halle 2! Das war ein langer Winter auf der Testterrasse.', 0.6],
      [
        'horvath',
        'Will the H7 fit on the old H5 base plate? Two installers have asked me already.',
        0.8,
        [
          [
            'seidel',
            'Yes, same bolt pattern. The hose connection moves 4 cm to the left, an adapter is in the box.',
            0.9,
          ],
          ['horvath', 'Perfect, thank you!', 1],
        ],
      ],
      ['janssen', 'Rotterdam has 26 on order. Please keep them coming.', 1.1],
      ['yilmaz', 'Meine Nachbarin hat die H5 und freut sich jetzt schon.', 1.3],
      [
        'dvorak',
        'Ostrava says hello and wants one for the smoking corner. Nobody can hear the break bell there.',
        1.5,
      ],
      ['lehmann', 'Endlich mal ein Fehler, den wir behalten dürfen.', 1.7],
      ['petrov', 'Measured it again from my balcony distance: 29 dB. The lab was being modest.', 1.9],
      [
        'sandberg',
        'We are filming a short clip with the night shift on Thursday. Who would like to be in it?',
        2.1,
      ],
      ['wilk', 'Only if I can keep my coffee.', 2.2],
      ['santos', 'Great story. This is going straight into my next customer talk.', 2.4],
    ],
  },
  {
    name: 'half-year',
    author: 'vogt',
    daysAgo: 6,
    picture: 'plant-dawn',
    popularity: 0.3,
    en: {
      title: 'Half-year figures: more pumps, less energy per pump',
      teaser: 'We built 18,400 units in six months and used nine per cent less electricity for each of them.',
      text: [
        'Demand grew faster than we had planned, above all in the Netherlands and in the Czech Republic. Both plants kept up, and that is thanks to you: 312 colleagues took on extra shifts in spring.',
        'The energy figure makes me just as happy. The new drying line in Kassel and the heat recovery in Ostrava save as much power as 430 households use.',
        'The second half will be calmer. We are hiring 46 people so that extra shifts become the exception again.',
      ],
      caption: 'Kassel plant shortly after six in the morning',
    },
    de: {
      title: 'Halbjahreszahlen: mehr Pumpen, weniger Energie pro Pumpe',
      teaser:
        'In sechs Monaten haben wir 18.400 Geräte gebaut und für jedes neun Prozent weniger Strom gebraucht.',
      text: [
        'Die Nachfrage ist schneller gewachsen als geplant, vor allem in den Niederlanden und in Tschechien. Beide Werke haben mitgehalten, und das ist euer Verdienst: 312 Kolleginnen und Kollegen haben im Frühjahr zusätzliche Schichten übernommen.',
        'Genauso freut mich die Energiezahl. Die neue Trocknungsanlage in Kassel und die Wärmerückgewinnung in Ostrava sparen so viel Strom, wie 430 Haushalte verbrauchen.',
        'Das zweite Halbjahr wird ruhiger. Wir stellen 46 Menschen ein, damit Zusatzschichten wieder die Ausnahme werden.',
      ],
      caption: 'Das Werk Kassel kurz nach sechs Uhr morgens',
    },
    comments: [
      ['novak', 'Good to read about the hiring. When do the new people start in Ostrava?', 3],
      ['krause', 'Zwölf davon beginnen zum nächsten Ersten, der Rest bis Herbst.', 5],
    ],
  },
  {
    name: 'job-bikes',
    author: 'krause',
    daysAgo: 11,
    picture: 'bikes',
    popularity: 0.48,
    en: {
      title: 'Your next bicycle can come from work',
      teaser:
        'From next month you can lease a bicycle through your salary, electric or not, up to two per person.',
      text: [
        'You choose the bicycle at a shop near you, Kesmo signs the lease and pays the insurance. After three years you can buy it for a small remainder.',
        'New: forty covered stands with sockets behind the main gate, and a repair column with tools and a pump.',
        'Questions? Human resources is in the canteen every Tuesday from 11:30 to 13:00.',
      ],
      caption: 'The new stands behind the main gate',
    },
    de: {
      title: 'Dein nächstes Fahrrad kann von der Arbeit kommen',
      teaser:
        'Ab nächstem Monat könnt ihr Fahrräder über das Gehalt leasen, mit oder ohne Motor, bis zu zwei pro Person.',
      text: [
        'Ihr sucht euch das Rad bei einem Händler in der Nähe aus, Kesmo schließt den Vertrag und übernimmt die Versicherung. Nach drei Jahren könnt ihr es für einen kleinen Restbetrag kaufen.',
        'Neu sind auch vierzig überdachte Stellplätze mit Steckdosen hinter dem Haupttor und eine Reparatursäule mit Werkzeug und Pumpe.',
        'Fragen? Die Personalabteilung sitzt jeden Dienstag von 11:30 bis 13:00 Uhr in der Kantine.',
      ],
      caption: 'Die neuen Stellplätze hinter dem Haupttor',
    },
    comments: [
      ['yilmaz', 'Gilt das auch für Lastenräder?', 2, [['krause', 'Ja, bis 7.000 Euro Listenpreis.', 4]]],
      ['okafor', 'Two people from my team have already stopped looking for parking spaces.', 9],
    ],
  },
  {
    name: 'summer-party',
    author: 'sandberg',
    daysAgo: 17,
    picture: 'lanterns',
    popularity: 0.71,
    en: {
      title: 'Six hundred people, one dance floor, no rain',
      teaser:
        'Thank you for a wonderful evening. The pictures are in, and so is the recipe for the potato salad.',
      text: [
        'Who would have thought that the purchasing department can sing? The band from Ostrava played until the neighbours asked for one more song.',
        'The raffle raised 4,180 euros for the children’s hospice. Finance has rounded it up to 5,000.',
        'Three jackets, one umbrella and a single red shoe are waiting at the reception desk.',
      ],
      caption: 'The meadow behind the offices, shortly after sunset',
    },
    de: {
      title: 'Sechshundert Menschen, eine Tanzfläche, kein Regen',
      teaser:
        'Danke für einen wunderbaren Abend. Die Bilder sind da, und das Rezept für den Kartoffelsalat auch.',
      text: [
        'Wer hätte gedacht, dass der Einkauf singen kann? Die Band aus Ostrava hat gespielt, bis die Nachbarn um eine Zugabe baten.',
        'Bei der Tombola sind 4.180 Euro für das Kinderhospiz zusammengekommen. Die Buchhaltung hat auf 5.000 aufgerundet.',
        'Drei Jacken, ein Regenschirm und ein einzelner roter Schuh warten am Empfang.',
      ],
      caption: 'Die Wiese hinter den Büros kurz nach Sonnenuntergang',
    },
    comments: [
      ['santos', 'The red shoe is mine. I walked home happy anyway.', 4],
      ['lehmann', 'Das Rezept hat gefehlt! Danke, Küche.', 6],
      ['dvorak', 'The band says thank you and asks whether you need us at Christmas.', 8],
    ],
  },
  {
    name: 'planning-pilot',
    author: 'krause',
    daysAgo: 24,
    picture: 'desk',
    popularity: 0.41,
    en: {
      title: 'What ninety days without Friday meetings have shown',
      teaser:
        'Fewer meetings, calmer weeks: the planning team keeps its free Fridays, and others may follow.',
      text: [
        'For three months the planning team held no meetings on Fridays. Open tasks on Monday mornings fell by a third, and nobody missed the status round.',
        'Teams that want to try it themselves will find a short guide with the pages on working time.',
      ],
    },
    de: {
      title: 'Was neunzig Tage ohne Freitagstermine gezeigt haben',
      teaser:
        'Weniger Termine, ruhigere Wochen: Das Planungsteam behält seine freien Freitage, andere dürfen folgen.',
      text: [
        'Drei Monate lang hat das Planungsteam freitags auf Besprechungen verzichtet. Die offenen Aufgaben am Montagmorgen sind um ein Drittel gesunken, und niemand hat die Statusrunde vermisst.',
        'Teams, die es selbst ausprobieren möchten, finden eine kurze Anleitung auf den Seiten zur Arbeitszeit.',
      ],
    },
    comments: [['brandt', 'Könnten wir das auch für den Dienstag nach Ostern einführen? 😉', 5]],
  },
  {
    name: 'kindergarten',
    author: 'keller',
    daysAgo: 38,
    picture: 'winter-house',
    popularity: 0.55,
    en: {
      title: 'Warm feet for sixty-two children',
      teaser:
        'Our apprentices planned and installed a heating system for the kindergarten next to the Kassel plant.',
      text: [
        'The old oil heating had failed twice last winter. Eight apprentices from three trades took the project on: calculation, pipework, controls and the handover with cake.',
        'The children have named the heat pump Bruno and say good morning to it.',
      ],
      caption: 'Bruno’s new home',
    },
    de: {
      title: 'Warme Füße für zweiundsechzig Kinder',
      teaser:
        'Unsere Auszubildenden haben die Heizung für den Kindergarten neben dem Werk Kassel geplant und eingebaut.',
      text: [
        'Die alte Ölheizung war im letzten Winter zweimal ausgefallen. Acht Auszubildende aus drei Berufen haben das Projekt übernommen: Berechnung, Rohre, Regelung und die Übergabe mit Kuchen.',
        'Die Kinder haben die Wärmepumpe Bruno getauft und sagen ihr jeden Tag Guten Morgen.',
      ],
      caption: 'Brunos neues Zuhause',
    },
    comments: [['petrov', 'Bruno is the best product name we have had in years.', 3]],
  },
  {
    name: 'travel-rules',
    author: 'vogt',
    daysAgo: 47,
    popularity: 0.12,
    en: {
      title: 'Travelling for work: three rules instead of thirty',
      teaser: 'Book early, take the train up to six hours, keep receipts above 25 euros. That’s it.',
      text: [
        'The old travel policy had 31 pages. The new one fits on one. It applies to all sites from the first of next month.',
        'Expenses that you hand in by the 20th are paid with the same month’s salary.',
        attachment('travel-rules.pdf', 'All rules on one page'),
      ],
    },
    de: {
      title: 'Dienstreisen: drei Regeln statt dreißig',
      teaser: 'Früh buchen, bis sechs Stunden mit der Bahn, Belege ab 25 Euro aufheben. Mehr ist es nicht.',
      text: [
        'Die alte Reiserichtlinie hatte 31 Seiten. Die neue passt auf eine. Sie gilt ab dem nächsten Ersten an allen Standorten.',
        'Was ihr bis zum 20. einreicht, kommt noch mit dem Gehalt desselben Monats.',
        attachment('travel-rules.pdf', 'Alle Regeln auf einer Seite'),
      ],
    },
  },
  {
    name: 'bees',
    author: 'sandberg',
    daysAgo: 63,
    picture: 'beehives',
    popularity: 0.5,
    en: {
      title: 'Our 120,000 new colleagues don’t read e-mails',
      teaser:
        'Three bee colonies have moved in on the meadow behind hall 4. The first honey is expected in August.',
      text: [
        'Katrin Lehmann from quality control has kept bees for eleven years and looks after the hives with four volunteers.',
        'Please leave ten metres between you and the entrances. The bees have right of way.',
      ],
      caption: 'Addresses one to three, meadow behind hall 4',
    },
    de: {
      title: 'Unsere 120.000 neuen Kolleginnen lesen keine E-Mails',
      teaser:
        'Auf der Wiese hinter Halle 4 sind drei Bienenvölker eingezogen. Der erste Honig kommt im August.',
      text: [
        'Katrin Lehmann aus der Qualitätssicherung imkert seit elf Jahren und kümmert sich mit vier Freiwilligen um die Stöcke.',
        'Bitte haltet zehn Meter Abstand zu den Einfluglöchern. Die Bienen haben Vorfahrt.',
      ],
      caption: 'Hausnummern eins bis drei, Wiese hinter Halle 4',
    },
    comments: [
      ['lehmann', 'Die Damen sind gut angekommen und haben sofort Überstunden gemacht.', 4],
      ['janssen', 'I would like to pre-order two jars for Rotterdam.', 7],
    ],
  },
  {
    name: 'works-council',
    author: 'brandt',
    daysAgo: 74,
    popularity: 0.27,
    de: {
      title: 'Betriebsversammlung: eure Fragen, unsere Antworten',
      teaser: 'Schichtmodell, Parkplätze, Altersvorsorge: Das hat euch am meisten beschäftigt.',
      text: [
        'Über 140 Fragen lagen in der Box. Die häufigste galt dem neuen Schichtmodell: Es startet nur dort, wo die Teams zustimmen, und wird nach sechs Monaten überprüft.',
        'Das Protokoll hängt an den Infotafeln aus und liegt im Büro des Betriebsrats.',
      ],
    },
  },
];
