/*
 * Gathers the inline pictures into one object of components, so that callers choose one by key.
 * Those made by lineIcon wrap a picture of the icon set, those made by drawnIcon bring their own
 * shapes, and the player, section and widget icons come from their own modules. The first argument
 * of both makers is a message id for the description, not the key: Plus is described by "Add".
 */
import {
  Check,
  ChevronDown,
  CircleQuestionMark,
  Crop,
  ImageUp,
  Info,
  Lightbulb,
  Monitor,
  MonitorOff,
  Pencil,
  Plus,
  Smartphone,
  Trash,
  TriangleAlert,
  UsersRound,
  X,
} from 'lucide-react';
import { AddressIcon } from './AddressIcon';
import { playerIcons } from './playerIcons';
import { sectionIcons } from './sectionIcons';
import { drawnIcon, lineIcon, type SvgIconProps } from './svgIcon';
import { widgetIcons } from './widgetIcons';

/**
 * The 30 by 40 view box is scaled to fit 26 by 23 pixels, so the height decides: 23 / 40 = 0.575,
 * and the card is about 17 pixels wide, centred. The outline, 2 units thick, reaches exactly to
 * the edges of the view box.
 */
const card = (isOn: boolean) =>
  drawnIcon(
    'Card',
    { width: 26, height: 23, viewBox: '0 0 30 40' },
    <rect
      x={1}
      y={1}
      width={28}
      height={38}
      rx={5}
      fill="transparent"
      stroke="white"
      strokeWidth={2}
      strokeDasharray={isOn ? undefined : '3,3'}
    />,
  );
/**
 * Both variants are made once, outside of Card. Made during rendering, each would be a new
 * component type, and React would mount the picture anew every time.
 */
const SolidCard = card(true);
const DashedCard = card(false);

/**
 * Without "as const" the line cap would have the type string, which the SVG props don't accept.
 */
const line = { fill: 'none', stroke: 'currentColor', strokeWidth: 1.75, strokeLinecap: 'round' } as const;
const position = { width: 48, height: 48, viewBox: '0 0 48 48', ...line };

/** Small inline pictures of the editor, the widget configuration and the players. */
export const SvgIcons = {
  ...playerIcons,
  /** A card, outlined with dashes while it is off. */
  Card: ({ on, ...props }: SvgIconProps & { on?: boolean }) =>
    on ? <SolidCard {...props} /> : <DashedCard {...props} />,
  /** A picture from an address. */
  Image: AddressIcon,
  Edit: lineIcon('Edit', Pencil),
  Delete: lineIcon('Delete', Trash),
  Crop: lineIcon('Crop', Crop),
  Clear: lineIcon('Clear', X),
  Plus: lineIcon('Add', Plus),
  Check: lineIcon('Check', Check),
  Chevron: lineIcon('Expand', ChevronDown),
  ImageUpload: lineIcon('Upload image', ImageUp),
  Hint: lineIcon('Hint', CircleQuestionMark),
  Info: lineIcon('Info', Info),
  Warning: lineIcon('Warning', TriangleAlert),
  Idea: lineIcon('Idea', Lightbulb),
  Desktop: lineIcon('Desktop', Monitor),
  Mobile: lineIcon('Mobile', Smartphone),
  NotOnDesktop: lineIcon('Not on desktop', MonitorOff),
  NotOnMobile: drawnIcon(
    'Not on mobile',
    { width: 16, height: 16, viewBox: '0 0 24 24', ...line },
    <path d="M2 2l20 20M6 6v14a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2v-2M9 2h7a2 2 0 0 1 2 2v9" />,
  ),
  Groups: lineIcon('Groups', UsersRound),
  AnchoredOnPage: drawnIcon(
    'Anchored on Page',
    position,
    <path d="M13 4h22a3 3 0 0 1 3 3v34a3 3 0 0 1-3 3H13a3 3 0 0 1-3-3V7a3 3 0 0 1 3-3zM16 12h16M16 18h10M16 26h16v6H16z" />,
  ),
  HoversAsOverlay: drawnIcon(
    'Hovers as Overlay',
    position,
    <>
      <path d="M38 26V7a3 3 0 0 0-3-3H13a3 3 0 0 0-3 3v34a3 3 0 0 0 3 3h14M16 12h16M16 18h10" />
      <circle cx={36} cy={36} r={7} />
      <path d="M36 33v6M33 36h6" />
    </>,
  ),
  sections: sectionIcons,
  widgets: widgetIcons,
};
