/*
 * Builds the fields of a form for one kind of content, without rendering them. What a field is
 * told comes in layers: the stored values and texts gathered by `describe`, then what suits the
 * kind of field, then the caller's options, and a later layer wins. Where a post can have a
 * picture or a video, `media` settles which fields there are and which of them is required.
 */
import { featureFlags } from '../../core/environment/featureFlags';
import { i18n } from '../../core/texts/i18n';
import { getMaxVideoUploadSizeString } from '../../toolkit/text/uploadLimits';
import { ImageField } from '../mediaFields/ImageField';
import { PrimaryMediaField } from '../mediaFields/PrimaryMediaField';
import { VideoField } from '../mediaFields/VideoField';
import { RichTextField } from '../richText/RichTextField';
import type { EditorField, FieldOptions, FieldOwner } from './EditorField';
import type { FormOptions } from './FormOptions';
import { getContentsBySlug } from './fieldContents';
import { MultiLineTextField, TextField } from './TextField';

/** Makes fields of one kind of content, whose texts stand under one key. */
export class FieldMaker {
  constructor(
    readonly options: FormOptions,
    private readonly parentForm: FieldOwner,
    private readonly key: string,
  ) {}

  /** What all fields are told; the field's own options come after it. */
  private describe<Value>(slug: string, isRich = false): FieldOptions<Value> & { placeholder?: string } {
    // `isRich` has to agree with how `Form` picks values on a refresh, where it is true for each
    // `RichTextField`; otherwise a field would begin with values read in another way than later
    // ones.
    return {
      slug,
      contents: getContentsBySlug<Value>(slug, this.options.contents ?? {}, isRich),
      headline: this.say(slug),
      placeholder: this.say(`${slug}.placeholder`),
      parentForm: this.parentForm,
    };
  }

  text(slug: string, options: Partial<ConstructorParameters<typeof TextField>[0]> = {}): TextField {
    // An option that is given as undefined also wins over the described one, so it takes a
    // headline or placeholder away.
    return new TextField({ ...this.describe(slug), ...options });
  }

  multiLineText(slug: string, options: { required?: boolean } = {}): MultiLineTextField {
    return new MultiLineTextField({ ...this.describe(slug), preventEnter: true, ...options });
  }

  richText(
    options: Partial<ConstructorParameters<typeof RichTextField>[0]>,
    slug = 'content',
  ): RichTextField {
    const { onUpdate, minRichTextHeight, autoFocusRichText, onRichTextFocus } = this.options;
    return new RichTextField({
      ...this.describe(slug, true),
      contentMode: this.options.contentType,
      onUpdate,
      minHeight: minRichTextHeight,
      autoFocus: autoFocusRichText,
      onFocus: onRichTextFocus,
      ...options,
    });
  }

  image(options: Partial<ConstructorParameters<typeof ImageField>[0]> = {}): ImageField {
    return new ImageField({
      ...this.describe('image'),
      tooltip: this.say('image.tooltip'),
      uploadType: 'article',
      ...options,
    });
  }

  /**
   * The picture or video of a post, with the slug of the field that shows it. Branches without the newer news have
   * pictures only.
   */
  media(required: boolean): { slug: string; fields: EditorField[] } {
    const hasVideos = featureFlags.has('ostrelan_news_feed');
    // With videos, the picture alone must not be required, since a video will do as well. For
    // `required` = true, the flag moves the demand from this field to the chooser.
    const imageField = this.image({ allowCropping: true, required: required && !hasVideos });
    if (!hasVideos) return { slug: imageField.slug, fields: [imageField] };
    const videoField = new VideoField({
      ...this.describe('video'),
      editBtnText: this.say('video.edit'),
      tooltip: this.say('video.tooltip', getMaxVideoUploadSizeString()),
    });
    const chooser = new PrimaryMediaField({
      slug: 'primaryMedia',
      headline: this.say('media.primary'),
      switchLabel: this.say('media.primary.switch-label'),
      imgBtnText: this.say('media.primary.image'),
      videoBtnText: this.say('media.primary.video'),
      imageField,
      videoField,
      required,
      parentForm: this.parentForm,
    });
    // All three are returned because the values lie in the first two. The chooser stands last, so
    // whoever goes through the list in order has updated both before the chooser shows them.
    return { slug: chooser.slug, fields: [imageField, videoField, chooser] };
  }

  /** A text of this kind of content; some fields have no headline or placeholder. */
  private say(key: string, parameter?: string): string | undefined {
    // An empty text becomes undefined, so that the field counts it as none.
    return i18n.get(`${this.key}.${key}`, parameter, '') || undefined;
  }
}
