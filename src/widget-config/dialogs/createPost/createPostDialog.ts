/*
 * Describes the dialog of the invitation to post: its texts, the conversion between stored values
 * and form, and the rules. Everything about the news source is spread in from shared helpers, and
 * this code adds the position on phones and the prompt. A stored position is read through
 * `readType`, both when the form opens and when it is saved.
 */
import { string } from 'yup';
import { type CreatePost, CreatePostWidgetType } from '../../../content/widgets/createPost/CreatePost';
import { keepStored } from '../../frame/keepStored';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import {
  fromNewsSource,
  type NewsSourceForm,
  newsSourceMessages,
  newsSourceRules,
  toNewsSource,
} from '../newsSource/newsSource';
import { CreatePostWidgetConfig, hints } from './CreatePostWidgetConfig';

interface CreatePostForm extends NewsSourceForm {
  /** How it shows on phones. */
  type?: string;
  /**
   * Storage calls this `text`; `toForm` and `fromForm` translate between the two names.
   */
  promptText?: string;
}

/**
 * Reading, saving and checking share these two, so the form never opens with a position that its
 * own rule refuses.
 */
const { Field, Fab } = CreatePostWidgetType;

/** To phones, everything else is the round button. */
const readType = (type?: string): string | undefined => (type === Field ? Field : Fab);

/** Sets up an invitation to write a post. */
export const createPostDialog: WidgetDialog<CreatePostForm, ValuesOf<typeof CreatePost>> = {
  heading: 'Create Post Widget',
  width: 640,
  messages: {
    ...newsSourceMessages('widgets.config.create-post'),
    'Create Post Widget': 'widgets.config.create-post.heading',
    Settings: 'widgets.config.create-post.settings',
    'Post to': 'widgets.config.create-post.post-to.label',
    [hints.source.content]: 'widgets.config.create-post.post-to.tooltip',
    [hints.source.ariaLabel]: 'widgets.config.create-post.post-to.tooltip-aria',
    'Prompt Text': 'widgets.config.create-post.prompt-text.label',
    [hints.prompt.content]: 'widgets.config.create-post.prompt-text.tooltip',
    [hints.prompt.ariaLabel]: 'widgets.config.create-post.prompt-text.tooltip-aria',
    'Widget Position on Mobile': 'widgets.config.create-post.position-on-mobile.label',
    [hints.position.content]: 'widgets.config.create-post.position-on-mobile.tooltip',
    [hints.position.ariaLabel]: 'widgets.config.create-post.position-on-mobile.tooltip-aria',
    'Anchored on Page': 'widgets.config.create-post.position-on-mobile.anchored',
    'Hovers as Overlay': 'widgets.config.create-post.position-on-mobile.overlay',
  },

  // A new widget has no values, so its position stays undefined and nothing is chosen beforehand.
  // An existing one with a missing or unknown type opens as `Fab`.
  toForm: (values) => ({
    ...toNewsSource(values),
    type: values && readType(values.type),
    promptText: values?.text,
  }),

  // `keepStored` gets `readType` as well, because what the form shows may differ from what is
  // stored: a missing type, for example, has become `Fab` in the form.
  fromForm: (form, values) => ({
    ...fromNewsSource(form),
    type: keepStored(values)('type', form.type, readType),
    text: form.promptText,
  }),

  // `mobileVisibility` isn't a field of this form's own interface but one of the common settings
  // checked along with it. With it on, an undefined `type` is refused; with it off, the same value
  // passes. The prompt may stay blank.
  getRules: (translate) => ({
    ...newsSourceRules(translate),
    type: string()
      .oneOf([Field, Fab])
      .label(translate('Widget Position on Mobile'))
      .when('mobileVisibility', ([isOnPhones], type) => (isOnPhones ? type.required() : type)),
    promptText: string(),
  }),

  Fields: CreatePostWidgetConfig,
};
