/*
 * Lays out the controls that widget dialogs are made of in one working form. ConfigForm receives
 * the initial values, and each field finds its own by name; a few parts, such as the plain select
 * box and the drop zone, stand outside those values. Submitting, cancelling, dropped files and
 * saved crops lead to empty handlers, so nothing is kept. The crop window is the one part driven
 * by the component's own state.
 */
import { useState } from 'react';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { SvgIcons } from '../../toolkit/icons/svg/SvgIcons';
import { MessageCatalogueContext } from '../../toolkit/text/MessageCatalogueContext';
import { ConfigForm } from '../../widget-config/frame/ConfigForm';
import { createCatalogue } from '../../widget-config/frame/dialogTexts';
import { AdvancedConfigSection } from '../../widget-config/kit/AdvancedConfigSection';
import { AsyncSelectField } from '../../widget-config/kit/AsyncSelectField';
import { ColorPickerField } from '../../widget-config/kit/ColorPickerField';
import { BaseConfigSection, BaseConfigWrapper } from '../../widget-config/kit/ConfigLayout';
import { ConfigSelectField } from '../../widget-config/kit/ConfigSelectField';
import { CropModal } from '../../widget-config/kit/CropModal';
import { DropZone } from '../../widget-config/kit/DropZone';
import { FormRow } from '../../widget-config/kit/FormRow';
import { getCropInfo } from '../../widget-config/kit/getCropInfo';
import { IconPickerField } from '../../widget-config/kit/IconPickerField';
import { ImageSliderField } from '../../widget-config/kit/ImageSliderField';
import { LayoutChooserField } from '../../widget-config/kit/LayoutChooserField';
import { RadioButtonTileField } from '../../widget-config/kit/RadioButtonTileField';
import { SelectControl } from '../../widget-config/kit/SelectControl';
import { SortableListField } from '../../widget-config/kit/SortableListField';
import { TextAreaField, TextField } from '../../widget-config/kit/TextField';
import { ToggleSwitchField } from '../../widget-config/kit/ToggleSwitchField';
import { drawScene } from '../drawScene';

export const title = 'Controls of dialogs';

/**
 * Used both behind the zone slider and in the crop window. At 1200 by 400 it is wider than 16:9,
 * so a crop of that shape can be at most about 711 pixels wide (400 × 16 / 9) and the sides have
 * to be cut.
 */
const picture = drawScene(1200, 400, 200);
/**
 * The keys must equal the name of the field that edits them, or the field starts without its
 * value. Selected values must also exist among the options: sorting is "posts" from the list
 * below, and position is "field", the first of two tiles that share one name. The channel starts
 * as null, meaning nothing chosen. In links, the list adds .icon and .title to each entry's name,
 * and the second entry has no icon, so the picker is also seen empty.
 */
const values = {
  text: '',
  lines: 'One\nTwo',
  sorting: 'posts',
  channel: null,
  isOn: true,
  position: 'field',
  layout: 'standard',
  color: 'rgba(11, 92, 99, 0.5)',
  zone: 40,
  links: [
    { id: 'a', title: 'Canteen', icon: IconGlyph.food },
    { id: 'b', title: 'Plan' },
  ],
};
/**
 * Label and value are the same text. The loader returns both entries whatever is typed, and does
 * so asynchronously because the field expects a promise.
 */
const channels = ['Company', 'Safety first'].map((label) => ({ label, value: label }));
/**
 * Shared by two controls: the form's sorting field, and the plain select box, which has no name
 * and starts from its own default, so changing one leaves the other alone.
 */
const sortings = [
  { value: 'posts', label: 'Recent news' },
  { value: 'dashboard', label: 'Top news' },
];

export default function DialogControls() {
  // CropModal exists only while this is true. It is set back in onAfterClose rather than on
  // saving, so the window can finish closing before it is removed, and the next click mounts a new
  // one with the initial crop.
  const [isCropping, setIsCropping] = useState(false);
  // The catalogue wraps the form and the crop window alike, so both can read its messages. The
  // window sits beside the form and not inside it, which keeps its controls apart from the form's
  // fields.
  return (
    <MessageCatalogueContext value={createCatalogue()}>
      <BaseConfigWrapper>
        <ConfigForm initialValues={values} rules={{}} onSubmit={() => {}} onCancel={() => {}}>
          <BaseConfigSection>
            <FormRow label="Text" hint={{ content: 'Two lines<0/>that explain it' }}>
              <TextField name="text" placeholder="What’s new?" />
            </FormRow>
            <FormRow label="Lines">
              <TextAreaField name="lines" />
            </FormRow>
            <FormRow label="Sorting">
              <ConfigSelectField name="sorting" options={sortings} />
            </FormRow>
            <FormRow label="Channel">
              <AsyncSelectField name="channel" loadOptions={async () => channels} isClearable />
            </FormRow>
            <FormRow label="Select box" asGroup>
              <SelectControl options={sortings} defaultValue="posts" aria-label="Sorting" />
            </FormRow>
            <FormRow label="Switch">
              <ToggleSwitchField name="isOn" />
            </FormRow>
            <FormRow label="Position" twoLines asGroup>
              <RadioButtonTileField
                name="position"
                value="field"
                title="Anchored on Page"
                icon={<SvgIcons.AnchoredOnPage />}
              />
              <RadioButtonTileField
                name="position"
                value="fab"
                title="Hovers as Overlay"
                icon={<SvgIcons.HoversAsOverlay />}
              />
            </FormRow>
            <FormRow label="Layout" asGroup>
              <LayoutChooserField name="layout" />
            </FormRow>
            <FormRow label="Colour">
              <ColorPickerField
                name="color"
                resetLabel="No color"
                presetColors={['#0b5c63', '#d1495b', '#edae49']}
              />
            </FormRow>
            <DropZone
              message="<0>Drop your files here </0><1>or click here to select</1>"
              onFiles={() => {}}
            />
            <FormRow label="Mobile zone" twoLines>
              <ImageSliderField name="zone" backgroundImageUrl={picture} />
            </FormRow>
            <button type="button" className="button light" onClick={() => setIsCropping(true)}>
              {i18n.get('CropView.title')}
            </button>
            <SortableListField
              name="links"
              addItemLabel="Add link"
              renderItem={(name) => (
                <>
                  <IconPickerField name={`${name}.icon`} isClearable height={48} />
                  <TextField name={`${name}.title`} aria-label="Title" />
                </>
              )}
            />
          </BaseConfigSection>
          <AdvancedConfigSection>Further settings</AdvancedConfigSection>
        </ConfigForm>
      </BaseConfigWrapper>
      {isCropping && (
        <CropModal
          fileUrl={picture}
          aspectRatio={16 / 9}
          cropInfo={getCropInfo({ width: 1200, height: 400 }, 16 / 9)}
          onSave={() => {}}
          onAfterClose={() => setIsCropping(false)}
        />
      )}
    </MessageCatalogueContext>
  );
}
