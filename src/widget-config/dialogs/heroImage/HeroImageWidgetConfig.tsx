/*
 * Edits the banner's picture, its crop, the zone for narrow screens and the overlay colour, all
 * held in the Formik form. Whether fileUrl is set decides what shows: the picture with its slider
 * and actions, or a drop zone. A dropped picture fills address and crop together, while later
 * cropping changes cropInfo alone. Removing the picture only clears fileUrl, which brings the drop
 * zone back and leaves zone and colour as they are.
 */
import { useFormikContext } from 'formik';
import styled from 'styled-components';
import { urlTransform } from '../../../content/widgets/portfolio/urlTransform';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import type { CropArea } from '../../../toolkit/viewers/crop/CropArea';
import { ColorPickerField } from '../../kit/ColorPickerField';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { FieldComponentWrapper, FieldError } from '../../kit/FieldError';
import { FormRow } from '../../kit/FormRow';
import { HintTooltip } from '../../kit/HintTooltip';
import { ImageSliderField } from '../../kit/ImageSliderField';
import { useFieldUpdate } from '../../kit/useFieldUpdate';
import { PictureActions } from '../uploads/PictureActions';
import { PictureDropZone } from '../uploads/PictureDropZone';

/**
 * What the dialog works on; heroImageDialog fills it from the stored attributes and turns it back
 * into them.
 */
export interface HeroImageForm {
  /**
   * Null when there is no picture, which the rules refuse on saving.
   */
  fileUrl: string | null;
  /** The part that shows; old banners show the whole picture. */
  cropInfo: CropArea | null;
  /** How far from the left the part lies that narrow screens show. */
  mobileZonePercentage: number;
  /**
   * Undefined stands for no overlay.
   */
  overlayColor?: string;
  /** As it is stored; nobody sets it here. */
  overlayOpacity?: string;
}

/**
 * Width over height, the 3:1 of the hint. Drop zone and crop action both get it, so a picture is
 * cut to the same shape on arrival and afterwards.
 */
const ASPECT_RATIO = 3;

/**
 * Exported because heroImageDialog uses both texts as keys of its messages. Changing them here
 * changes the keys there too, so the two can't drift apart.
 */
export const zoneHint = { content: 'Move the slider', ariaLabel: 'Hint: Move the slider' };

/** Has room for its buttons even when the picture is gone. */
const Picture = styled.div`
  position: relative;
  width: 100%;
  min-height: 48px;
`;

/** The banner's picture, the part of it that phones show, and the colour over it. */
export function HeroImageWidgetConfig() {
  const translate = useMessages();
  const { values, setFieldValue } = useFormikContext<HeroImageForm>();
  const updateFile = useFieldUpdate<HeroImageForm['fileUrl']>('fileUrl');
  const updateCrop = useFieldUpdate<HeroImageForm['cropInfo']>('cropInfo');
  // The slider previews the cropped address when there is a crop and the plain one otherwise, with
  // the overlay drawn from the same form values.
  const { fileUrl, cropInfo, overlayColor, overlayOpacity } = values;
  return (
    <BaseConfigSection>
      <BaseSectionTitle style={{ display: 'flex', alignItems: 'center', gap: 5, position: 'relative' }}>
        {translate('Image')}
        <HintTooltip content="The image should be in 3:1 format with a size of at least 910 x 303 pixels." />
      </BaseSectionTitle>
      {fileUrl ? (
        <FormRow label="Mobile zone" hint={zoneHint} twoLines>
          <Picture>
            <ImageSliderField
              name="mobileZonePercentage"
              backgroundImageUrl={cropInfo ? urlTransform(cropInfo, fileUrl) : fileUrl}
              {...{ overlayColor, overlayOpacity }}
            />
            <PictureActions
              {...{ fileUrl, cropInfo }}
              aspectRatio={ASPECT_RATIO}
              onSave={(area) => void setFieldValue('cropInfo', area)}
              onRemove={() => void setFieldValue('fileUrl', null)}
            />
          </Picture>
        </FormRow>
      ) : (
        <FieldComponentWrapper style={{ marginBottom: 20 }}>
          <PictureDropZone
            message="Drop your image here"
            refusal="Unsupported file"
            aspectRatio={ASPECT_RATIO}
            onPicture={(picture) => {
              // A removed picture leaves its crop in the form, so the crop has to be replaced
              // along with the address. It goes first: as long as fileUrl is empty the drop zone
              // shows, and the old crop isn't applied to the new picture.
              updateCrop(() => picture.cropInfo);
              updateFile(() => picture.address);
            }}
          />
          <FieldError name="fileUrl" />
        </FieldComponentWrapper>
      )}
      <FormRow label="Color overlay">
        {/* An opaque colour would hide the picture. */}
        <ColorPickerField name="overlayColor" firstColour="rgba(0, 0, 0, 0.5)" resetLabel="No color" />
      </FormRow>
    </BaseConfigSection>
  );
}
