/*
 * Builds the markup of the drawn scenes once, when the module loads, and keeps it under each
 * picture's name. drawScene looks a name up here, paints the background that the place calls for
 * and lays the motif over it. A motif is one string joined from pieces, and SVG paints in the
 * order of the text, so a later piece covers an earlier one: the solar roof needs its wall first,
 * then the roof, then the lines on it. Pieces inside at() count from a zero point of their own,
 * while those outside it give positions in the whole picture.
 */
import { at, box, circle, line, repeat, shape } from './strokes';
import { bicycle, bowl, fan, flower, hall, house, lorry, pawn, plant, tree, turbine } from './things';

/** Where a drawn picture is set: what fills the background, from the far to the near. */
type Place = 'day' | 'dawn' | 'night' | 'snow' | 'sea' | 'inside';

/**
 * A motif goes into the SVG as it stands, without escaping, so it must consist of complete
 * elements with every tag closed, or the whole picture fails to parse. The key of a scene matters
 * too: readPicture accepts only letters, digits, underscores and hyphens before ".webp", takes a
 * name that starts with "portrait-" for a portrait, and prefers an upload or a file of the same
 * name to the drawing. A key that breaks one of these rules is never reached by that way.
 */
interface Scene {
  /**
   * Chooses both the five colours and the form of the land in drawScene. For "inside" a floor
   * begins at 656 with a darker edge 12 high; for "sea" three flat bands begin at 606, 700 and
   * 820; the other four places share the same three hills and differ only in colour. Things must
   * be set to suit that ground: the plant on the desk stands at 660, just below the upper edge of
   * the floor. A further place needs its own row of colours in drawScene, which is indexed by this
   * value.
   */
  place: Place;
  /** The drawing on a ground of 1600 × 900, whose horizon lies at 600. */
  motif: string;
}

