/** What colleagues wrote in German, as a translation service would put it in English. */
export const english: { [german: string]: string | undefined } = {
  'Die Damen sind gut angekommen und haben sofort Überstunden gemacht.':
    'The ladies arrived well and worked overtime at once.',
  'Bestes Team der Welt. Der Kaffee geht auf mich.': 'Best team in the world. Coffee is on me.',
  'Und wie hast du gekocht?': 'And how did you cook?',
  'Könnten wir das auch für den Dienstag nach Ostern einführen? 😉':
    'Could we also introduce this for the Tuesday after Easter? 😉',
  'Mein Rücken sagt Danke.': 'My back says thank you.',
  'Ihr übertreibt. Aber der Kuchen stimmt.': 'You exaggerate. But the cake is true.',
  'Danke für alles, Günther!': 'Thank you for everything, Günther!',
  'Das Rezept hat gefehlt! Danke, Küche.': 'The recipe was missing! Thank you, kitchen.',
  'Gilt das auch für Lastenräder?': 'Does this also apply to cargo bikes?',
  'Ja, bis 7.000 Euro Listenpreis.': 'Yes, up to a list price of 7,000 euros.',
  'Ich sage: 14. Juni.': 'I say: 14 June.',
  'Zählt Sonntag? Dann schon diesen.': 'Does Sunday count? Then this one already.',
  'Zwölf davon beginnen zum nächsten Ersten, der Rest bis Herbst.':
    'Twelve of them start on the first of next month, the rest by autumn.',
  'Respekt! Und das bei dem Wind.': 'Respect! And in that wind.',
  'Und ich stand im Stau.': 'And I was stuck in traffic.',
  'Glückwunsch an die ganze Halle 2! Das war ein langer Winter auf der Testterrasse.':
    'Congratulations to all of hall 2! That was a long winter on the test terrace.',
  'Meine Nachbarin hat die H5 und freut sich jetzt schon.':
    'My neighbour has the H5 and is looking forward to it already.',
  'Endlich mal ein Fehler, den wir behalten dürfen.': 'Finally a mistake that we are allowed to keep.',
};
