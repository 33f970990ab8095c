/*
 * Puts the page headers side by side in their variants: full page and overlay, short and long
 * titles, different buttons and colours. Most are built by the `Header` class, whose finished
 * element is handed to React through `Element`; the last two are React components. The older and
 * newer markup appear on the same page because a feature flag is switched on just while a newer
 * header is built.
 */
import type { CSSProperties } from 'react';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { Header } from '../../toolkit/header/Header';
import type { HeaderButton, HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { MobileHeader } from '../../toolkit/header/MobileHeader';
import { getMenuButtons } from '../../toolkit/header/pageButtons';
import { IconButton } from '../../toolkit/icons/IconButton';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { Element } from '../Element';
import { Example } from '../Example';

export const title = 'Page headers';

/**
 * Long enough to show how a title behaves when buttons leave it little room.
 */
const long = 'Health and safety in the assembly halls of Kassel and Leipzig';
/**
 * Shared by many samples, so change a copy instead, as the disabled "Save" does with a spread.
 */
const back: HeaderButton = { action: () => undefined };
const save: HeaderButton = { type: 'right custom', text: 'Save', action: () => undefined };
/**
 * The place goes in front of the icon class: "right right-2" gives the type "right right-2
 * vel-icon", which marks a second button on the right.
 */
const icon = (text: string, label: string, place = 'right'): HeaderButton => ({
  type: `${place} vel-icon`,
  text,
  label,
});
/**
 * A function, so that `vel.mobile` is read when the page renders and not when the module loads.
 * Elsewhere the list holds a single null, which keeps the first slot taken when more buttons are
 * spread in after it.
 */
const menu = () => (vel.mobile ? getMenuButtons() : [null]);

/**
 * Keeps a page inside its example instead of letting it cover the screen. The position together
 * with a z-index of 0 forms a stacking context, so layers within a header cannot rise above the
 * rest of the kit.
 */
const wide: CSSProperties = { position: 'relative', width: '100%', maxWidth: 'none', padding: 0, zIndex: 0 };
/**
 * React's style type does not know custom properties, hence the cast. Set on a wrapper, the two
 * variables are inherited by the headers inside and leave the others alone.
 */
const colours = (accent: string, onAccent: string) =>
  ({ '--accent': accent, '--on-accent': onAccent }) as CSSProperties;

/**
 * `asOverlay` is needed twice, for the class of the surrounding page and for the header itself, so
 * it is taken out of the options and passed on again. Without it the header counts as a full page.
 */
function Bar({ asOverlay = false, ...options }: HeaderOptions) {
  return (
    <Element
      className={asOverlay ? 'page overlay' : 'page'}
      style={wide}
      make={() => new Header({ asOverlay, ...options }).getWidget()}
    />
  );
}

/** A header of plain elements in a branch that has the newer one. */
function makeNewerHeader(options: HeaderOptions): HTMLElement {
  // The flag must be set before the header is constructed and cleared once its element exists. All
  // of this runs synchronously, so no other header can be built in between and pick up the newer
  // markup. The options are spread last and could override `bypassComponents`.
  featureFlags.setDeployedFlags(['accessibility_header']);
  const header = new Header({ bypassComponents: true, ...options }).getWidget();
  featureFlags.setDeployedFlags([]);
  return header;
}

/**
 * The overlay samples go from one button to three, since the room left for the title depends on
 * them. Yellow and white as accents come with dark text, to show headers on light branch colours.
 * The newer headers are created by `makeNewerHeader` inside `make` rather than by `Bar`, because
 * the flag has to surround their construction.
 */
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
        <Bar asOverlay title={{ text: long }} buttons={[back, icon(IconGlyph.edit2, 'Edit')]} />
        <Bar
          asOverlay
          title={{ text: long }}
          buttons={[
            back,
            icon(IconGlyph.edit2, 'Edit'),
            icon(IconGlyph.statistics, 'Statistics', 'right right-2'),
          ]}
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
          buttons={[...menu(), icon(IconGlyph.edit2, 'New conversation', 'right right-2')]}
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
      <Example name="Newer, of plain elements">
        <Element
          className="page"
          style={wide}
          make={() => makeNewerHeader({ title: { text: long }, buttons: menu(), withLogo: true })}
        />
        <Element
          className="page overlay"
          style={wide}
          make={() => makeNewerHeader({ title: { text: long }, buttons: [back, save], asOverlay: true })}
        />
      </Example>
      <Example name="Of components">
        <div className="page" style={wide}>
          <MobileHeader title={long} withLogo hasUnreads onOpenSidebar={() => {}} onOpenMenu={() => {}} />
        </div>
        <div className="page" style={wide}>
          <MobileHeader
            title="Filters"
            onBack={() => {}}
            right={
              <IconButton
                key="trash"
                className="header-button"
                name="trash"
                label="Clear all"
                type="button"
              />
            }
          />
        </div>
      </Example>
    </>
  );
}
