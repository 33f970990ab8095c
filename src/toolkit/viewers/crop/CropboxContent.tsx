import { useState } from 'react';
import { useTranslate } from '../../../core/slots/i18nSlot';
import type { CropArea, StartArea } from './CropArea';
import { ImageCropper } from './ImageCropper';

export interface CropboxOptions extends Partial<StartArea> {
  /** The shape of the part; without one, that of the picture. */
  ratio?: number;
  /** The recommended shape, between which and the picture's own the user may switch. */
  standardRatio?: number;
  allowRatioSwitch?: boolean;
  onImageLoaded?: () => void;
}

interface CropboxContentProps {
  source: string;
  options: CropboxOptions;
  onCrop: (area: CropArea) => void;
}

/** The cropper of a crop box, with a switch between the recommended shape and the picture's own. */
export function CropboxContent({ source, options, onCrop }: CropboxContentProps) {
  const { pos, size, ratio, standardRatio = ratio, allowRatioSwitch, onImageLoaded } = options;
  const translate = useTranslate();
  const [ownRatio, setOwnRatio] = useState(1);
  const [aspect, setAspect] = useState(ratio);
  const isStandard = aspect === standardRatio;
  return (
    <>
      <ImageCropper
        fileUrl={source}
        cropInfo={pos && size && { ...pos, ...size }}
        aspect={aspect ?? ownRatio}
        onCrop={onCrop}
        onMediaLoaded={({ naturalWidth, naturalHeight }) => {
          setOwnRatio(naturalWidth / naturalHeight);
          onImageLoaded?.();
        }}
      />
      {allowRatioSwitch && standardRatio && (
        <button
          type="button"
          className="light"
          onClick={() => setAspect(isStandard ? undefined : standardRatio)}
        >
          {translate(`editor.field.upload.crop.switch-ratio.${isStandard ? 'off' : 'on'}`)}
        </button>
      )}
    </>
  );
}
