import type { ComponentProps } from 'react';
import './socialFooter.css';

/** The row of actions below a post. */
export function StyledSocialButtonBar(props: ComponentProps<'div'>) {
  return <div className="news-feed-post-social-actions" {...props} />;
}