/** The pictures of the demonstration's posts. */
export const scenes: { [name: string]: Scene } = {
  'heat-pump': {
    place: 'day',
    motif:
      box(500, 390, 600, 350, '#f7f5ef', 26) +
      fan(690, 565, 138) +
      repeat(7, (i) => box(890, 450 + i * 34, 160, 12, '#c9cec9', 6)) +
      box(540, 740, 60, 26, '#25363d') +
      box(1000, 740, 60, 26, '#25363d'),
  },
  'plant-dawn': { place: 'dawn', motif: at(520, 690, 1.3, hall('#4a3f5c')) },
  'snow-plant': { place: 'snow', motif: at(520, 690, 1.3, hall('#7e95a8')) + at(300, 720, 1.2, tree) },
  bikes: { place: 'day', motif: at(420, 720, 1.15, bicycle) + at(900, 720, 1.15, bicycle) },
  lanterns: {
    place: 'night',
    motif:
      line('M0 180Q400 420 800 240T1600 200', '#10162a', 6) +
      repeat(11, (i) => {
        // Spreads eleven lanterns evenly from x = 90 to x = 1510 and lets them swing by at most 45
        // above and below y = 300. The sine takes radians, so the third lantern (i = 2) has
        // sin(1.8) ≈ 0.97 and hangs at x = 374, y ≈ 344, while the sixth (i = 5) has sin(4.5) ≈
        // -0.98 and hangs at x = 800, y ≈ 256. The cord above is a separate curve that doesn't
        // follow this formula, so whoever changes one has to adjust the other by eye.
        const [x, y] = [90 + i * 142, 300 + Math.sin(i * 0.9) * 45];
        // The wide dull disc comes first, because it would hide the bright one if it came second.
        // The remainder is 0 for i = 0, 3, 6 and 9, which makes those four lanterns orange and the
        // other seven yellow. Neighbours are 142 apart with a radius of 74, so their dull discs
        // overlap slightly, but the next one still ends 68 or more from this centre and leaves the
        // bright disc of radius 34 uncovered. A larger radius or a smaller step would use up that
        // room.
        return circle(x, y, 74, '#4a4a66') + circle(x, y, 34, i % 3 ? '#f6c667' : '#f08a5d');
      }) +
      repeat(14, (i) =>
        shape(`M${120 + i * 100} 900v-${130 + ((i * 37) % 50)}a34 34 0 0 1 68 0v300z`, '#0e1426'),
      ),
  },
  desk: {
    place: 'inside',
    motif:
      box(560, 300, 480, 290, '#25363d', 16) +
      box(580, 320, 440, 250, '#bcd9d6', 6) +
      box(780, 590, 40, 60, '#25363d') +
      box(690, 640, 220, 18, '#25363d', 8) +
      at(1240, 660, 1, plant('#c8553d')) +
      box(330, 560, 90, 100, '#f7f4ee', 12),
  },
  'winter-house': {
    place: 'snow',
    motif:
      at(640, 720, 1.2, house('#a9583f', '#f7fafc')) + at(520, 730, 1.3, tree) + at(1160, 740, 1.6, tree),
  },
  beehives: {
    place: 'day',
    motif: repeat(3, (i) =>
      at(
        420 + i * 290,
        740,
        1,
        box(0, -210, 200, 200, ['#f0b429', '#f7f4ee', '#8fc0bd'][i] as string, 6) +
          box(-14, -236, 228, 30, '#6b4a3a', 6) +
          box(0, -114, 200, 8, '#6b4a3a') +
          box(60, -44, 80, 14, '#3a2a20', 7),
      ),
    ),
  },
  coffee: {
    place: 'inside',
    motif:
      line('M720 250q-40-50 0-100t0-100M840 250q-40-50 0-100t0-100', '#ffffff', 16) +
      line('M960 400q150-10 130 90t-170 80', '#f7f4ee', 34) +
      shape('M580 320H980q0 330-110 340H690q-110-10-110-340z', '#f7f4ee') +
      '<ellipse cx="780" cy="322" rx="200" ry="36" fill="#5a3a22"/>',
  },
  'river-run': {
    place: 'dawn',
    motif:
      shape('M700 600Q900 690 620 900H1300Q1180 700 860 600z', '#f3cfa8') +
      repeat(3, (i) =>
        at(
          330 + i * 120,
          790 - i * 22,
          1 - i * 0.12,
          circle(20, -190, 24, '#2b2338') +
            line(
              'M14-160L0-80L50-40L30 10M0-80L-40-40L-90-50M14-150L56-110L90-130M14-150L-30-120L-40-80',
              '#2b2338',
              22,
            ),
        ),
      ),
  },
  workbench: {
    place: 'inside',
    motif:
      repeat(5, (i) =>
        line(
          `M${480 + i * 160} 150V${300 + (i % 3) * 40}`,
          ['#25363d', '#c8553d', '#0b5c63'][i % 3] as string,
          26,
        ),
      ) +
      box(440, 120, 720, 22, '#6b4a3a', 8) +
      box(600, 560, 380, 100, '#c8553d', 12) +
      line('M700 560V510H880V560', '#25363d', 18),
  },
  crane: {
    place: 'dawn',
    motif:
      line('M800 760V180M560 220H1240M800 180L600 220M800 180L1120 220M1120 220V430', '#3a3050', 18) +
      box(1060, 430, 120, 70, '#c8553d', 6) +
      at(360, 760, 1, hall('#5b4c6b')),
  },
  'solar-roof': {
    place: 'day',
    motif:
      box(420, 560, 760, 200, '#f4efe4') +
      shape('M360 570L520 330H1080L1240 570z', '#24415a') +
      repeat(6, (i) => line(`M${520 + i * 112} 330L${360 + i * 176} 570`, '#7fa6bd', 6)) +
      line('M466 410H1134M413 490H1187', '#7fa6bd', 6),
  },
  'truck-night': {
    place: 'night',
    motif:
      box(0, 760, 1600, 140, '#10152a') +
      repeat(6, (i) => box(60 + i * 280, 820, 150, 10, '#f6c667')) +
      shape('M1105 700L1600 640V800L1105 730z', '#454769') +
      at(540, 790, 1.05, lorry),
  },
  'robot-arm': {
    place: 'inside',
    motif:
      box(640, 600, 260, 60, '#25363d', 10) +
      line('M770 600L690 380L960 240L1080 400', '#f08a3c', 56) +
      [
        [690, 380],
        [960, 240],
        [770, 590],
      ]
        .map(([x, y]) => circle(x as number, y as number, 40, '#25363d'))
        .join('') +
      line('M1080 400L1050 470M1080 400L1130 460', '#25363d', 20) +
      box(1030, 560, 130, 100, '#0b5c63', 8),
  },
  wind: {
    place: 'day',
    motif: at(480, 690, 1, turbine) + at(830, 730, 1.3, turbine) + at(1210, 680, 0.85, turbine),
  },
  helmet: {
    place: 'inside',
    motif:
      shape('M500 600a300 270 0 0 1 600 0z', '#f0b429') +
      shape('M740 336q60-24 120 0V600H740z', '#ffd166') +
      shape('M420 596H1180q20 62-60 64H480q-80-2-60-64z', '#dd9f1a'),
  },
  balloon: {
    place: 'dawn',
    motif:
      shape(
        'M800 90c190 0 280 130 260 270-14 100-130 190-190 250H730c-60-60-176-150-190-250C520 220 610 90 800 90z',
        '#c8553d',
      ) +
      shape(
        'M800 90c90 0 130 130 122 270-6 100-62 190-92 250h-60c-30-60-86-150-92-250C670 220 710 90 800 90z',
        '#f6c667',
      ) +
      line('M736 610L756 680M864 610L844 680', '#3a2a20', 5) +
      box(750, 680, 100, 74, '#6b4a3a', 10),
  },
  harbour: {
    place: 'sea',
    motif:
      repeat(3, (i) =>
        at(
          260 + i * 330,
          620,
          1,
          line('M0 0V-260M120 0V-260M-40-260H320M0-260L60-340L320-260M0-130H120', '#8a4a44', 16),
        ),
      ) +
      repeat(9, (i) =>
        box(
          520 + (i % 5) * 120,
          560 - Math.floor(i / 5) * 60,
          112,
          54,
          ['#c8553d', '#0b5c63', '#f0b429', '#6b7f99'][i % 4] as string,
          4,
        ),
      ) +
      shape('M420 620H1260L1180 740H500z', '#25363d'),
  },
  lake: {
    place: 'sea',
    motif:
      shape('M0 610L300 300 520 520 780 220 1120 560 1300 400 1600 610z', '#6f8fa0') +
      shape('M780 220L690 325 770 300 830 330 880 322z', '#ffffff') +
      shape('M300 300L240 362 300 350 350 352z', '#ffffff') +
      at(
        1180,
        800,
        1,
        box(-300, 0, 520, 20, '#8a6244') + box(-270, 20, 18, 90, '#6b4a3a') + box(170, 20, 18, 90, '#6b4a3a'),
      ),
  },
  'window-plants': {
    place: 'inside',
    motif:
      box(360, 90, 880, 480, '#fffdf6', 8) +
      box(384, 114, 404, 432, '#bfe0ea') +
      box(812, 114, 404, 432, '#bfe0ea') +
      repeat(4, (i) =>
        at(460 + i * 225, 660, 1.05, plant(['#c8553d', '#f7f4ee', '#0b5c63', '#f0b429'][i] as string)),
      ),
  },
  tram: {
    place: 'snow',
    motif:
      line('M0 250H1600M800 250L740 380', '#5f7384', 6) +
      box(420, 380, 760, 330, '#c8553d', 36) +
      repeat(5, (i) => box(462 + i * 138, 430, 116, 130, '#ffe6a8', 10)) +
      box(420, 610, 760, 22, '#f7f4ee') +
      repeat(4, (i) => circle(530 + i * 180, 716, 32, '#25363d')),
  },
  tent: {
    place: 'night',
    motif:
      at(300, 740, 1.9, tree) +
      at(1300, 750, 2.2, tree) +
      shape('M480 780L800 360 1120 780z', '#f08a3c') +
      shape('M800 360L700 780H900z', '#ffd98a') +
      circle(1230, 180, 60, '#f7f4ee'),
  },
  sunflowers: {
    place: 'day',
    motif: repeat(9, (i) => at(140 + i * 165, 900 + (i % 2) * 40, 1.35 + (i % 3) * 0.2, flower)),
  },
  lighthouse: {
    place: 'sea',
    motif:
      shape('M560 760Q800 540 1100 760z', '#5a5148') +
      shape('M730 640L760 250H840L870 640z', '#f7f4ee') +
      shape('M752 350H848L855 440H745zM738 540H862L869 630H731z', '#c8553d') +
      box(748, 180, 104, 70, '#ffe6a8') +
      shape('M736 180L800 120 864 180z', '#c8553d') +
      repeat(3, (i) => line(`M${1040 + i * 130} ${230 + (i % 2) * 80}q30-30 50 0q20-30 50 0`, '#ffffff', 9)),
  },
  chess: {
    place: 'inside',
    motif:
      shape('M360 640H1240L1400 880H200z', '#f3e4c8') +
      repeat(8, (i) => (i % 2 ? '' : shape(`M${360 + i * 110} 640h110l20 80H${322 + i * 118}z`, '#7a5238'))) +
      at(600, 740, 1.5, pawn('#3a2a20')) +
      at(820, 700, 1.3, pawn('#f7f4ee')) +
      at(1050, 790, 1.8, pawn('#3a2a20')),
  },
  'canteen-bowl': {
    place: 'inside',
    motif: bowl(
      '#d9a05a',
      `${repeat(5, (i) => line(`M${600 + i * 30} ${540 + i * 10}q110-50 230 20`, '#f6dfa6', 12))}<ellipse cx="930" cy="545" rx="78" ry="38" fill="#fff"/><ellipse cx="930" cy="545" rx="38" ry="20" fill="#f0a429"/>${shape('M640 520q60-60 130-10q-50 50-130 10z', '#4f8551')}`,
    ),
  },
  'pumpkin-soup': {
    place: 'inside',
    motif: bowl(
      '#e8873a',
      `${line('M640 560q160-60 320 0', '#fbe3c0', 16)}${repeat(9, (i) => `<ellipse cx="${690 + ((i * 67) % 220)}" cy="${540 + ((i * 29) % 60)}" rx="13" ry="7" fill="#4f6b3a"/>`)}`,
    ),
  },
};
