/*
 * Edits the rows of a portfolio widget: a picture, a title and a link each, held in the form's
 * "panels" list. The list field gives each row its current field name and its id; the text fields
 * bind to the name, while the picture reads by name but writes by id. A row without an image shows
 * a drop zone, and one with an image shows a cropped preview with buttons to crop or remove it.
 * Both ways of changing a picture go through one function that merges the new values into the row.
 */
import { useField } from 'formik';
import styled from 'styled-components';
import type { StoredPanel } from '../../../content/widgets/portfolio/storedPanels';
import { urlTransform } from '../../../content/widgets/portfolio/urlTransform';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { cssURL } from '../../../toolkit/theme/css';
import type { CropArea } from '../../../toolkit/viewers/crop/CropArea';
import { BaseConfigSection, BaseSectionTitle, isNarrow } from '../../kit/ConfigLayout';
import { SortableListField } from '../../kit/SortableListField';
import { TextField } from '../../kit/TextField';
import { useFieldUpdate } from '../../kit/useFieldUpdate';
import { PictureActions } from '../uploads/PictureActions';
import { PictureDropZone } from '../uploads/PictureDropZone';

/** A panel that was added has nothing but its id. */
export interface PanelRow {
  id: string;
  title?: string;
  url?: string;
  imageUrl?: string;
  /**
   * Null once the picture has been removed, or when the stored numbers were incomplete; the
   * preview then shows the whole address without a crop.
   */
  cropInfo?: CropArea | null;
  /**
   * The panel the row was made from, kept so that untouched values can be written back as they
   * were; an added row has none.
   */
  stored?: StoredPanel;
}

const ASPECT_RATIO = 16 / 9;

const Panel = styled.div`
  display: grid;
  flex: 1;
  grid-template-columns: 180px 1fr;
  gap: var(--space-3);
  min-width: 0;

  ${isNarrow} {
    grid-template-columns: 1fr;
  }
`;

/**
 * The height fits the 180px column at 16:9, since 180 × 9 / 16 is about 101; the drop zone uses
 * the same 101, so a row keeps its height when a picture comes or goes.
 */
const Preview = styled.div`
  position: relative;
  height: 101px;
  border-radius: var(--radius-s);
  background: var(--surface-sunken) center / cover;
`;

function PanelPicture({ name, id }: { name: string; id: string }) {
  const [{ value: panel }] = useField<PanelRow>(name);
  // Updates the whole list instead of this row's field, because an upload can end after the rows
  // were sorted or one was removed.
  const update = useFieldUpdate<PanelRow[]>('panels');
  // By then, the panel may stand elsewhere.
  const change = (picture: Pick<PanelRow, 'imageUrl' | 'cropInfo'>) =>
    update((panels) => panels.map((current) => (current.id === id ? { ...current, ...picture } : current)));

  const { imageUrl, cropInfo } = panel;
  if (!imageUrl) {
    return (
      <PictureDropZone
        message="Add image"
        icon={<SvgIcons.ImageUpload width={24} height={24} aria-hidden />}
        height={101}
        aspectRatio={ASPECT_RATIO}
        onPicture={(picture) => change({ imageUrl: picture.address, cropInfo: picture.cropInfo })}
      />
    );
  }
  // Saving a crop changes only the area and keeps the address. Removing clears both, so that the
  // next picture doesn't start with the old area.
  return (
    <Preview style={{ backgroundImage: cssURL(cropInfo ? urlTransform(cropInfo, imageUrl) : imageUrl) }}>
      <PictureActions
        fileUrl={imageUrl}
        cropInfo={cropInfo}
        aspectRatio={ASPECT_RATIO}
        onSave={(area) => change({ cropInfo: area })}
        onRemove={() => change({ imageUrl: undefined, cropInfo: null })}
      />
    </Preview>
  );
}

/** The pictures, titles and links of the cards. */
export function PortfolioWidgetConfig() {
  const translate = useMessages();
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('Items')}</BaseSectionTitle>
      <SortableListField
        name="panels"
        addItemLabel="Add item"
        itemHeight={125}
        maxItemsBeforeScroll={4}
        renderItem={(name, { id }) => (
          <Panel>
            <PanelPicture {...{ name, id }} />
            <div>
              <TextField name={`${name}.title`} placeholder="Panel title" aria-label="Panel title" />
              <div style={{ height: 5 }} />
              <TextField name={`${name}.url`} placeholder="https://www.company.com" aria-label="Url" />
            </div>
          </Panel>
        )}
      />
    </BaseConfigSection>
  );
}
