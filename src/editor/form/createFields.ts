/*
 * Turns a content type into its fields and their arrangement. createFields looks the type up in
 * contentKinds and hands its create function a FieldMaker that carries the form's options, the
 * owner and the beginning of the text keys. What comes back are two separate orders, joined by
 * slugs: `fields` is the order of filling, `layout` the order on the screen. Conditional fields
 * may be false and are filtered out at the end, while their slugs can stay in the layout.
 */
import { featureFlags } from '../../core/environment/featureFlags';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getMaxFileUploadSize } from '../../toolkit/text/uploadLimits';
import { EditorContentType } from './EditorContentType';
import type { EditorField, FieldOwner } from './EditorField';
import { FieldMaker } from './FieldMaker';
import type { FormOptions } from './FormOptions';

/** Slugs from top to bottom; a list stands in one row. What names no field is passed over. */
export type FieldLayout = (string | string[])[];

/** The fields of one kind of content. */
interface FieldSet {
  /** In the order in which they are filled; a field that others are part of comes after them. */
  fields: (EditorField | false)[];
  /**
   * Holds slugs instead of fields, so a conditional field can be listed in any case: without a
   * `kicker` field, its entry renders nothing.
   */
  layout: FieldLayout;
}

interface ContentKind {
  /** What the keys of all its texts begin with. */
  key: string;
  /**
   * Runs anew for each form, so two forms share no field set, and conditions are judged with the
   * options of that form.
   */
  create: (make: FieldMaker) => FieldSet;
}

/**
 * A function, so that the flag is asked when a form is created and not once when the module loads.
 */
const hasPostFields = () => featureFlags.has('ostrelan_post_fields');

/**
 * Partial, because a content type may have no entry; createFields throws for such a type.
 */
const contentKinds: Partial<Record<EditorContentType, ContentKind>> = {
  [EditorContentType.ArticlePost]: {
    key: 'editor.article-post',
    // The media come first because they yield two things: the fields to spread into the list and
    // the slug under which the layout places them. The inner list puts them and the teaser into
    // one row, which renderFields marks with an item count of 2.
    create: (make) => {
      const media = make.media(false);
      return {
        fields: [
          hasPostFields() && make.text('kicker'),
          make.text('title', { required: true }),
          ...media.fields,
          make.multiLineText('teaser'),
          hasPostFields() && make.text('imageCaption'),
          make.richText({
            enableWidgetsToolbarButtons:
              featureFlags.has('intranet_content_widgets') && featureFlags.has('dynamic_page_widgets'),
          }),
        ],
        layout: ['kicker', 'title', [media.slug, 'teaser'], 'imageCaption', 'content'],
      };
    },
  },
  [EditorContentType.PicturePost]: {
    key: 'editor.picture-post',
    // Here the title is the text below the picture: it is required, may take several lines and
    // stands last, both in filling and on the screen.
    create: (make) => {
      const media = make.media(true);
      return {
        fields: [
          hasPostFields() && make.text('kicker'),
          ...media.fields,
          hasPostFields() && make.text('imageCaption'),
          make.multiLineText('title', { required: true }),
        ],
        layout: ['kicker', media.slug, 'imageCaption', 'title'],
      };
    },
  },
  [EditorContentType.UpdatePost]: {
    key: 'editor.update-post',
    // There is no title field, because collectContents derives the title and the teaser of an
    // update from its text. It looks for that text under `content`, so the slug has to stay.
    create: (make) => ({
      fields: [make.richText({ mediaBox: true, required: true })],
      layout: ['content'],
    }),
  },
  [EditorContentType.StaticPage]: {
    key: 'editor.static-page',
    // Hands the page's settings, their listener and the preview path on from the form's options.
    // In this table no other kind passes them.
    create: (make) => {
      const { installationConfig, onAdditionalDataChanged, contentPageLink } = make.options;
      const page = { installationConfig, onAdditionalDataChanged, contentPageLink };
      return {
        fields: [make.richText({ extended: true, enableWidgetsToolbarButtons: true, ...page })],
        layout: ['content'],
      };
    },
  },
  [EditorContentType.RichText]: {
    key: 'editor.rich-text',
    create: (make) => ({
      fields: [make.richText({ extended: true, required: true })],
      layout: ['content'],
    }),
  },
  [EditorContentType.Comment]: {
    key: 'editor.comment',
    create: (make) => ({
      fields: [
        make.richText({
          headline: undefined,
          required: true,
          accessor: make.options.accessor,
          onUpdate: undefined,
        }),
      ],
      layout: ['content'],
    }),
  },
  [EditorContentType.NewsExport]: {
    key: 'plugin.news.export.meta.editor',
    create: (make) => ({
      fields: [
        make.text('title', { required: true }),
        make.image({ uploadType: 'simple', useMediaAPI: true, autoUpdatePreview: true }),
        make.richText(
          { headline: i18n.get('plugin.news.export.meta.editor.content'), minHeight: 150 },
          'imprint',
        ),
      ],
      layout: ['title', 'image', 'imprint'],
    }),
  },
  [EditorContentType.TutorialPage]: {
    key: 'settings.tutorial',
    // The text is the one field marked as required here; the title carries no such mark. The size
    // limit for the picture is asked anew for each form.
    create: (make) => ({
      fields: [
        make.text('title'),
        make.image({
          placeholder: i18n.get('settings.tutorial.image.description'),
          autoUpdatePreview: true,
          fileSizeLimit: getMaxFileUploadSize(),
        }),
        make.richText({ required: true }),
      ],
      layout: ['title', 'image', 'content'],
    }),
  },
  [EditorContentType.LegalDocument]: {
    key: 'settings.legal-editor',
    // The document type decides on the third field: 'document' gives title, slug and content,
    // 'link' gives title, slug and url. The layout names all four, and renderFields passes over
    // the one that wasn't made.
    create: (make) => {
      const { documentType } = make.options;
      const isDocument = documentType === 'document';
      // Makes a field required and gives it an error text of its own: demand('url') looks up
      // settings.legal-editor.error.url. The slug field is required without such a text.
      const demand = (slug: string) => ({
        required: true,
        requiredError: i18n.get(`settings.legal-editor.error.${slug}`),
      });
      // For a document, the web address and /legal/ stand before the input of the slug. That
      // prefix is only displayed; the field's value is what the input holds.
      return {
        fields: [
          make.text('title', { ...demand('title'), maxlength: 64 }),
          make.text('slug', {
            headline: i18n.get(`settings.legal-editor.slug.${documentType}`),
            prefix: isDocument ? `${authMgr.getWebURL()}/legal/` : undefined,
            required: true,
            maxlength: 64,
          }),
          isDocument &&
            make.richText({ headline: i18n.get('settings.tutorial.content'), ...demand('content') }),
          documentType === 'link' && make.text('url', demand('url')),
        ],
        layout: ['title', 'slug', 'content', 'url'],
      };
    },
  },
};

/** The fields with which a kind of content is edited, and where they stand. */
export function createFields(
  options: FormOptions,
  parentForm: FieldOwner,
): { fields: EditorField[]; layout: FieldLayout } {
  const kind = contentKinds[options.contentType];
  // Thrown before a field is made, so a type without an entry fails at once instead of giving an
  // empty form.
  if (!kind) throw new Error(`The editor has no fields for "${options.contentType}"`);
  const { fields, layout } = kind.create(new FieldMaker(options, parentForm, kind.key));
  // Takes out the fields whose condition didn't hold and keeps the order of the others.
  return { fields: fields.filter((field) => field !== false), layout };
}
