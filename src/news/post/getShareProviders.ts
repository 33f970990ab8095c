/*
 * Turns a post and its address into one ready link for each service. Every value is encoded before
 * it is joined into a query, and the post's own words go to Twitter and LinkedIn only if the
 * shared address is that of the post.
 */
import { i18n } from '../../core/texts/i18n';
import { limitText } from '../../toolkit/text/limitText';
import type { PostModel } from './PostModel';

/** A service that takes shared posts. */
export interface ShareProvider {
  id: 'facebook' | 'twitter' | 'linkedin' | 'email';
  text: string;
  link: string;
}

const encode = encodeURIComponent;

/** The services to which a post can be sent from a browser, each with the address that does it. */
export function getShareProviders(post: PostModel, url: string): ShareProvider[] {
  const address = encode(url);
  // The limit comes before the encoding, since a cut afterwards could split an escape such as %20.
  const subject = encode(limitText(post.shareSubject, 200));
  const say = (length: number) => encode(post.shareContent({ length }));
  const isPost = post.shareUrlPointsToSelf;
  const tweet = isPost ? `&text=${say(100)}` : '';
  const article = isPost ? `&title=${subject}&summary=${say(256)}` : '';
  // The address is encoded already and so stays outside the call; encoding it again would turn %3A
  // into %253A.
  const mail = `subject=${subject}&body=${encode(i18n.get('post.share.email'))}${address}`;
  const links = {
    facebook: `https://www.facebook.com/sharer/sharer.php?u=${address}`,
    twitter: `https://twitter.com/intent/tweet?url=${address}${tweet}`,
    linkedin: `https://www.linkedin.com/shareArticle?url=${address}${article}`,
    email: `mailto:?${mail}`,
  };
  // The keys do double duty: email is the id and also completes the text key
  // post.share.provider.email. Their order above is the order of the result.
  return Object.entries(links).map(([id, link]) => ({
    id: id as ShareProvider['id'],
    text: i18n.get(`post.share.provider.${id}`),
    link,
  }));
}
