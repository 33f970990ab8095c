/**
 * Computes a decaying four-note sequence as 16-bit mono samples, puts a 44-byte WAV header before
 * them and returns a blob URL for both. The sample rate sets the number of samples as well as the
 * rates in the header, so the two must change together.
 */
const RATE = 8000;

/** A few soft notes as a sound file's address. */
export function writeTune(seconds: number): string {
  const samples = new Int16Array(RATE * seconds).map((_, index) => {
    const time = index / RATE;
    // A note lasts half a second: at 1.3 seconds, 2.6 rounds down to 2, which picks 392. After two
    // seconds the row starts again.
    const note = [261.6, 329.6, 392, 523.3][Math.floor(time * 2) % 4];
    return Math.sin(2 * Math.PI * note * time) * Math.exp(-4 * (time % 0.5)) * 6000;
  });
  const header = new DataView(new ArrayBuffer(44));
  const write = (place: number, text: string) =>
    [...text].forEach((letter, index) => void header.setUint8(place + index, letter.charCodeAt(0)));
  write(0, 'RIFF');
  // The size leaves out the first eight bytes, so 44 becomes 36. One second of sound gives 36 +
  // 16000.
  header.setUint32(4, 36 + samples.byteLength, true);
  write(8, 'WAVEfmt ');
  header.setUint32(16, 16, true);
  header.setUint16(20, 1, true);
  header.setUint16(22, 1, true);
  header.setUint32(24, RATE, true);
  header.setUint32(28, RATE * 2, true);
  header.setUint16(32, 2, true);
  header.setUint16(34, 16, true);
  write(36, 'data');
  header.setUint32(40, samples.byteLength, true);
  return URL.createObjectURL(new Blob([header, samples], { type: 'audio/wav' }));
}
