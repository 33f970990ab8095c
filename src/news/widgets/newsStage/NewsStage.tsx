import { ContentWidget } from '../../../content/widgets/ContentWidget';
import { showStoredForm } from '../../../content/widgets/editor/showStoredForm';
import { hasCurrentDesign } from '../../../content/widgets/settings/hasCurrentDesign';
import { writeStoredWidget } from '../../../content/widgets/storedWidget';
import type { WidgetConfig, WidgetValues } from '../../../content/widgets/WidgetConfig';
import { zarn } from '../../../core/registry/zarn';
import { NewsSlider, NewsSliderSourceType } from '../../slider/NewsSlider';

/** The settings by the names that the editor and the dialog know, and as they are stored. */
const storedOptions = {
  /** The news page or the channel whose posts it shows. */
  newspageId: 'newspage-id',
  channelId: 'channel-id',
  limit: 'limit',
  /** "gradient" writes on the picture, "overlay" on a card over its lower part. */
  layout: 'layout',
  /** How the next post comes: "slide", "fade" or "coverflow". */
  effect: 'effect',
  autoplay: 'autoplay',
  showDots: 'show-dots',
  showArrows: 'show-arrows',
  showChannelNames: 'show-channel-names',
  showKicker: 'show-kicker',
  showTeaser: 'show-teaser',
  showSocialActions: 'show-social-actions',
  hideIfEmpty: 'hide-if-empty',
  design: 'design',
} as const;

type Setting = keyof typeof storedOptions;
type StageOption = Exclude<(typeof storedOptions)[Setting], 'hide-if-empty'>;
type NewsStageValues = WidgetValues & { [Name in Setting]?: string | number | boolean };

const settings = Object.entries(storedOptions) as [Setting, StageOption][];

/** The newest posts of a news page or a channel, one at a time, with large pictures. */
export class NewsStage extends ContentWidget<StageOption> {
  static readonly registryName = 'corvane.content.widgets.NewsStage';
  protected readonly kind = 'news-stage';
  override readonly mayBeEmpty = true;

  constructor(config: WidgetConfig<StageOption> = {}) {
    super(config);
    // In the editor it stays as it is stored.
    if (!config.isEditor) config['hide-if-empty'] = config['hide-if-empty'] === 'true';
  }

  static getCode(values: NewsStageValues): string {
    const options = settings.map(([name, option]) => [option, values[name]]);
    return writeStoredWidget(NewsStage.registryName, values, Object.fromEntries(options));
  }

  protected override get menu() {
    return hasCurrentDesign(this.config) ? ('vertical' as const) : undefined;
  }

  protected override getValues(): NewsStageValues {
    return Object.fromEntries(settings.map(([name, option]) => [name, this.config[option]]));
  }

  /** Readers can pull a page with news down to load them again. */
  override get wrapperClassName(): string {
    return `${super.wrapperClassName} dynamic-widget-with-ptr`;
  }

  protected _initUI(root: HTMLElement): void {
    if (this.config.isEditor) showStoredForm(root, 'NewsStage', this.config);
    else this.show(root);
  }

  override refresh(): void {
    if (this.widget && !this.config.isEditor) this.show(this.widget, Date.now());
  }

  /** Another number loads the posts again. */
  private show(root: HTMLElement, updated?: number): void {
    const { config } = this;
    const isOn = (option: StageOption, unnamed = 'false') => (config[option] ?? unnamed) === 'true';
    const newspageID = config['newspage-id'];
    this.draw(
      <NewsSlider
        sourceType={newspageID ? NewsSliderSourceType.NEWSPAGE : NewsSliderSourceType.CHANNEL}
        sourceID={newspageID || config['channel-id'] || ''}
        limit={Number.parseInt(config.limit ?? '', 10) || 5}
        offset={0}
        layout={config.layout}
        effect={config.effect}
        autoplay={isOn('autoplay')}
        // Older stages don't name them, and readers would be left with the first post.
        showDots={isOn('show-dots', 'true')}
        showArrows={isOn('show-arrows', 'true')}
        showChannelNames={isOn('show-channel-names')}
        showKicker={isOn('show-kicker')}
        showTeaser={isOn('show-teaser')}
        showSocialActions={isOn('show-social-actions')}
        hideIfEmpty={config['hide-if-empty'] === true}
        renderStaticForSingleEntry
        updated={updated}
        block={root}
      />,
    );
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.NewsStage': typeof NewsStage;
  }
}
zarn.setModule(NewsStage.registryName, NewsStage);
