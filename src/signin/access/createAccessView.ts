import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { sanitize } from '../../core/dom/sanitize';
import { localFilePath } from '../../core/environment/localFilePath';
import { i18n } from '../../core/texts/i18n';
import { openLink } from '../../toolkit/links/openLink';
import { buildLegalLinks } from '../entrance/buildFrame';
import { getBranchTitle, isEmailField } from '../entrance/demandedFields';
import { FloatingLabelField, type FloatingLabelFieldOptions } from '../onboarding/FloatingLabelField';
import './access.css';

const { createEl } = domUtil;

export type ViewName = 'access-code' | 'complete-profile' | 'group-chooser' | 'success';

interface ViewOptions {
  title?: string;
  description?: string;
  inputs?: Omit<FloatingLabelFieldOptions, 'label'>[];
  /** A ready form, or what else the view consists of. */
  form?: HTMLElement;
  /** Runs when the form is submitted, for which there is a button then. */
  submit?: (event: Event) => void;
}

/** One of the views of which the page shows one at a time. */
export interface AccessView {
  name: ViewName;
  widget: HTMLElement;
  form: HTMLElement;
  fields: FloatingLabelField[];
  button?: HTMLButtonElement;
}

/** Builds a view; its texts follow from its name unless they are given. */
export function createAccessView(name: ViewName, options: ViewOptions): AccessView {
  const { inputs = [], submit } = options;
  const widget = createEl('div', `view ${name} entrance-container`);
  const image = `url("${localFilePath('img/logo_en.svg')}")`;
  createEl('div', 'logo', null, { style: `background-image: ${image}` }, widget);
  const form = options.form ?? createEl('form', null, null, { method: 'post', novalidate: '' });
  form.classList.add('view-form');
  const title = options.title ?? i18n.get(`signin.${name}.title`);
  const description = options.description ?? i18n.get(`signin.${name}.description`);
  if (description.trim()) form.prepend(element('p', 'view-description', [description]));
  if (title.trim()) form.prepend(element('h2', 'view-title', [title]));
  widget.append(form);

  const fields = inputs.map((input) => {
    const key = `signin.${name}.field.${isEmailField(input.slug) ? 'email' : input.slug}`;
    const label = i18n.get(`${key}.label`, undefined, getBranchTitle(input.slug));
    const placeholder = i18n.get(`${key}.placeholder`, undefined, label);
    return new FloatingLabelField({ label, placeholder, ...input }, form);
  });
  const view: AccessView = { name, widget, form, fields };
  if (submit) {
    const text = i18n.get(`signin.${name}.button.submit`);
    view.button = element('button', 'clickable', [text], { type: 'submit' });
    form.append(view.button);
    form.addEventListener('submit', submit);
  }

  const help = createEl('div', 'help help-link-container', sanitize(i18n.get('signin.help')), null, widget);
  domUtil.on(help, 'click', 'a', (event) => openLink(null, event));
  buildLegalLinks('legal', widget);
  return view;
}
