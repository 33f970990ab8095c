import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { vel } from '../../core/root/vel';
import { Header } from '../../toolkit/header/Header';
import type { HeaderButton, HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { MobileHeader } from '../../toolkit/header/MobileHeader';
import { getMenuButtons } from '../../toolkit/header/pageButtons';
import { IconButton } from '../../toolkit/icons/IconButton';
import { Example } from '../Example';

export const title = 'Page headers';

const long = 'Health and safety in the assembly halls of Kassel and Leipzig';
const back: HeaderButton = { action: () => undefined };
const save: HeaderButton = { type: 'right custom', text: 'Save', action: () => undefined };
const icon = (text: string, label: string, place = 'right'): HeaderButton => ({
  type: `${place} vel-icon`,
  text,
  label,
});
const menu = () => (vel.mobile ? getMenuButtons() : [null]);

const colours = (accent: string, onAccent: string) =>
  ({ '--accent': accent, '--on-accent': onAccent }) as CSSProperties;

function Bar({ asOverlay = false, ...options }: HeaderOptions) {
  const page = useRef<HTMLDivElement>(null);
  const make = () => new Header({ asOverlay, ...options }).getWidget();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the examples never change.
  useLayoutEffect(() => page.current?.replaceChildren(make()), []);
  return (
    <div
      ref={page}
      className={asOverlay ? 'page overlay' : 'page'}
      style={{ position: 'relative', width: '100%', maxWidth: 'none', padding: 0, zIndex: 0 }}
    />
  );
}

export default function PageHeaders() {
  return (
    <>
      {/* In the client the theme brings the logo. */}
      <style>{'.page-header .logo { background-image: url("/img/icon_transparent_small.png"); }'}</style>
      <Example name="Full page: short, long and no title, with logo">
        <Bar title={{ text: 'News' }} buttons={menu()} />
        <Bar title={{ text: long }} buttons={menu()} />
        <Bar title={{ text: '' }} buttons={menu()} withLogo />
        <Bar title={{ text: long }} buttons={menu()} withLogo />
      </Example>
      <Example name="Overlay: two to four buttons, subtitle">
        <Bar asOverlay title={{ text: 'Ada Lindqvist' }} buttons={[back]} />
        <Bar asOverlay title={{ text: long }} buttons={[back, icon('e', 'Edit')]} />
        <Bar
          asOverlay
          title={{ text: long }}
          buttons={[back, icon('e', 'Edit'), icon('%', 'Statistics', 'right right-2')]}
        />
        <Bar asOverlay title={{ text: 'Night shift' }} subtitle="12 people" buttons={[back, save]} />
        <Bar
          asOverlay
          title={{ text: 'New post' }}
          buttons={[
            { type: 'left custom', text: 'Cancel' },
            { ...save, disabled: true },
          ]}
        />
      </Example>
      <Example name="A title that opens a list">
        <Bar
          type="dropdown-title-header"
          title={{ text: 'All conversations', action: () => undefined }}
          buttons={[...menu(), icon('e', 'New conversation', 'right right-2')]}
        />
      </Example>
      <Example name="On other branch colours">
        <div style={{ width: '100%', ...colours('#ffd400', '#1f2329') }}>
          <Bar title={{ text: 'News' }} buttons={menu()} />
        </div>
        <div style={{ width: '100%', ...colours('#ffffff', '#1f2329') }}>
          <Bar asOverlay title={{ text: 'News' }} buttons={[back, save]} />
        </div>
      </Example>
      <Example name="Of components">
        <MobileHeader
          style={{ width: '100%' }}
          title={long}
          withLogo
          hasUnreads
          onOpenSidebar={() => {}}
          onOpenMenu={() => {}}
        />
        <MobileHeader
          style={{ width: '100%' }}
          title="Filters"
          onBack={() => {}}
          right={
            <IconButton key="trash" className="header-button" name="trash" label="Clear all" type="button" />
          }
        />
      </Example>
    </>
  );
}
