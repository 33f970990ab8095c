import type { ComponentProps } from 'react';
import './socialFooter.css';

/** One action below a post, such as liking it. */
export function StyledSocialButton({ className, ...props }: ComponentProps<'button'>) {
  return <button type="button" className={`social-button light no-styles ${className}`} {...props} />;
}
