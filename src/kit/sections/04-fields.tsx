/*
 * Shows the form controls in their states: empty, filled, invalid, disabled and chosen. The native
 * fields start from default values and keep what is typed in the browser, so the component needs
 * no state or handlers.
 */
import Select from 'react-select';
import { SearchInput } from '../../toolkit/search/SearchInput';
import { getDropdownSelectProps } from '../../toolkit/select/selectComponents';
import { FormErrorText } from '../../toolkit/theme/FormErrorText';

export const title = 'Form controls';

/**
 * The last name is long on purpose, to show how the control copes with text wider than itself.
 */
const places = [
  'Kassel',
  'Leipzig',
  'A place whose name is far too long for the control in which it is shown',
];

/**
 * Most fields sit inside their label, which names them without an id. The select component is tied
 * to its label by `inputId` instead, so both ids must match. The same holds for the invalid field
 * and its error text: `aria-describedby` has to name the id of the message. The two radio buttons
 * share the name "layout", so that choosing one clears the other.
 */
export default function Fields() {
  return (
    <div style={{ display: 'grid', gap: 'var(--space-4)', maxWidth: 360 }}>
      <SearchInput placeholder="Search Kesmo One" initialValue="Heat pump" />
      <form style={{ display: 'grid', gap: 'var(--space-4)' }}>
        <label>
          First name
          <input defaultValue="Ada" />
        </label>
        <label>
          E-mail address
          <input type="email" placeholder="name@kesmo.example" />
        </label>
        <div>
          <label>
            Access code
            <input defaultValue="12" aria-invalid aria-describedby="code-error" />
          </label>
          <FormErrorText id="code-error">The code has six digits.</FormErrorText>
        </div>
        <label>
          Department
          <select>
            <option>Logistics</option>
            <option>Assembly</option>
          </select>
        </label>
        <label>
          Message
          <textarea rows={3} />
        </label>
        <label>
          Personnel number
          <input defaultValue="4711" disabled />
        </label>
        <div>
          <label htmlFor="kit-place">Place</label>
          <Select
            inputId="kit-place"
            {...getDropdownSelectProps({
              preselectFirstOption: true,
              options: places.map((place) => ({ value: place, label: place })),
            })}
          />
        </div>
        <label>
          <input type="checkbox" defaultChecked /> Notify me by e-mail
        </label>
        <label>
          <input type="radio" name="layout" defaultChecked /> Big pictures
        </label>
        <label>
          <input type="radio" name="layout" /> Small pictures
        </label>
      </form>
    </div>
  );
}
