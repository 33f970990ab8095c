import Select from 'react-select';
import { formatEllipsisOptionLabel, selectComponents } from '../../toolkit/select/selectComponents';

export const title = 'Form controls';

const places = [
  'Kassel',
  'Leipzig',
  'A place whose name is far too long for the control in which it is shown',
];

export default function Fields() {
  return (
    <form style={{ display: 'grid', gap: 'var(--space-4)', maxWidth: 360 }}>
      <label>
        First name
        <input defaultValue="Ada" />
      </label>
      <label>
        E-mail address
        <input type="email" placeholder="name@kesmo.example" />
      </label>
      <label>
        Access code
        <input defaultValue="12" aria-invalid aria-describedby="code-error" />
      </label>
      <span id="code-error" style={{ color: 'var(--danger)', fontSize: 'var(--text-s)' }}>
        The code has six digits.
      </span>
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
      <label htmlFor="kit-place">Place</label>
      <Select
        inputId="kit-place"
        components={selectComponents}
        formatOptionLabel={formatEllipsisOptionLabel}
        options={places.map((place) => ({ value: place, label: place }))}
      />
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
  );
}
