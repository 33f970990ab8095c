import { type ComponentProps, useEffect, useId, useRef, useState } from 'react';
import Cropper from 'react-easy-crop';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { SvgIcons } from '../../icons/svg/SvgIcons';
import type { CropArea } from './CropArea';
import './crop.css';

type CropperProps = Partial<ComponentProps<typeof Cropper>>;

interface ImageCropperProps extends CropperProps {
  fileUrl: string;
  /** The part to begin with. */
  cropInfo?: CropArea;
  /** Gets the part that shows, after loading and after each movement. */
  onCrop: (area: CropArea) => void;
}

const MAX_ZOOM = 3;

/** A picture that is moved and zoomed under a frame, by finger, mouse or keyboard. */
export function ImageCropper({ fileUrl, cropInfo, onCrop, zoomSpeed = 0.5, ...others }: ImageCropperProps) {
  const translate = useTranslate();
  const hint = useId();
  const [position, setPosition] = useState({ x: 0, y: 0 });
  const [zoom, setZoom] = useState(1);
  // The library divides by the room that it has, which is none before the cropper is on the page.
  const area = useRef<HTMLDivElement>(null);
  const [hasRoom, setHasRoom] = useState(false);
  useEffect(() => {
    const observer = new ResizeObserver(([{ contentRect }]) => contentRect.width && setHasRoom(true));
    observer.observe(area.current as HTMLElement);
    return () => observer.disconnect();
  }, []);
  const changeZoom = (by: number) => setZoom(Math.min(Math.max(zoom + by, 1), MAX_ZOOM));

  return (
    <div className="image-cropper">
      <div ref={area} className="image-cropper-area" data-snap-ignore="true">
        {hasRoom && (
          <Cropper
            showGrid={false}
            {...others}
            image={fileUrl}
            crop={position}
            zoom={zoom}
            maxZoom={MAX_ZOOM}
            zoomSpeed={zoomSpeed}
            initialCroppedAreaPixels={cropInfo}
            cropperProps={{
              role: 'group',
              'aria-describedby': hint,
              'aria-label': translate('CropView.title'),
            }}
            onCropChange={setPosition}
            onZoomChange={setZoom}
            onCropComplete={(_, part) => onCrop(part)}
          />
        )}
      </div>
      <div className="image-cropper-zoom">
        <span id={hint} hidden>
          {translate('CropView.hint')}
        </span>
        <button
          type="button"
          aria-label={translate('CropView.zoom-out')}
          onClick={() => changeZoom(-2 * zoomSpeed)}
        >
          <SvgIcons.ZoomOut fill="currentColor" />
        </button>
        <input
          type="range"
          aria-label={translate('CropView.zoom')}
          min={1}
          max={MAX_ZOOM}
          step="any"
          value={zoom}
          onChange={(event) => setZoom(event.target.valueAsNumber)}
        />
        <button
          type="button"
          aria-label={translate('CropView.zoom-in')}
          onClick={() => changeZoom(2 * zoomSpeed)}
        >
          <SvgIcons.ZoomIn fill="currentColor" />
        </button>
      </div>
    </div>
  );
}
