/** A shape of a picture that is 24 units wide and high: its element and its attributes. */
export type Shape = [tag: string, attributes: Record<string, string>];

/** Pictures that the icon set does not have, drawn with its line. */
export const drawings: Record<string, Shape[]> = {
  // Shown very small, so it fills its box and has a strong line.
  'dropdown-arrow': [['path', { d: 'M3 8l9 9 9-9', 'stroke-width': '4' }]],
  'users-plus': [
    ['path', { d: 'M2 21a7.5 7.5 0 0 1 11.5-6.35' }],
    ['circle', { cx: '9.5', cy: '8', r: '4.75' }],
    ['path', { d: 'M17.2 3.9a4.75 4.75 0 0 1 .3 7.9' }],
    ['path', { d: 'M19 15.5v6M22 18.5h-6' }],
  ],
  'phone-with-notch': [
    ['rect', { x: '6', y: '2', width: '12', height: '20', rx: '3' }],
    ['path', { d: 'M10.5 5h3' }],
  ],
  'phone-with-keys': [
    ['rect', { x: '6', y: '2', width: '12', height: '20', rx: '2' }],
    ['path', { d: 'M6 17.5h12' }],
    ['path', { d: 'M12 5.2h.01' }],
  ],
  'small-f': [['path', { d: 'M16.5 4H15a4 4 0 0 0-4 4v12M7.5 12h8' }]],
  'letters-in': [
    ['path', { d: 'M6 10v10M6 4.5h.01' }],
    ['path', { d: 'M11 20V10M11 14.5a4 4 0 0 1 8 0V20' }],
  ],
  'letter-g-plus': [
    ['path', { d: 'M12.6 7.6a6 6 0 1 0 1.4 4.9H8.5' }],
    ['path', { d: 'M19.5 9v6M22.5 12h-6' }],
  ],
  'phone-in-bubble': [
    [
      'path',
      {
        d: 'M2.992 16.342a2 2 0 0 1 .094 1.167l-1.065 3.29a1 1 0 0 0 1.236 1.168l3.413-.998a2 2 0 0 1 1.099.092 10 10 0 1 0-4.777-4.719',
      },
    ],
    ['path', { d: 'M8.5 8c0 4.5 3 7.5 7.5 7.5l.5-2-2.3-1.2-1.2 1a6 6 0 0 1-2.3-2.3l1-1.2L10.5 7.5z' }],
  ],
};
