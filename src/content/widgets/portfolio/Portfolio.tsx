import { zarn } from '../../../core/registry/zarn';
import { ContentWidget } from '../ContentWidget';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import { PortfolioPanels } from './PortfolioPanels';
import { readEditedPanels, readStoredPanels, type StoredPanel, writePanel } from './storedPanels';

interface PortfolioValues extends WidgetValues {
  panels?: StoredPanel[];
}

/** Cards with a picture, a title and a few words, which can lead somewhere. */
export class Portfolio extends ContentWidget {
  static readonly registryName = 'corvane.content.widgets.Portfolio';
  protected readonly kind = 'portfolio';
  protected override readonly hasEditableParts = true;

  /** Titles and descriptions are written on the cards in the editor; a dialog that has just changed them wins. */
  static getCode({ panels, ...values }: PortfolioValues, wrapperMarkup?: string, isEdit?: boolean): string {
    const edited = readEditedPanels(wrapperMarkup);
    const stored = (panels ?? edited).map((panel, index) => {
      const { title = panel.title, description = panel.description } = (!isEdit && edited[index]) || {};
      return writePanel({ ...panel, title, description });
    });
    return writeStoredWidget(Portfolio.registryName, values, {}, stored.join(''));
  }

  protected override getValues(): PortfolioValues {
    return { panels: readStoredPanels(this.config.innerHTML) };
  }

  protected _initUI(): void {
    const panels = readStoredPanels(this.config.innerHTML);
    this.draw(<PortfolioPanels panels={panels} isEditor={this.config.isEditor} />);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.Portfolio': typeof Portfolio;
  }
}
zarn.setModule(Portfolio.registryName, Portfolio);
