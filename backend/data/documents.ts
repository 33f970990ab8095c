/*
 * Makes the downloadable files when the module loads: PDFs drawn from short texts, a synthesized
 * tune, and a video read from disk. They end up in one list, and `fileID` turns a name into the id
 * under which a file is stored. createWorld copies the resulting pairs into the uploads, while
 * documentOf builds addresses with the same `fileID`, so a link and its stored file agree.
 */
import { readFileSync } from 'node:fs';
import { extname } from 'node:path';
import { idOf } from './ids';
import type { Upload } from './World';

/** Documents that the company’s pages offer: a heading and its lines. */
const texts: Record<string, string[]> = {
  'site-map-kassel.pdf': [
    'Site map Kassel',
    'Gate 1: visitors and deliveries',
    'Gate 2: staff, bicycles',
    'Hall 3: heat pumps',
    'Hall 5: workshop and training',
  ],
  'travel-rules.pdf': [
    'Travel rules',
    'Book early, and go by train up to six hours.',
    'Keep receipts above 25 euros.',
    'Hand in expenses by the 20th.',
  ],
  'pension-plan.pdf': [
    'Company pension',
    'Kesmo adds 20 percent to what you put aside.',
    'You can begin any month.',
  ],
};

/** A one-page PDF with a heading and lines below it. */
function writePdf([heading = '', ...lines]: string[]): Buffer {
  // `Td` moves relative to the start of the previous line, so each line lands 32 units lower.
  // Texts go into PDF string literals as they are and therefore have to do without backslashes and
  // unpaired parentheses.
  const words = lines.map((line) => `0 -32 Td (${line}) Tj`).join(' ');
  const drawing = `BT /F 28 Tf 60 760 Td (${heading}) Tj /F 14 Tf ${words} ET`;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Count 1/Kids[4 0 R]>>',
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F 3 0 R>>>>/Contents 5 0 R>>',
    `<</Length ${drawing.length}>>stream\n${drawing}\nendstream`,
  ];
  let file = '%PDF-1.4\n';
  // The cross-reference table needs the byte offset of each object, so it is noted before the
  // object is appended; the first one gets 0000000009, the length of the header line. Counting
  // characters works because the file is written as latin1, one byte per character. An entry must
  // be exactly 20 bytes long, hence the padding and the space before the line break.
  const places = objects.map((object, index) => {
    const place = String(file.length).padStart(10, '0');
    file += `${index + 1} 0 obj${object}\nendobj\n`;
    return `${place} 00000 n \n`;
  });
  // At this point `file` ends where the table will begin, so its length is the `startxref` value.
  // Size 6 counts the five objects and the free entry 0.
  const end = `trailer<</Root 1 0 R/Size 6>>\nstartxref\n${file.length}\n%%EOF`;
  return Buffer.from(`${file}xref\n0 6\n0000000000 65535 f \n${places.join('')}${end}`, 'latin1');
}

/** Four seconds of soft notes. */
function writeTune(): Buffer {
  const rate = 8000;
  const notes = [261.6, 329.6, 392, 523.3];
  // A new note starts each half second, and its decay starts over with it: sample 4000 is at 0.5 s
  // and takes the second note, 329.6 Hz. The four notes are heard twice in the four seconds. The
  // peak of 6000 stays well inside the 16-bit range.
  const samples = Int16Array.from({ length: rate * 4 }, (_, index) => {
    const time = index / rate;
    const note = notes[Math.floor(time * 2) % 4] as number;
    return Math.sin(2 * Math.PI * note * time) * Math.exp(-4 * (time % 0.5)) * 6000;
  });
  // The four blanks after RIFF hold the place of the size written at offset 4, so the text has to
  // be written first. With 32000 samples of two bytes, the data size is 64000 and the RIFF size
  // 64036.
  const header = Buffer.alloc(44);
  header.write('RIFF    WAVEfmt ', 'latin1');
  header.writeUInt32LE(36 + samples.byteLength, 4);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(rate, 24);
  header.writeUInt32LE(rate * 2, 28);
  header.writeUInt16LE(2, 32);
  header.writeUInt16LE(16, 34);
  header.write('data', 36, 'latin1');
  header.writeUInt32LE(samples.byteLength, 40);
  return Buffer.concat([header, Buffer.from(samples.buffer)]);
}

const files: Upload[] = [
  ...Object.entries(texts).map(([name, lines]) => ({
    name,
    mimeType: 'application/pdf',
    bytes: writePdf(lines),
  })),
  { name: 'welcome-song.wav', mimeType: 'audio/wav', bytes: writeTune() },
  {
    name: 'plant-tour.webm',
    mimeType: 'video/webm',
    bytes: readFileSync(new URL('../videos/plant-tour.webm', import.meta.url)),
  },
];

// Players know videos by their extension.
const fileID = (name: string) => idOf(name) + extname(name);

/** The files by the ids under which the media store has them. */
export const documents: [id: string, file: Upload][] = files.map((file) => [fileID(file.name), file]);

/** Where a file is, and its size as people read it. */
export function documentOf(name: string): { url: string; size: string } {
  // An unknown name throws, so a misspelled reference shows up at once instead of becoming a dead
  // link.
  const file = files.find((candidate) => candidate.name === name);
  if (!file) throw new Error(`There is no document "${name}"`);
  const type = file.mimeType.startsWith('video/') ? 'video' : 'raw';
  // Small files would round to 0, so 1 KB is the least that is shown: 400 bytes give "1 KB", 2600
  // bytes give "3 KB".
  const size = `${Math.max(1, Math.round(file.bytes.length / 1024))} KB`;
  return { url: `/media/${type}/upload/${fileID(name)}`, size };
}
