import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph, type IconName } from '../../toolkit/icons/IconGlyph';
import { injectIconFont } from '../../toolkit/icons/injectIconFont';
import { LoginField, uncorrected } from '../entrance/LoginField';
import './floatingLabelField.css';

export interface FloatingLabelFieldOptions {
  /** Name of a picture; formats of inputs have one too. */
  icon?: string;
  label: string;
  /** Shows while the field is empty, in place of the label. */
  placeholder?: string;
  /** Help below the field. */
  description?: string;
  /** Type of the input; others than "email" and "password" count as text. */
  type?: string;
  /** The password can be shown. */
  revealable?: boolean;
  slug: string;
  /** Name of the input, by default the slug. */
  name?: string;
  value?: string;
  disabled?: boolean;
  required?: boolean;
  /** The field isn't shown, and its value still counts. */
  hidden?: boolean;
  /** Leaves what is typed as it is, for names that no dictionary knows. */
  preventCorrections?: boolean;
  classes?: string;
  /** Further attributes of the input. */
  fieldParams?: Record<string, string>;
}

/** A field whose label lies on its edge as soon as it is filled. */
export class FloatingLabelField extends LoginField {
  constructor(options: FloatingLabelFieldOptions, parent: Element) {
    const { slug, name = slug, type = 'text', icon, description, required = false } = options;
    super(name, {
      ...options,
      type: type === 'email' || type === 'password' ? type : 'text',
      title: options.label,
      attributes: {
        ...(options.preventCorrections && uncorrected),
        ...options.fieldParams,
      },
    });
    const { group, field } = this;
    group.classList.add('floating-label-field', ...(options.classes?.split(' ') ?? []));
    group.classList.toggle('with-icon', Boolean(icon));
    if (icon) this.addIcon(icon);
    if (description?.trim()) this.addDescription('description', description);
    this.required = required;
    field.addEventListener('input', this.followValue);
    this.followValue();
    parent.append(group);
  }

  get field(): HTMLInputElement {
    return this.input;
  }

  get required(): boolean {
    return this.field.required;
  }

  set required(isRequired: boolean) {
    this.field.required = isRequired;
  }

  /** What was typed; soft keyboards put a blank after the words that they complete. */
  getValue(): string {
    const { value } = this.field;
    return this.definition.type === 'password' ? value : value.trim();
  }

  setValue(value: string): void {
    this.field.value = value;
    this.followValue();
  }

  dispose(): void {
    this.field.removeEventListener('input', this.followValue);
    this.group.remove();
  }

  private readonly followValue = (): void => {
    this.group.classList.toggle('empty', !this.field.value);
  };

  private addIcon(icon: string): void {
    injectIconFont(document);
    const glyph = Object.hasOwn(IconGlyph, icon) ? IconGlyph[icon as IconName] : IconGlyph.text;
    this.field.before(createIcon(glyph, 'field-icon'));
  }
}
