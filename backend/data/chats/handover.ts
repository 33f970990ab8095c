/*
 * Writes the long chat of a production line as a script in the same form as the hand-written
 * conversations. Numbered shifts take turns among three leads, and each number also serves as the
 * key for the figures and the ending of its report. Every fourth report carries a remark instead
 * of an ending, perhaps with an answer as a message of its own. The newest lines are then joined,
 * with a blank line before each report, which writeMessages reads as the pause between shifts.
 */
import { chance } from '../ids';
import type { WrittenConversation } from './WrittenConversation';

/** Who reports at the end of which shift. */
const shifts = [
  { name: 'Night', lead: 'wilk' },
  { name: 'Early', lead: 'colleague-1' },
  { name: 'Late', lead: 'colleague-11' },
];

/** What was worth a word on some days, and what somebody answered. */
const remarks: [remark: string, author?: string, answer?: string][] = [
  ['Belt 2 squeaks.', 'colleague-12', 'I’ll oil it before you start.'],
  ['Screws M6 are low, box 14.', 'ada', 'New ones come at noon.'],
  [
    'Two people ill. Packing is one pallet behind.',
    'ada',
    'I have moved order 8530 to tomorrow, so you can catch up.',
  ],
  [
    'Scanner 3 has a mind of its own.',
    'petrov',
    'Switch it off and count to ten. If it still has one, bring it to me.',
  ],
  ['A whole week without a stop!', 'seidel', 'Great. Thank you, everybody!'],
  [
    'The floor at station 5 was wet. We have closed the valve.',
    'yilmaz',
    'Thanks, I’m looking at it right now.',
  ],
  ['The new gloves are good. The old ones can go.'],
  ['Fuse of station 2 changed.', 'colleague-12', 'That was the third one. I’ll measure what is wrong there.'],
  ['Quality took five devices, all fine.', 'lehmann', 'Confirmed. The best batch this month.'],
  ['Changeover to the small series took 22 minutes.', 'ada', 'Record!'],
  ['Order 8541 lacks two covers.', 'colleague-3', 'They were behind the door. They are with you now.'],
  ['The air pressure fell for ten minutes.', 'colleague-12', 'Compressor filter. I change it on Saturday.'],
  ['Somebody left a cake. It is no longer there.'],
  ['There were boxes in front of the fire door.', 'yilmaz', 'Thank you for moving them. Whose were they?'],
  ['They were ours. Sorry!', 'yilmaz', 'Forgiven. Never again.'],
  ['Torque wrench 7 is off for calibration, use number 9.'],
  ['We could take more, there was half an hour left.', 'ada', 'Careful, I remember such sentences :)'],
  ['The lamp at station 4 flickers.', 'colleague-2', 'Changed.'],
  ['Visitors came by at ten, the children loved the robot.'],
  ['The printer had a paper jam. Twice.', 'petrov', 'It gets a holiday and then a new roller.'],
  ['Order 8650 goes first tomorrow, its truck leaves at nine.', 'janssen', 'The truck says thank you.'],
  ['It was 29 degrees in the hall.', 'seidel', 'There is water and ice at every station from today on.'],
  ['Heavy boxes first makes the mixed pallets quicker.', 'ada', 'I put that on the order sheets.'],
  ['The left gate closes only with a kick.', 'colleague-2', 'Now it also closes with the button.'],
  [
    'Somebody’s keys are on the desk. Green ribbon.',
    'colleague-3',
    'Mine! I have been walking home for two days.',
  ],
  ['First shift of our new trainee. 40 devices, not one reject.', 'seidel', 'Welcome to line 3!'],
  [
    'We ran without station 6 for an hour.',
    'colleague-12',
    'A loose plug. Please tell me next time, I’m only two doors away.',
  ],
  ['Labels of order 8702 say “Osterava”.', 'ada', 'Marek will laugh. New ones are in the printer.'],
  ['The radio plays only one song.'],
  [
    'Half the night by torch light: the lamps had a bad day.',
    'colleague-2',
    'A mouse. The cable is new, the mouse is outside.',
  ],
  ['Three boxes of valves are marked red.', 'lehmann', 'Leave them there, please. They leak.'],
  ['Valves are green again.', 'lehmann', 'Yes, go ahead. Box 7 and 8 stay here.'],
  [
    'Clocks changed tonight, so we worked an hour for free.',
    'seidel',
    'You did not. It is in your time accounts.',
  ],
  [
    'Stapler at packing is broken, we use the one of line 1.',
    'colleague-11',
    'Line 1 wants it back. Line 1 is angry.',
  ],
  ['Trial with the new foil: it tears.', 'ada', 'Then we keep the old one. Thanks for trying!'],
  [
    'Fire drill: everybody out in two minutes and ten seconds.',
    'yilmaz',
    'Ten seconds better than the office.',
  ],
  [
    'The last device of the old series has left the hall.',
    'seidel',
    'Eleven years. It deserves a place in the entrance.',
  ],
  ['Station 1 has a new chair. There is a queue for it.'],
  ['Order 8790 is ready a day early.', 'janssen', 'I’m sending a truck before you change your mind.'],
  [
    'The conveyor runs the other way round now. Mind your feet.',
    'yilmaz',
    'Yellow tape is on the floor. Well done!',
  ],
  ['The electricians left a ladder at station 3.', 'colleague-12', 'They fetch it on Monday at seven.'],
  ['Coffee machine: error 17.', 'colleague-2', 'On my way. This one is urgent.'],
];

