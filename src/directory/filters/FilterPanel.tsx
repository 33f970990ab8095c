/*
 * Lays out the filter's controls: an optional bar on desktops, and on phones a full-screen view
 * with the chosen values listed outside it. Nothing is stored here; counts, switches and chosen
 * values are derived from the caller's filter at each render. Changes go back as functions of the
 * filter before, so the switches, the controls and the list of chosen values stay in step.
 */
import type { ProfileField } from '../../core/records/branch';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { findWayOn } from '../../toolkit/lists/findWayOn';
import { Toggle } from '../../toolkit/toggle/Toggle';
import { countChosen, toggleValue } from './directoryFilter';
import { FilterControl, MobileFilterControl } from './FilterControl';
import { FilterOverlay } from './FilterOverlay';
import { ClearAllButton, type FilterProps, getProfileFieldTitle } from './filterParts';
import './filterPanel.css';

interface FilterPanelProps extends FilterProps {
  isOpen: boolean;
  close: () => void;
  fields: ProfileField[];
  /** Those that a switch sets to the reader's own value. */
  ownFields: ProfileField[];
}

/** What people can be filtered by: a bar below the search on desktops, and on phones a view of its own. */
export function FilterPanel({ isOpen, close, fields, ownFields, ...props }: FilterPanelProps) {
  const translate = useTranslate();
  const { filter, setFilter, total } = props;
  // Empties the filter of all fields, which also turns the switches off, as they are read from it.
  const clearAll = <ClearAllButton disabled={!countChosen(filter)} onClick={() => setFilter(() => ({}))} />;
  const switches = ownFields.map((field) => <OwnValueSwitch key={field.slug} field={field} {...props} />);
  // A closed panel shows nothing at all on desktops, whereas phones go on showing the chosen
  // values.
  if (!vel.mobile) {
    if (!isOpen) return null;
    return (
      <section className="filter-panel" aria-label={translate('network.filters')}>
        <div className="filter-controls">
          {fields.map((field) => (
            <FilterControl key={field.slug} field={field} {...props} />
          ))}
          {clearAll}
        </div>
        {switches}
      </section>
    );
  }
  // This is the outermost overlay, so going back and the button that shows the people both end in
  // the same close. The fields' own overlays get it as closeAll.
  return (
    <>
      <ChosenValues {...props} />
      {isOpen && (
        <FilterOverlay
          title={translate('network.filters')}
          action={clearAll}
          total={total}
          onClose={close}
          close={close}
        >
          {switches}
          <div className="filter-rows">
            {fields.map((field) => (
              <MobileFilterControl key={field.slug} field={field} closeAll={close} {...props} />
            ))}
          </div>
        </FilterOverlay>
      )}
    </>
  );
}

/** Shows only people with the reader's own value, or all again. */
function OwnValueSwitch({ field, filter, setFilter }: FilterProps & { field: ProfileField }) {
  const translate = useTranslate();
  const { slug } = field;
  // The caller has to pass only fields for which the reader has a value, because String would turn
  // a missing one into the text "undefined" and filter by it.
  const own = String(authMgr.getUser()?.[slug as keyof User]);
  const chosen = filter[slug] ?? [];
  // The switch is on only if the own value is the sole choice. With Sales as the own value, Sales
  // alone is on, but Sales and IT together are off; switching on then replaces both with Sales,
  // and switching off leaves an empty list.
  const isOn = chosen.length === 1 && chosen[0] === own;
  const label = `${translate('network.my')} ${getProfileFieldTitle(field)}`;
  return (
    <div className="own-value-switch">
      <span aria-hidden="true">{label}</span>
      <Toggle
        label={label}
        status={isOn}
        updateViaProps
        onToggle={() => setFilter((before) => ({ ...before, [slug]: isOn ? [] : [own] }))}
      />
    </div>
  );
}

/** What is chosen, each to be given up with a tap. */
function ChosenValues({ filter, setFilter }: FilterProps) {
  const translate = useTranslate();
  // Makes one entry for each value: a department list of A and B with an empty team list gives two
  // entries, both for department.
  const chosen = Object.entries(filter).flatMap(([slug, values]) => values.map((value) => ({ slug, value })));
  if (!chosen.length) return null;
  const giveUp = (button: HTMLElement, slug: string, value: string) => {
    // The button goes with its value.
    const directory = button.closest<HTMLElement>('.filtered-directory');
    // Has to run before the filter changes, while the button still stands in the document among
    // its neighbours.
    findWayOn(button, '.filters-button, .chosen-values button', directory)();
    // The value is a chosen one, so toggling it takes it out.
    setFilter((before) => toggleValue(before, slug, value));
  };
  // The key joins field and value, because two fields can hold the same value. A value of nothing
  // but spaces is shown as a text for missing data, yet is given up under its real value.
  return (
    <ul className="chosen-values">
      {chosen.map(({ slug, value }) => (
        <li key={`${slug} ${value}`}>
          <button type="button" onClick={({ currentTarget }) => giveUp(currentTarget, slug, value)}>
            {value.trim() ? value : translate('network.no-data')} <Icon name="cancel" />
          </button>
        </li>
      ))}
    </ul>
  );
}
