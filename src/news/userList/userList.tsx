import { useEffect, useRef } from 'react';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { handleContentLinkClick } from '../../toolkit/frame/handleContentLinkClick';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { fillUserList, type UserListKind } from './fillUserList';
import './userList.css';

interface UserListData extends PageData {
  /** The post, or the comment whose likes are listed. */
  postID: string;
  type: UserListKind;
}

function UserList({ postID, type }: UserListData) {
  const list = useRef<HTMLDivElement>(null);
  useEffect(() => {
    return fillUserList({ kind: type, id: postID, list: list.current as HTMLElement });
  }, [postID, type]);
  // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the links inside are clicked.
  return <div ref={list} className="user-list" onClick={handleContentLinkClick} />;
}

/** Who liked a post or a comment, or took note of a post: a page on phones, a dialog elsewhere. */
class UserListPage extends ComponentPage {
  private data?: UserListData;

  override show(data: UserListData): Promise<void> {
    this.data = data;
    this.title = i18n.get(`userList.${data.type}.title`);
    return super.show(data);
  }

  protected override getDialog() {
    const type = this.data?.type;
    return {
      cssClass: `dialog-user-list dialog-user-list-${type}`,
      headline: i18n.get(`userList.${type}.dialog.title`),
      okButtonText: i18n.get('userList.close'),
      okButtonClass: 'light',
    };
  }

  override render() {
    return this.data && <UserList {...this.data} />;
  }
}

export const userList = new UserListPage('userList');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.userList': typeof userList;
  }
}
zarn.setModule('vel.ui.userList', userList);
