import type { WrittenConversation } from './WrittenConversation';

/** What is written in groups. */
export const teams: WrittenConversation[] = [
  {
    title: 'Lunch at twelve',
    with: 'diallo santos colleague-9 erik moretti',
    admins: 'diallo',
    ago: 0.5,
    unread: 3,
    text: `
      diallo: Canteen or outside today?
      santos: Outside, the sun is out!
      ada: I have a call until quarter past. Keep me a chair?
      erik: [picture canteen-bowl] Too late, I’m already sitting here.

      moretti: Today there is lasagne. I mention this without any intention.
      diallo: Canteen it is.
      santos: Canteen!!
      colleague-9: Is there still some at half past twelve? Asking for the whole design team.
    `,
  },
  {
    title: 'X7 heat pump',
    with: 'seidel lehmann colleague-5 colleague-15 colleague-6 novak maria',
    admins: 'ada seidel',
    ago: 3,
    text: `
      seidel: Welcome, everybody. The first hundred X7 leave the hall in September. Here we keep each other posted, short and without attachments in seven versions.
      lehmann: From me: the valve test is done. 98 of 100.
      colleague-5: Climate chamber from Tuesday on. Two devices.
      ada: Then devices 14 and 15 go to you on Monday.

      novak: Ostrava has the frames. Colour is right, packaging isn’t.
      colleague-6: The supplier sends new boxes on Thursday. Free of charge, I was very friendly.
      maria: When may we write about it outside the company?
      seidel: After the certificate, so not before August.

      colleague-15: [picture heat-pump] The first one is running. Listen: you hear nothing!
      lehmann: I hear the beautiful sound of a passed test.
      ada: The plan for September is online. There is one spare day. Please don’t use it.
    `,
  },
  {
    title: 'R&D and planning',
    with: 'colleague-5 colleague-9 diallo',
    admins: 'ada',
    ago: 8,
    text: `
      ada: Does anybody need line 1 for a prototype this month?
      colleague-9: We do! Half a day, for the new cover.
      ada: Thursday from 6 to 12?
      colleague-9: At six I don’t exist yet. Friday?
      ada: Friday, 10 to 16. You owe line 1 a cake.
    `,
  },
  {
    title: 'Summer party',
    with: 'maria erik moretti krause brandt colleague-0 colleague-1 colleague-2 colleague-10 colleague-18',
    groups: 'works-council',
    admins: 'maria erik',
    ago: 20,
    text: `
      maria: The party is on Friday, 5 July, behind hall 5. We need: music, shade, something for the children, and a plan for rain.
      moretti: I take the grill. Nobody else takes the grill.
      colleague-10: My band would play. We know eleven songs.
      brandt: Are they short?
      colleague-10: The shortest has nine minutes.

      erik: I have asked for a bouncy castle. There are two: a castle and a shark.
      ada: Shark!
      krause: Shark.
      colleague-18: As a father of three: shark.
      maria: [picture lanterns] Then the shark. And these for the evening, we still have them from last year.
      moretti: How many of us come? I have to order the sausages.
      maria: 340 so far, 62 without meat.
    `,
  },
  {
    title: 'First aiders Kassel',
    with: 'yilmaz colleague-1 colleague-13 colleague-22 brandt',
    admins: 'yilmaz',
    ago: 27,
    text: `
      yilmaz: New plasters are in all boxes. Please check yours: number, date, scissors.
      colleague-13: Hall 1: complete.
      ada: Planning office: complete. The scissors were in the kitchen.
      yilmaz: The scissors are always in the kitchen.
      yilmaz: Refresher course on the 12th, 13:00. Who can’t?
      colleague-22: Late shift, sorry.
      yilmaz: Then you come with the next group.
    `,
  },
  {
    title: 'Ride share Kassel east',
    with: 'colleague-0 colleague-13 colleague-21 lehmann',
    admins: 'colleague-0',
    ago: 33,
    muted: true,
    text: `
      colleague-0: I drive tomorrow, 5:20 at the tram stop. Three seats.
      lehmann: One for me, please.
      colleague-21: Me too.
      ada: I take the bike, the weather is lovely.
      colleague-0: At 5:20?
      ada: At 8 :)
      colleague-0: Planning people …
    `,
  },
  {
    title: 'Bees on the roof',
    with: 'moretti colleague-9 vogt colleague-17',
    admins: 'moretti',
    ago: 75,
    text: `
      moretti: [picture beehives] They are awake!
      vogt: How wonderful. How much honey will it be this year?
      moretti: 40 kilos if the lime trees are good to us.
      colleague-17: Are we allowed to put them on the visitor tour?
      moretti: The bees have no objections. The visitors perhaps.
    `,
  },
  {
    title: 'Running group',
    with: 'diallo colleague-2 colleague-14 colleague-29 petrov',
    admins: 'colleague-2',
    ago: 101,
    text: `
      colleague-2: Thursday 17:30, gate 2, eight kilometres along the river. All speeds.
      petrov: Also the speed called “walking”?
      colleague-2: Especially that one.

      ada: [picture river-run] Proof that Nikolai ran.
      petrov: The picture has been edited.
    `,
  },
  {
    // Nobody has given this group a name.
    with: 'janssen santos',
    admins: 'janssen',
    ago: 103,
    text: `
      janssen: So that we don’t write everything twice: the Lisbon order goes by ship.
      santos: How long?
      janssen: Nine days, and a third of the CO₂.
      ada: Then it has to leave the hall on the 3rd. Fine with me.
      santos: The customer will love it. May I tell him?
      janssen: Tell him.
    `,
  },
  {
    title: 'Planning and night shift',
    with: 'wilk erik',
    groups: 'night-shift',
    admins: 'ada wilk',
    ago: 125,
    text: `
      ada: Whoever works at night sees my plan eight hours before I can explain it. So ask here, I answer in the morning.
      wilk: What does the red frame mean?
      ada: That somebody in an office is nervous about this order.
      wilk: We will treat it gently.
      erik: [film plant-tour.webm] For the archive: the plant on our tour last week.
    `,
  },
  {
    title: 'Visit from Ostrava',
    with: 'novak dvorak seidel maria',
    admins: 'ada',
    ago: 172,
    text: `
      ada: Here is where everything is:
      ada: [document site-map-kassel.pdf]
      dvorak: Gate 1 or gate 2?
      seidel: Gate 1, I’ll pick you up. Bring safety shoes, helmets are here.
      novak: We bring koláče instead of shoes.
      seidel: Both, please!
    `,
  },
  {
    title: 'Christmas market',
    with: 'diallo santos colleague-9 colleague-8',
    admins: 'santos',
    ago: 3900,
    archived: true,
    text: `
      santos: Thursday at six under the big tree?
      diallo: Under the big tree.
      colleague-8: [picture winter-house] It snows!
      ada: I’m the one with the red hat.
    `,
  },
  {
    chat: 'shift-swap',
    title: 'Early for late, line 1',
    with: 'colleague-0 colleague-1 colleague-10 colleague-11',
    admins: 'colleague-0',
    ago: 9,
    unread: 1,
    text: `
      colleague-10: Who takes my late shift on Thursday? I give an early one on Friday.
      colleague-1: Thursday is good for me.
      ada: Entered. Thank you both for telling me before and not afterwards.
      colleague-11: I’m still looking for somebody for the 21st. My daughter starts school!
    `,
  },
  {
    chat: 'shift-swap',
    with: 'colleague-21',
    ago: 56,
    text: `
      colleague-21: Can I have the 14th off? I would work on the 15th.
      ada: Yes. The board already knows.
    `,
  },
];
