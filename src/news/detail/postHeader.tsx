/*
 * Builds the header buttons that lead from a post to its editor and its statistics.
 * createPostLinks checks rights and platform first, then makes the edit link before the statistics
 * link, because the latter's icon depends on whether the former exists. The result holds neither,
 * one or both, with statistics in front. What it returns depends on the page's post at the time of
 * the call, so a header has to be refreshed after the post or its rights change.
 */
import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import type { Post } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getAdminLink } from '../../toolkit/admin/getAdminLink';
import { Button } from '../../toolkit/buttons/Button';
import type { HeaderButtonElement } from '../../toolkit/header/HeaderOptions';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { openHere } from '../../toolkit/pages/openHere';
import type { PostPageBase } from './PostPageBase';

/** The ways to a post's editor and its statistics, for those who may use them. */
export function createPostLinks(page: PostPageBase): HeaderButtonElement[] {
  const { post } = page;
  // A post reduced to its id, as takeAway in loadPost leaves it, has no rights and so gets no
  // links.
  if (vel.isPublic || !post?.rights || !authMgr.hasRight('MODIFY', post.rights)) return [];
  // Browsers on iOS can't show the editor yet.
  const canEdit = !appEnvironment.isIOS || vel.native || featureFlags.has('preview');
  const edit = canEdit && createEditLink(page, post);
  // Needs a right on the channel in addition to the one on the post, so somebody may be offered
  // the editor without the statistics.
  const statistics =
    authMgr.hasRight('CONTENT', post.channel?.rights ?? []) &&
    createStatisticsLink(page, post, Boolean(edit));
  // A missing right leaves false here, while createEditLink may also give undefined; neither may
  // reach the header.
  return [statistics, edit].filter((link) => link !== false && link !== undefined);
}

function createEditLink({ id, type, _asOverlay }: PostPageBase, post: Post): HeaderButtonElement | undefined {
  const link = `/admin/plugin/news/${post.channel?.id}/${post.id}/edit`;
  const text = i18n.get('post.admin-link');
  // Collections have no text of their own.
  const long = i18n.get(`post.admin-link.long.${type}`, undefined, i18n.get('post.admin-link.long'));
  // The full editor is offered only to those who have both rights; for others its link stays
  // undefined.
  const mayUseAll =
    authMgr.hasRight('ACCESS_ADMIN') && authMgr.hasRight('CONTENT', post.channel?.rights ?? []);
  // On compact mobile screens a long label of 13 characters gives way to the short text, while one
  // of 12 is kept.
  return getAdminLink({
    link,
    text,
    textLong: vel.mobile && vel.compact && long.length > 12 ? text : long,
    side: vel.mobile ? 'right' : 'left',
    asButton: vel.mobile,
    asOverlay: _asOverlay,
    fullEditorLink: mayUseAll ? link : undefined,
    postID: post.id,
    contentType: 'post',
    postData: post,
    callbackPageID: id,
    trackingEvent: 'edit article (client)',
    trackingData: { article: post.id, channel: post.channel?.id, action: 'start' },
  });
}

function createStatisticsLink({ type }: PostPageBase, post: Post, isSecond: boolean): HeaderButtonElement {
  const text = i18n.get('post.statistics-link');
  const open = () => openStatistics(post.id);
  const element = domUtil.createEl('a', 'statistics-link', null, {
    href: `/content/news/${type ?? 'post'}/${post.id}/statistics`,
  });
  // Mobile headers show the icon alone, so the label goes into aria-label for screen readers. The
  // class right-2 is added when an edit link is there as well.
  if (vel.mobile) {
    element.append(createIcon(IconGlyph.statistics, isSecond ? 'right right-2' : 'right'));
    element.setAttribute('aria-label', text);
  } else element.append(createIcon(IconGlyph.statistics), text);
  // A plain click opens the statistics in place instead of following the href, which still serves
  // ways of opening that send no click event, such as the middle button.
  element.addEventListener('click', (event) => {
    event.preventDefault();
    open();
  });
  // The same button in two forms: the DOM element itself, and a React element attached to it as a
  // property. Both call the same open function, so a change to the label or icon has to be made in
  // both.
  return Object.assign(element, {
    position: 'right' as const,
    componentElement: (
      <Button
        key="statistics"
        className="header-button statistics-link"
        char={IconGlyph.statistics}
        label={text}
        text={vel.mobile ? undefined : text}
        onClick={open}
      />
    ),
  });
}

/** Shows how many people a post has reached. */
function openStatistics(postID: string): void {
  openHere(zarn.load('vel.ui.statistics'), (statistics) => statistics.show({ postID }));
}
