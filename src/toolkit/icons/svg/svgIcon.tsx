import type { LucideIcon } from 'lucide-react';
import type { ReactNode, SVGProps } from 'react';
import { useMessages } from '../../text/MessageCatalogueContext';

export type SvgIconProps = Omit<SVGProps<SVGSVGElement>, 'ref'>;

function Description({ id }: { id: string }) {
  const translate = useMessages();
  return <desc>{translate(id)}</desc>;
}

/** An icon of shapes; its name is the message id of its description. */
export function drawnIcon(name: string, attributes: SvgIconProps, shapes: ReactNode) {
  return (props: SvgIconProps) => (
    // biome-ignore lint/a11y/noSvgWithoutTitle: a title would open as a tooltip, so a description tells what it is.
    <svg {...attributes} {...props}>
      <Description id={name} />
      {shapes}
    </svg>
  );
}

/** An icon with a picture of the icon set; its name is the message id of its description. */
export function lineIcon(name: string, Picture: LucideIcon, size = 16) {
  return ({ fill, ...props }: SvgIconProps) => (
    // Filled, its shapes would run together: the colour is that of its lines.
    <Picture width={size} height={size} strokeWidth={1.75} color={fill} {...props}>
      <Description id={name} />
    </Picture>
  );
}
