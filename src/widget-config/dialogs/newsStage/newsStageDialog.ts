/*
 * Translates a news stage between its stored values and the form, and supplies its texts and
 * rules. The table of switches gives the defaults of a new stage and, through mapSwitches, the
 * keys that are read, stored and checked. The readers for count, layout, effect and switches serve
 * both directions: toForm fills the form with them, and fromForm passes them to keepStored's
 * function. The source of the posts is left to the helpers in newsSource.
 */
import { boolean, number, string } from 'yup';
import { isMigratingWidgets } from '../../../content/widgets/settings/hasCurrentDesign';
import type { RegistryModules } from '../../../core/registry/modules';
import { isOn, keepStored } from '../../frame/keepStored';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import {
  fromNewsSource,
  type NewsSourceForm,
  newsSourceMessages,
  newsSourceRules,
  toNewsSource,
} from '../newsSource/newsSource';
import { autoplayHint, effects, layouts, NewsStageWidgetConfig } from './NewsStageWidgetConfig';

type NewsStageValues = ValuesOf<RegistryModules['corvane.content.widgets.NewsStage']>;

/** The switches, as they are for new stages. */
const switches = {
  showDots: true,
  showChannelNames: false,
  showArrows: true,
  showKicker: false,
  showTeaser: false,
  showSocialActions: false,
  autoplay: true,
};
type Switches = typeof switches;
/**
 * Object.keys returns plain strings, hence the cast. A switch added to the table is read, stored
 * and checked through this list, but its row and its text have to be added by hand.
 */
const switchNames = Object.keys(switches) as (keyof Switches)[];

interface NewsStageForm extends NewsSourceForm, Switches {
  postCount: number;
  layout: string;
  effect: string;
}

type Stored = string | number | boolean | undefined;

/**
 * A stored '3' gives 3, while a missing limit, a text without a leading number and 0 give 5.
 */
const readCount = (limit: Stored) => Number.parseInt(String(limit), 10) || 5;
/**
 * Makes a reader that accepts only values from the list: for the effects, 'fade' stays 'fade' and
 * an unknown value becomes 'slide'. The list must not be empty, since its first entry is the
 * fallback.
 */
const chooseOf =
  (options: readonly { value: string }[]) =>
  (stored: Stored): string =>
    (options.find(({ value }) => value === stored) ?? options[0]).value;
const readLayout = chooseOf(layouts);
const readEffect = chooseOf(effects);

/** Stages that don't name their dots or arrows have them. */
const readSwitch = (name: keyof Switches) => (stored: Stored) =>
  isOn(stored ?? (name === 'showDots' || name === 'showArrows'));

/**
 * Builds an object with one entry for each switch, its value made from the name. The cast brings
 * back the keys, which Object.fromEntries doesn't keep in its type.
 */
const mapSwitches = <Value>(read: (name: keyof Switches) => Value) =>
  Object.fromEntries(switchNames.map((name) => [name, read(name)])) as Record<keyof Switches, Value>;

/** Sets up the newest posts, one at a time with large pictures. */
export const newsStageDialog: WidgetDialog<NewsStageForm, NewsStageValues> = {
  heading: 'News stage widget',
  messages: {
    ...newsSourceMessages('widgets.config.news-stage'),
    'News stage widget': 'widgets.config.news-stage.heading',
    'News stage settings': 'widgets.config.news-stage.settings',
    'Number of posts': 'widgets.config.news-stage.number-of-posts',
    Advanced: 'widgets.config.news-stage.advanced',
    Layout: 'widgets.config.news-stage.layout',
    Gradient: 'widgets.config.news-stage.layout.gradient',
    Overlay: 'widgets.config.news-stage.layout.overlay',
    Effect: 'widgets.config.news-stage.effect',
    Slide: 'widgets.config.news-stage.effect.slide',
    Fade: 'widgets.config.news-stage.effect.fade',
    Coverflow: 'widgets.config.news-stage.effect.coverflow',
    'Show dots': 'widgets.config.news-stage.show-dots',
    'Show channel names': 'widgets.config.news-stage.show-channel-names',
    'Show arrows': 'widgets.config.news-stage.show-arrows',
    'Show topic headline': 'widgets.config.news-stage.show-kicker',
    'Show teaser text': 'widgets.config.news-stage.show-teaser',
    'Show social interactions': 'widgets.config.news-stage.show-social-actions',
    'Autoplay slider': 'widgets.config.news-stage.autoplay',
    [autoplayHint.content]: 'widgets.config.news-stage.autoplay.label',
    [autoplayHint.ariaLabel]: 'widgets.config.news-stage.autoplay.hint',
    'Arrows have to be shown when autoplay is disabled': 'widgets.config.news-stage.show-arrows.label',
  },

  // The table of defaults applies to new stages only. In an existing stage, missing dots or arrows
  // count as shown, but a missing autoplay is read as if it were false, although new stages start
  // with it on.
  toForm: (values) => ({
    ...toNewsSource(values),
    postCount: readCount(values?.limit),
    layout: readLayout(values?.layout),
    effect: readEffect(values?.effect),
    ...(values ? mapSwitches((name) => readSwitch(name)(values[name])) : switches),
  }),

  fromForm(form, values) {
    // Each field is passed with the reader toForm used for it, so a gap in the stored values
    // stands for what the form showed. Without a stored showArrows, for instance, the reader says
    // on, as the switch did.
    const keep = keepStored(values);
    // A new stage is hidden when empty and gets design '2'. An existing one keeps its hideIfEmpty
    // as stored, and its design only while widgets are being migrated.
    return {
      ...fromNewsSource(form),
      limit: keep('limit', form.postCount, readCount),
      layout: keep('layout', form.layout, readLayout),
      effect: keep('effect', form.effect, readEffect),
      ...mapSwitches((name) => keep(name, form[name], readSwitch(name))),
      hideIfEmpty: values ? values.hideIfEmpty : true,
      design: values && isMigratingWidgets() ? values.design : '2',
    };
  },

  // The rule for showArrows has to come after mapSwitches, because it replaces the plain one made
  // there. With autoplay off, only true passes and false gives the message; with autoplay on, both
  // pass.
  getRules: (translate) => ({
    ...newsSourceRules(translate),
    ...mapSwitches(() => boolean().required()),
    postCount: number().min(1).required().label(translate('Number of posts')),
    layout: string().required(),
    effect: string().required(),
    showArrows: boolean()
      .required()
      .when('autoplay', ([autoplay], arrows) =>
        autoplay
          ? arrows
          : arrows.oneOf([true], translate('Arrows have to be shown when autoplay is disabled')),
      ),
  }),

  Fields: NewsStageWidgetConfig,
};
