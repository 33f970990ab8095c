import { Icon } from '../../toolkit/icons/Icon';

/** Explains a setting while it is pointed at or focused. */
export function HelpMark({ text, picture }: { text: string; picture?: string }) {
  return (
    <button type="button" className="help tooltip-parent" aria-label={text}>
      <Icon name="help" />
      <span className="tooltip left" aria-hidden>
        {text}
        {picture && <img src={picture} alt="" loading="lazy" />}
      </span>
    </button>
  );
}
