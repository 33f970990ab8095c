/*
 * Opens the viewers for photos, cropping and video. Photos share one ImagePreview, which is told
 * by source which picture to show; cropping is offered once as a dialog's content and once as a
 * page of its own; the video is plain markup that VideoElementHandler takes over. All scenes are
 * drawn when the module loads, except the video's poster, which is drawn when its box is built.
 */
import { Button } from '../../toolkit/buttons/Button';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { Cropbox } from '../../toolkit/viewers/crop/Cropbox';
import { CropView } from '../../toolkit/viewers/crop/CropView';
import { ImagePreview } from '../../toolkit/viewers/photo/ImagePreview';
import { VideoElementHandler } from '../../toolkit/viewers/video/VideoElementHandler';
import { Built } from '../Built';
import { drawScene } from '../drawScene';
import { Example } from '../Example';
import '../../toolkit/styles/pages.css';

export const title = 'Viewers';

/**
 * The buttons below refer to positions 0, 2 and 3, so the order has to stay. The third entry
 * leaves out w and h, and the last has a source meant to fail and no title.
 */
const pictures = [
  { src: drawScene(2400, 1350, 190), w: 2400, h: 1350, title: 'The plant at six in the morning' },
  {
    src: drawScene(1200, 1800, 30),
    w: 1200,
    h: 1800,
    title: 'On the way up: <b>captions</b> show as written',
  },
  { src: drawScene(1600, 1600, 280), title: 'A picture that came without its size' },
  { src: '/missing.jpg', w: 1600, h: 900 },
];
const photo = drawScene(4000, 3000, 200);

/**
 * The Cropbox has to exist first, because its widget becomes the dialog's content.
 */
function cropInDialog() {
  const box = new Cropbox(photo, { ratio: 1, standardRatio: 1, allowRatioSwitch: true });
  new Dialog({ type: 'confirm', cssClass: 'crop', headline: 'Crop picture', content: box.getWidget() });
}

function cropOnPage() {
  new CropView({
    type: 'circle',
    ratio: 1,
    src: photo,
    width: 4000,
    height: 3000,
    // The view is closed from here through the second argument; the crop result is ignored.
    onDone: (_, view) => view.hide(),
  });
}

function watchVideo(box: HTMLElement) {
  // Encoding keeps the quotes of the inner video tag from ending data-html.
  box.innerHTML = `<div class="video" data-url="/tour.mp4" style="background-image: url('${drawScene(800, 450, 210)}')"
    data-html="${encodeURIComponent('<video><source type="video/mp4"></video>')}"><span class="blocker"></span></div>`;
  // Created after the markup is in the box; the selector leaves out elements that already carry
  // the class replaced.
  new VideoElementHandler(box, '.video:not(.replaced)');
}

export default function Viewers() {
  // Made anew on each render, and shared by the three buttons of that render.
  const preview = new ImagePreview(pictures);
  return (
    <>
      <Example name="Photo viewer">
        <Button text="Open" onClick={() => preview.show(pictures[0].src)} />
        <Button text="Without a size" onClick={() => preview.show(pictures[2].src)} />
        <Button text="A missing picture" onClick={() => preview.show(pictures[3].src)} />
      </Example>
      <Example name="Crop">
        <Button text="In a dialog" onClick={cropInDialog} />
        <Button text="On a page of its own" onClick={cropOnPage} />
      </Example>
      <Example name="Video">
        <Built make={watchVideo} />
      </Example>
    </>
  );
}
