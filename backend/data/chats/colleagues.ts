import type { WrittenConversation } from './WrittenConversation';

/** What Ada and single colleagues have written to each other. */
export const colleagues: WrittenConversation[] = [
  {
    with: 'seidel',
    ago: 0.2,
    unread: 2,
    text: `
      seidel: Good morning Ada, do you have the plan for week 24 already?
      ada: Nearly. I am waiting for the compressors from Rotterdam.
      seidel: Then leave Friday afternoon free, please. We want to turn the conveyor round.

      ada: Week 24 is online. Friday afternoon is free from one o’clock.
      seidel: Perfect, thank you!
      seidel: One more thing: can line 3 start an hour later on Monday? The electricians need the hall until seven.
    `,
  },
  {
    with: 'erik',
    ago: 0.7,
    unread: 1,
    text: `
      erik: Hi Ada, we are writing about people who keep the plant running without anybody noticing. May I ask you a few questions?
      ada: Haha, thank you, I think. Sure!
      erik: Ten minutes are enough. Thursday after lunch?
      ada: Thursday is good. But no photo before my second coffee.

      erik: The text is ready, have a look before it goes online on Monday.
      erik: [picture workbench] And this is the picture that we would take.
    `,
  },
  {
    with: 'janssen',
    ago: 1.4,
    unread: 1,
    text: `
      ada: Hello Femke, the truck with the compressors isn’t on the list for today. Is it still coming?
      janssen: It stands at the border near Bad Bentheim. The driver needs his break.
      ada: How long?
      janssen: He goes on at 11:15, so he should be with you at about 15:30. Gate 1?
      ada: Gate 1. I’ll tell the warehouse.
      janssen: He is early for once: 14:50!
    `,
  },
  {
    with: 'wilk',
    ago: 5,
    text: `
      wilk: Ada, we ran out of labels at three in the morning. I took the ones from line 1.
      ada: Thanks for telling me. How many did you need?
      wilk: Two rolls.
      ada: I have ordered ten. They come with the afternoon delivery.
      wilk: Then I can sleep now. Good night!
      ada: Good night, Tomasz :)
    `,
  },
  {
    with: 'lehmann',
    ago: 6,
    text: `
      lehmann: We have blocked batch 4471. Three of fifty valves leak.
      ada: Oh no. All of them, or only the ones for Ostrava?
      lehmann: All, until we have measured the rest. Tomorrow at noon I know more.
      ada: Then I put the small pumps first. They take the other valves.

      lehmann: 4471 is free again, except box 7 and 8. It was a worn gauge, not the valves.
      ada: You saved my week!
    `,
  },
  {
    with: 'moretti',
    ago: 7,
    text: `
      ada: Paolo, we have eight guests from Ostrava on Wednesday. Can you feed them?
      moretti: Of course. Any allergies?
      ada: One eats no nuts, two no meat.
      moretti: [picture pumpkin-soup] Then there is pumpkin soup, and dumplings so that they feel at home.
      ada: They will never leave.
    `,
  },
  {
    with: 'petrov',
    ago: 22,
    text: `
      ada: Hi Nikolai, since this morning the planning board asks me for a certificate. Which one do I take?
      petrov: [html] <p>The new one. It goes like this:</p><ol><li>Choose <strong>Kesmo Staff 2</strong>.</li><li>Tick “Remember my choice”.</li><li>Close <em>all</em> windows of the browser once.</li></ol>
      ada: Step 3 was what I had missed. It works, thank you!
      petrov: It always is step 3.
    `,
  },
  {
    with: 'dvorak',
    ago: 23,
    text: `
      dvorak: Ahoj Ada! Can we swap the orders 8812 and 8815? We already have the frames for 8815.
      ada: Ahoj Marek! When would 8812 be ready then?
      dvorak: Wednesday evening instead of Tuesday.
      ada: That still catches the truck. Done.
      dvorak: Děkuji!
    `,
  },
  {
    with: 'maria',
    ago: 26,
    text: `
      maria: Dear Ada, would you say a few words at the staff meeting? How the new plan came about, five minutes.
      ada: In front of everybody?
      maria: In front of everybody who isn’t on shift. You did very well in the small round.
      ada: All right, but then I need a slide with the heat pump on it, so that nobody looks at me.
      maria: [picture heat-pump] It is yours.
    `,
  },
  {
    with: 'yilmaz',
    ago: 28,
    text: `
      yilmaz: Your fire extinguisher training runs out in June. I have put you down for the 12th, 9:00, behind hall 5.
      ada: Do I get to put out a real fire again?
      yilmaz: A small one. Leave the good jacket at home.
      ada: I’m in.
    `,
  },
  {
    with: 'diallo',
    ago: 30,
    text: `
      diallo: Which browser do you use for the planning board? I can’t make the error happen here.
      ada: The one on the tablet in hall 3. Drag an order to the next day, then turn the tablet.
      diallo: Turn it?!
      ada: I was showing it to Jana.
      diallo: Got it. It forgets the order when the screen turns. Lovely find, it will be mended with the next update.
    `,
  },
  {
    with: 'horvath',
    ago: 31,
    text: `
      horvath: A customer in Göttingen waits for a fan, type F-220. Do we have one that isn’t planned for anything?
      ada: Two, on the shelf behind line 1. Shall I put one aside?
      horvath: Please! Somebody picks it up at four.
      ada: It has your name on it.
    `,
  },
  {
    with: 'krause',
    ago: 48,
    text: `
      krause: Hello Ada, your parental leave form is here. One signature is missing on page 2.
      ada: I’ll come by after the planning round.
      krause: No hurry, it has time until the end of the month. And congratulations again!
      ada: Thank you, Stefan!
    `,
  },
  {
    with: 'novak',
    ago: 50,
    text: `
      novak: Ada, thank you for the visit last week. My people still talk about your board with the magnets.
      ada: I can send you a photo of how we number the orders.
      novak: That would be great.
      ada: [picture plant-dawn] Wrong photo, but a nice one: our hall on the morning you left.
      ada: The board comes tomorrow, it hangs in the locked room.
    `,
  },
  {
    with: 'santos',
    ago: 52,
    text: `
      santos: My customer asks if 40 heat pumps by the 20th are possible. Please say yes.
      ada: 30 are possible. 40 if we stop the small series for two days.
      santos: And 30 now, 10 a week later?
      ada: That works without stopping anything.
      santos: He takes it! I owe you a pastel de nata.
      ada: I’ll remind you.
    `,
  },
  {
    with: 'brandt',
    ago: 55,
    text: `
      brandt: Ada, die Betriebsversammlung ist jetzt am 18. um 13 Uhr. Kannst du die Linien so planen, dass möglichst viele kommen können?
      ada: Linie 1 und 2 stehen dann sowieso. Für Linie 3 lasse ich die Frühschicht eine Stunde eher aufhören.
      brandt: Das ist mal ein Wort. Danke dir!
    `,
  },
  {
    with: 'vogt',
    ago: 70,
    text: `
      vogt: Dear Ada, Jana showed me your plan for the summer holidays. For the first time nobody had to move theirs. Thank you very much.
      ada: Thank you! Tomasz and Marek did half of it.
      vogt: Then I’ll write to them, too.
    `,
  },
  {
    with: 'maas',
    ago: 96,
    text: `
      ada: Günther, when can you look at the press in hall 2?
      maas: Tomorrow 6:30.

      maas: Press runs. It was the sensor.
      ada: Great, thank you!
      maas: I am switching this chat off. Whoever needs me rings 4417 or comes by.
    `,
  },
  {
    with: 'colleague-6',
    ago: 73,
    text: `
      colleague-6: The screws get more expensive in July. Should we take three months’ worth now?
      ada: How much space do they need?
      colleague-6: Two pallets.
      ada: We have that. Please order.
    `,
  },
  {
    with: 'colleague-3',
    ago: 76,
    text: `
      colleague-3: Where do you want the pallets for line 2? The usual place is full.
      ada: Behind the yellow line next to gate 4, please.
      colleague-3: [picture truck-night] Done. They came at ten in the evening, as always.
    `,
  },
  {
    with: 'colleague-4',
    ago: 98,
    text: `
      colleague-4: A7 is closed at Melsungen. I take the country road, 40 minutes later.
      ada: Thanks, drive carefully!
      colleague-4: Always.
    `,
  },
  {
    with: 'colleague-5',
    ago: 100,
    text: `
      colleague-5: The climate chamber is free from Tuesday. Do you still need it for the X7?
      ada: Yes! Two devices, 48 hours, please.
      colleague-5: If the outside temperature < -20 °C, the display goes dark. Known, only a cosmetic thing.
      ada: Penguins will complain.
    `,
  },
  {
    with: 'colleague-7',
    ago: 121,
    text: `
      colleague-7: Your travel expenses for Ostrava are missing the hotel receipt.
      ada: Here it should be, under the coffee stain. Is a photo enough?
      colleague-7: A photo is enough if one can read the date.
      ada: [document travel-rules.pdf] Then I also found the rules again, see page 1 :)
      colleague-7: Fair enough. The money comes with your next salary.
    `,
  },
  {
    with: 'colleague-9',
    ago: 124,
    text: `
      colleague-9: Does this colour look like safety yellow or like mustard?
      ada: Mustard.
      colleague-9: I was afraid of that.
    `,
  },
  {
    with: 'colleague-12',
    ago: 146,
    text: `
      colleague-12: The robot has a new arm. It needs a day to learn the old moves.
      ada: [picture robot-arm] It already waves at visitors.
      colleague-12: That is the old move.
    `,
  },
  {
    with: 'colleague-16',
    ago: 150,
    text: `
      ada: The supplier writes “delivery in 6–8 weeks”. Is that 6 or 8?
      colleague-16: It is 9.
      ada: I love how honest you are.
    `,
  },
  {
    with: 'colleague-8',
    ago: 170,
    text: `
      colleague-8: A customer sends greetings to “the person who made the impossible date possible”. That’s you, isn’t it?
      ada: That’s line 3. But I’ll hang it up there!
    `,
  },
  {
    with: 'colleague-13',
    ago: 174,
    text: `
      colleague-13: I found your blue notebook on the forklift.
      ada: I have been looking for it for two days!!
      colleague-13: It is with the porter at gate 2.
    `,
  },
  {
    with: 'colleague-22',
    ago: 195,
    text: `
      colleague-22: Can you take my place in the first-aid course? I’m ill.
      ada: Sure. Get well soon!
      colleague-22: Thanks, you’re the best.
    `,
  },
  {
    with: 'colleague-25',
    ago: 220,
    text: `
      colleague-25: The test rig reports 0.3 bar too much. Do we stop the series?
      ada: What does Katrin say?
      colleague-25: She says: the rig is wrong, not the pump.
      ada: Then we stop the rig.
    `,
  },
  {
    with: 'colleague-31',
    ago: 250,
    text: `
      colleague-31: Is it true that we get the old presses from Kassel?
      ada: One of them, in autumn. Günther comes along to set it up.
      colleague-31: Then we need a strong table and strong coffee.
    `,
  },
  {
    // This account has been deleted since.
    with: 'former-colleague',
    ago: 400,
    text: `
      former-colleague: Today is my last day. Thank you for eleven good years!
      ada: We will miss you. Who explains the old drawings to us now?
      former-colleague: I wrote everything down. It is in the grey folder.
      ada: [picture sunflowers] These are from all of us. See you at the summer party!
    `,
  },
  {
    with: 'colleague-40',
    ago: 600,
    archived: true,
    text: `
      colleague-40: Do you still need the projector?
      ada: No, it’s back in the cupboard.
    `,
  },
  {
    with: 'colleague-57',
    ago: 900,
    archived: true,
    text: `
      ada: Is the meeting room free at three?
      colleague-57: Until four.
      ada: Thanks!
    `,
  },
];
