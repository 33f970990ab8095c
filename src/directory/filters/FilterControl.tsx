/*
 * Lets people filter by one profile field, in a drop-down list or in an overlay for phones. Both
 * forms take their title, count and clear button from one hook and leave the choosing to
 * ValuePicker. The filter itself belongs to the caller and is changed through setFilter; only
 * whether the values are open is kept here.
 */
import { useState } from 'react';
import type { ProfileField } from '../../core/records/branch';
import { Icon } from '../../toolkit/icons/Icon';
import { useComponentVisible } from '../../toolkit/ui/useComponentVisible';
import { countChosen } from './directoryFilter';
import { FilterOverlay } from './FilterOverlay';
import { ClearAllButton, CountBadge, type FilterProps, getProfileFieldTitle } from './filterParts';
import { ValuePicker } from './ValuePicker';
import './filterControl.css';

interface FilterControlProps extends FilterProps {
  field: ProfileField;
}

const useField = ({ field, filter, setFilter }: FilterControlProps) => {
  const { slug } = field;
  // Counts this field's values only; the number feeds the badge and disables the clear button at
  // 0.
  const count = countChosen(filter, slug);
  // Clearing puts an empty list in place of the field's values and leaves the other fields alone:
  // department A with team B becomes an empty department with team B. An empty list adds no
  // condition to the server's filter.
  return {
    title: getProfileFieldTitle(field),
    count,
    clear: (
      <ClearAllButton disabled={!count} onClick={() => setFilter((before) => ({ ...before, [slug]: [] }))} />
    ),
  };
};

/** Opens the values of a field in a list below it. */
export function FilterControl(props: FilterControlProps) {
  const { title, count, clear } = useField(props);
  const { anchor, ref, isComponentVisible, setIsComponentVisible } = useComponentVisible<
    HTMLDivElement,
    HTMLButtonElement
  >({ eventName: 'mousedown' });
  // The picker exists only while the list is open, so its search term is empty again at each
  // opening, and takesFocus puts the cursor into its search field.
  return (
    <div className="filter-control">
      <button
        ref={anchor}
        type="button"
        aria-expanded={isComponentVisible}
        onClick={() => setIsComponentVisible(!isComponentVisible)}
      >
        <CountBadge count={count}>
          <span className="label-title">{title}</span>
        </CountBadge>
        <Icon name={isComponentVisible ? 'upArrow' : 'down'} />
      </button>
      {isComponentVisible && (
        <div ref={ref} className="value-drop-down" role="dialog" aria-label={title}>
          <ValuePicker {...props} title={title} clear={clear} takesFocus />
        </div>
      )}
    </div>
  );
}

/** The same on phones, where the values fill the screen. */
export function MobileFilterControl({ closeAll, ...props }: FilterControlProps & { closeAll: () => void }) {
  // closeAll is taken out of the props above, so the rest can be handed on to the picker as it is.
  const { title, count, clear } = useField(props);
  const [isOpen, setOpen] = useState(false);
  // There are two ways out: onClose shuts this overlay and leads back to the list of fields, while
  // closeAll shuts the whole filter view. The picker gets an empty title, since the header already
  // names the field.
  return (
    <>
      <button type="button" className="filter-row" onClick={() => setOpen(true)}>
        <CountBadge count={count}>{title}</CountBadge>
        <Icon name="rightArrow" />
      </button>
      {isOpen && (
        <FilterOverlay
          title={title}
          action={clear}
          total={props.total}
          onClose={() => setOpen(false)}
          close={closeAll}
        >
          <ValuePicker {...props} title="" />
        </FilterOverlay>
      )}
    </>
  );
}
