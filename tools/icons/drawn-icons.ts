/** A stroked line, a solid shape, a stroked circle, or a filled numeral in a fixed colour. */
export type Shape =
  | string
  | { solid: string }
  | { circle: [x: number, y: number, radius: number] }
  | { fill: string };

const CLIPBOARD = [
  'M8.5 4H6a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2V6a2 2 0 0 0-2-2h-2.5',
  'M8 6.4V4.5a.5.5 0 0 1 .5-.5a.7.7 0 0 0 .55-.5C9.2 2.65 9.77 1 12 1s2.8 1.65 2.95 2.5a.7.7 0 0 0 .55.5a.5.5 0 0 1 .5.5v1.9a.6.6 0 0 1-.6.6H8.6a.6.6 0 0 1-.6-.6z',
];
const PAGE =
  'M4 21.4V2.6a.6.6 0 0 1 .6-.6h11.65a.6.6 0 0 1 .43.18l3.14 3.14a.6.6 0 0 1 .18.43V21.4a.6.6 0 0 1-.6.6H4.6a.6.6 0 0 1-.6-.6M16 2v3.4a.6.6 0 0 0 .6.6H20';
const FOLDER =
  'M2 19.4V4.6a.6.6 0 0 1 .6-.6h6.18a.6.6 0 0 1 .39.14l3.16 2.72a.6.6 0 0 0 .4.14H21.4a.6.6 0 0 1 .6.6v11.8a.6.6 0 0 1-.6.6H2.6a.6.6 0 0 1-.6-.6';

/** The outlined cross of medicine, 7 wide; `x` and `y` are its left upper corner. */
const cross = (x: number, y: number) =>
  `M${x + 2.3} ${y}h2.4v2.3h2.3v2.4h-2.3v2.3h-2.4v-2.3h-2.3v-2.4h2.3z`;

/**
 * A payment reminder: the invoice with the number of the reminder. The numeral is so thin that the
 * outline which it inherits from the icon covers it: its fixed colour would vanish on a dark page.
 */
const dunning = (numeral: string): Shape[] => [PAGE, 'M8 6h4', { fill: numeral }];

/** What the open icon set lacks, drawn in its manner on the same 24 by 24 grid. */
export const DRAWN_ICONS = {
  'credit-cancelled': [
    'M8 8c2.76 0 5-1.12 5-2.5S10.76 3 8 3S3 4.12 3 5.5S5.24 8 8 8M3 5.5v11C3 17.88 5.24 19 8 19q1.6 0 3-.5M13 5.5V12',
    'M3 9.2c0 1.38 2.24 2.5 5 2.5s5-1.12 5-2.5M3 12.9c0 1.38 2.24 2.5 5 2.5q1.6 0 3-.5',
    'm15.5 15.5l5 5m0-5l-5 5',
  ],
  doctor: [
    'M5 3H4a1 1 0 0 0-1 1v5a5 5 0 0 0 10 0V4a1 1 0 0 0-1-1h-1M8 14v1.5a5.5 5.5 0 0 0 11 0V12',
    'M19 12a2 2 0 1 0 0-4a2 2 0 0 0 0 4',
  ],
  'dunning-1': dunning('M12.4 18.5v-7.8l-2.2 1.6l-.5-.7l2.9-2.1h.7v9z'),
  'dunning-2': dunning(
    'M9.4 18.5v-.6l3.7-4.3c.7-.8 1-1.4 1-2a1.9 1.9 0 0 0-3.8 0h-.9a2.8 2.8 0 0 1 5.6 0c0 .9-.4 1.7-1.2 2.6l-3.1 3.5h4.4v.8z',
  ),
  'dunning-3': dunning(
    'M9.4 9.5h5.3v.7l-2.7 2.9c1.8 0 3 1.1 3 2.7s-1.3 2.8-3 2.8c-1.6 0-2.8-.9-3-2.3h.9c.2.9 1 1.5 2.1 1.5c1.2 0 2.1-.8 2.1-1.9s-.9-2-2.3-2h-1.2v-.7l2.8-2.9h-4z',
  ),
  emergency: [
    'M4 21v-2.4a.6.6 0 0 1 .6-.6h14.8a.6.6 0 0 1 .6.6V21zM7 18v-5a5 5 0 0 1 10 0v5M12 14v4',
    'M12 2.5v2M4.2 5.2l1.4 1.4M19.8 5.2l-1.4 1.4M2 12.5h1.5M22 12.5h-1.5',
  ],
  'health-plan': [
    ...CLIPBOARD,
    'M12 18.5l-3.4-3.6a2.05 2.05 0 0 1 3.4-2.3a2.05 2.05 0 0 1 3.4 2.3z',
  ],
  'invoice-cancelled': [PAGE, 'm9 10l6 6m0-6l-6 6'],
  'invoice-partly': [
    PAGE,
    'M12 15.86a3.86 3.86 0 1 0 0-7.72a3.86 3.86 0 0 0 0 7.72',
    'M12 10.5a1.5 1.5 0 0 1 0 3z',
  ],
  'invoice-payed': [PAGE, { circle: [12.002, 12.002, 3.859] }, 'm10.6 12.1l1 1l1.8-2'],
  'invoice-pending': [
    PAGE,
    'M12 15.86a3.86 3.86 0 1 0 0-7.72a3.86 3.86 0 0 0 0 7.72M12 10.4V12h1.2',
  ],
  'medical-file': [PAGE, cross(8.5, 10)],
  'medical-folder': [FOLDER, cross(8.5, 10)],
  medicine: ['M5.67 12.67l7-7a4 4 0 0 1 5.66 5.66l-7 7a4 4 0 0 1-5.66-5.66M9.17 9.17l5.66 5.66'],
  merge: ['M12 3v7M8 7l4-4l4 4M12 10c0 5-6 5-6 11M12 10c0 5 6 5 6 11'],
  'pills-box': [
    'M6 2.6a.6.6 0 0 1 .6-.6h10.8a.6.6 0 0 1 .6.6V7H6zM7 7v13a2 2 0 0 0 2 2h6a2 2 0 0 0 2-2V7',
    'M10.5 12h3a2 2 0 0 1 0 4h-3a2 2 0 0 1 0-4M12 12v4',
  ],
  recipe: [PAGE, 'M8 16V9h2.6a2.1 2.1 0 0 1 0 4.2H8M10.8 13.2l5 5.3M15.8 13.2l-5 5.3'],
  therapy: [
    'M4 14.2L14.2 4a4 4 0 0 1 5.8 5.8L9.8 20A4 4 0 0 1 4 14.2M7.6 10.6l5.8 5.8M10.6 7.6l5.8 5.8',
    'M12 10.8v.01M12 13.2v.01M10.8 12v.01M13.2 12v.01',
  ],
  'therapy-plans': [
    ...CLIPBOARD,
    'M9 11.8h6a2.6 2.6 0 0 1 0 5.2H9a2.6 2.6 0 0 1 0-5.2M10.5 11.8V17M13.5 11.8V17',
  ],
  'treatment-plans': [...CLIPBOARD, cross(8.5, 11)],
  vaccination: [
    'M14 6l4 4l-8.5 8.5h-4v-4zM5.5 18.5l-3 3M12 4l8 8M16 8l3.5-3.5M17.5 2.5l4 4M11 9l2 2M8.5 11.5l2 2',
  ],
  'vaccination-plan': [
    ...CLIPBOARD,
    'M12.8 11.8l2.4 2.4l-3.6 3.6H9.2v-2.4zM9.2 17.8l-1.6 1.6M14 13l2-2M15 10l2 2',
  ],
} satisfies Record<string, Shape[]>;
