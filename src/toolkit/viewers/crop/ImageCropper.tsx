/*
 * Puts buttons and a slider around the cropper of react-easy-crop, so that a picture can be moved
 * and zoomed without gestures. Position and zoom are state of this component: the library gets
 * them as props and reports its own changes through the same setters, so slider, buttons and
 * gestures stay in step. The arrow buttons leave the moving to the library by sending it key
 * events. The chosen part goes out through `onCrop`, in pixels of the picture at `fileUrl`.
 */
import { type ComponentProps, useEffect, useId, useRef, useState } from 'react';
import Cropper from 'react-easy-crop';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { Icon } from '../../icons/Icon';
import { SvgIcons } from '../../icons/svg/SvgIcons';
import type { CropArea } from './CropArea';
import './crop.css';

type CropperProps = Partial<ComponentProps<typeof Cropper>>;

/**
 * Further props are passed on to the library. Those that the component sets after them, such as
 * `crop` and `cropperProps`, win over a caller's, while `showGrid` comes before them and can be
 * changed.
 */
interface ImageCropperProps extends CropperProps {
  fileUrl: string;
  /** The part to begin with. */
  cropInfo?: CropArea;
  /** Gets the part that shows, after loading and after each movement. */
  onCrop: (area: CropArea) => void;
}

/**
 * Slider, buttons and library share this limit, so none of them reaches a zoom that another can't
 * show.
 */
const MAX_ZOOM = 3;

/** So many pixels the picture moves with each press of an arrow. */
const STEP = 10;

const moves = [
  { direction: 'left', key: 'ArrowLeft', icon: 'leftArrow' },
  { direction: 'up', key: 'ArrowUp', icon: 'upArrow' },
  { direction: 'down', key: 'ArrowDown', icon: 'down' },
  { direction: 'right', key: 'ArrowRight', icon: 'rightArrow' },
] as const;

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
    // A width of 0 leaves the flag as it is. Once true it stays true, so the cropper isn't
    // unmounted when its room goes away for a while.
    const observer = new ResizeObserver(([{ contentRect }]) => contentRect.width && setHasRoom(true));
    observer.observe(area.current as HTMLElement);
    return () => observer.disconnect();
  }, []);
  /** The library keeps the picture under the frame where it moves by a key. */
  const move = (key: string) => {
    // Finds the element by the role set in `cropperProps` below; the two must match. Before the
    // cropper is there, a press does nothing.
    const picture = area.current?.querySelector('[role="group"]');
    // The keydown moves the picture, and the keyup ends the movement, upon which the new part is
    // reported. Both must bubble, because React listens at the root of its tree.
    for (const type of ['keydown', 'keyup'])
      picture?.dispatchEvent(new KeyboardEvent(type, { key, bubbles: true, cancelable: true }));
  };
  // With the default speed of 0.5 a press changes the zoom by 1: from 2.4 it goes up to 3, not
  // 3.4, and down to 1.4, then 1.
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
            keyboardStep={STEP}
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
      <span id={hint} hidden>
        {translate('CropView.hint')}
      </span>
      <div className="image-cropper-controls">
        <div>
          {moves.map(({ direction, key, icon }) => (
            <button
              key={key}
              type="button"
              aria-label={translate(`CropView.move.${direction}`)}
              onClick={() => move(key)}
            >
              <Icon name={icon} />
            </button>
          ))}
        </div>
        <div className="image-cropper-zoom">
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
    </div>
  );
}
