import type { ComponentProps, MouseEvent } from 'react';
import { Icon } from '../../toolkit/icons/Icon';
import type { IconName } from '../../toolkit/icons/IconGlyph';
import { Loader } from '../../toolkit/loader/Loader';
import './socialFooter.css';

interface SocialActionButtonProps {
  className: string;
  icon: IconName;
  label: string;
  onClick: (event: MouseEvent) => void;
  /** The action runs, so that another click does nothing. */
  loading?: boolean;
  /** False shows the icon alone. */
  showLabel?: boolean;
  /** Whether what the button switches is on; other buttons leave it out. */
  checked?: boolean;
}

const spinner = { radius: 3, length: 3, width: 1.5, lines: 10 };

/** One of the actions below a post. */
export function SocialActionButton(props: SocialActionButtonProps) {
  const { className, icon, label, onClick, loading = false, showLabel = true, checked } = props;
  return (
    <StyledSocialButton
      className={className}
      role={checked === undefined ? undefined : 'switch'}
      aria-checked={checked}
      aria-label={showLabel ? undefined : label}
      // A disabled button would lose the keyboard's focus.
      aria-disabled={loading || undefined}
      onClick={loading ? undefined : onClick}
    >
      {loading ? (
        <Loader className="news-feed-post-social-action-loader" spinOptions={spinner} />
      ) : (
        <Icon name={icon} />
      )}
      {showLabel && <span className="description">{label}</span>}
    </StyledSocialButton>
  );
}

/** One action below a post, such as liking it. */
export function StyledSocialButton({ className, ...props }: ComponentProps<'button'>) {
  return <button type="button" className={`social-button light no-styles ${className}`} {...props} />;
}