/** How ordinary shifts end their report. */
const endings = [
  '',
  '',
  ' Nothing special.',
  ' All orders done.',
  ' Have a good shift!',
  ' The hall is tidy.',
];

/** The last 200 messages of a production line: a report after each shift, and what others said to it. */
export function createHandover(): WrittenConversation {
  // Four shifts for each remark: 42 remarks make 168 reports, and 36 of them are answered, so
  // there are 204 lines before the cut to 200. Fewer remarks can bring the chat below that length.
  const lines = Array.from({ length: remarks.length * 4 }, (_, index) => {
    const { name, lead } = shifts[index % shifts.length] as (typeof shifts)[number];
    const devices = 180 + Math.floor(chance(`devices ${index}`) * 60);
    // Squaring makes small numbers frequent: 0.5 becomes 0.25 * 7 = 1.75, so one reject, while 0.9
    // gives five. Below about 0.38 the result is zero, which the report words as "no".
    const rejects = Math.floor(chance(`rejects ${index}`) ** 2 * 7) || 'no';
    const report = `${lead}: ${name} shift: ${devices} devices, ${rejects} rejects.`;
    // Shifts 3, 7, 11 and so on take remarks 0, 1, 2 in their order. As three leads rotate, remark
    // 0 falls to Night, 1 to Early and 2 to Late, so a remark put in between hands the later ones
    // to other leads. Remarks that refer to the one before have to stay neighbours. On other
    // shifts the empty list leaves all three names undefined.
    const [remark, author, answer] = (index % 4 === 3 && remarks[(index - 3) / 4]) || [];
    // The endings bring their own leading space because they are appended as they are. A chance of
    // 0.4 gives 2.4 and so the third of the six.
    if (!remark) return [report + endings[Math.floor(chance(`ending ${index}`) * endings.length)]];
    return answer ? [`${report} ${remark}`, `${author}: ${answer}`] : [`${report} ${remark}`];
  }).flat();
  // The reader is missing from the members because store adds them. Everybody who leads a shift or
  // answers has to be listed here, but a change to the list also changes the conversation's id.
  // The two unread messages are the last remark and its answer. A report is recognised by " shift:
  // ", so an answer with these characters would get a pause before it too. With 8 hours for each
  // pause, the 200 messages reach back about eight weeks.
  return {
    title: 'Handover line 3',
    with: 'seidel wilk colleague-1 colleague-11 colleague-12 colleague-2 colleague-3 lehmann petrov yilmaz janssen',
    admins: 'seidel ada',
    ago: 2,
    unread: 2,
    pause: 8,
    text: lines
      .slice(-200)
      .map((line) => (line.includes(' shift: ') ? `\n${line}` : line))
      .join('\n'),
  };
}
