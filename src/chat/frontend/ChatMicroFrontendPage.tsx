/*
 * Shows the separately built chat as a page of the client and registers that page under its module
 * name. The page's render() derives properties from the page itself and gives them to
 * SeparateChat, which adds whether there are unread messages and passes all of it to
 * MicroFrontend. On phones a header of its own is drawn above the chat, and the page's usual
 * header update is skipped.
 */
import { Suspense, useEffect, useMemo, useState } from 'react';
import styled from 'styled-components';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { shouldShowUnreadBadge } from '../../toolkit/header/badges';
import { MobileHeader } from '../../toolkit/header/MobileHeader';
import { Loader } from '../../toolkit/loader/Loader';
import { MenuItemComponentPage } from '../../toolkit/pages/MenuItemComponentPage';
import { getChatProperties } from './getChatProperties';
import { MicroFrontend } from './MicroFrontend';

/** What the chat draws may lie over it. */
const StyledHeader = styled(MobileHeader)`
  z-index: 0;
`;

function SeparateChat({ properties }: { properties: object }) {
  // The function itself is passed, so React calls it for the first render only.
  const [sidebarHasUnreads, setUnreads] = useState(shouldShowUnreadBadge);
  // MicroFrontend hands everything to the chat anew whenever it gets another object. The memo
  // keeps the same one while neither the properties nor the flag change.
  const all = useMemo(() => ({ ...properties, sidebarHasUnreads }), [properties, sidebarHasUnreads]);

  useEffect(() => {
    // Desktops don't subscribe, so there the flag keeps its first value. On phones the function
    // that on() returns ends the subscription at unmount.
    if (!vel.mobile) return;
    return unreadCountService.on('hasUnreadsChanged', () => setUnreads(shouldShowUnreadBadge()));
  }, []);

  const chat = (
    <Suspense fallback={<Loader />}>
      <MicroFrontend name="chat" className={vel.mobile ? undefined : 'scroller'} properties={all} />
    </Suspense>
  );
  if (!vel.mobile) return <div className="page-content">{chat}</div>;
  // Taken off the manager like this, both functions are called without it as their "this" and must
  // not depend on it.
  const { openSidebar, openMenu } = navigationMgr;
  return (
    <>
      <StyledHeader onOpenSidebar={openSidebar} onOpenMenu={openMenu} />
      {chat}
    </>
  );
}

interface ChatMicroFrontendOptions {
  /** Below this address, the chat has addresses of its own. */
  basePath: string;
  defaultConversation?: { id: string; kind?: string };
  installation?: Installation;
}

/** Shows the chat that the branch has built and serves itself. */
export class ChatMicroFrontendPage extends MenuItemComponentPage {
  readonly basePath: string;
  readonly defaultConversation?: ChatMicroFrontendOptions['defaultConversation'];

  constructor({ basePath, defaultConversation, installation }: ChatMicroFrontendOptions) {
    super('chat');
    this.basePath = basePath;
    this.defaultConversation = defaultConversation;
    this.installation = installation;
  }

  override get classNames(): string {
    return 'new-chat';
  }

  /** On phones the chat brings its own header. */
  override updateHeader(): void {
    if (!vel.mobile) super.updateHeader();
  }

  override render() {
    return <SeparateChat properties={getChatProperties(this)} />;
  }

  /** Without its menu item, the chat does what it can. */
  override renderError() {
    return this.render();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    ChatMicroFrontendPage: typeof ChatMicroFrontendPage;
  }
}
// This runs on import, so the module has to be loaded before the registry can offer the page. The
// name must match the key declared above.
zarn.setModule('ChatMicroFrontendPage', ChatMicroFrontendPage);
