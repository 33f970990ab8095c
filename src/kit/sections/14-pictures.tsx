/*
 * Shows how pictures, videos and files inside a post's content are displayed. Small builders
 * produce markup as strings, with scenes drawn on the spot as sources, and three routes turn it
 * into elements: createMediaBox for grids, optimizeImages followed by loadImages for stored
 * galleries, and renderSmartTags for bracketed tags in text. Each route is wrapped in a function
 * for Built, so elements are made when Built asks for them.
 */
import { loadImages } from '../../toolkit/images/loadImages';
import { optimizeImages } from '../../toolkit/images/optimizeImages';
import { createMediaBox } from '../../toolkit/mediaBox/createMediaBox';
import { renderSmartTags } from '../../toolkit/text/renderSmartTags';
import { Built } from '../Built';
import { drawScene } from '../drawScene';
import { Example } from '../Example';

export const title = 'Pictures in content';

const shapes = [
  [1600, 900],
  [900, 1200],
  [1200, 1200],
  [1500, 1000],
  [1000, 1500],
  [1600, 1000],
];
/**
 * Moving the start picks another shape: images(1, 1) yields a single upright picture of 900 by
 * 1200, still titled "Morning 1".
 */
const images = (count: number, first = 0) =>
  Array.from({ length: count }, (_, index) => {
    // The remainder starts the shapes over after six, so the seventh of nine pictures is 1600 by
    // 900 again.
    const [width, height] = shapes[(index + first) % shapes.length];
    const source = drawScene(width, height, (index + first) * 47 + 150);
    return `<img src="${source}" width="${width}" height="${height}" title="Morning ${index + 1}">`;
  }).join('');

/**
 * The inner markup is encoded because its double quotes would otherwise end the data-html
 * attribute early.
 */
const video = `<div class="video" title="Tour of the new hall" data-url="/tour.mp4"
  data-html="${encodeURIComponent('<video controls><source src="/tour.mp4" type="video/mp4"></video>')}">
  <span class="blocker"></span></div>`;
const file = '<a class="attachment" href="/shift-plan.pdf"><span class="title">shift-plan.pdf</span></a>';
const figures = (count: number) =>
  Array.from({ length: count }, (_, index) => {
    const source = drawScene(1200, 900, index * 40 + 180);
    // The source is given twice, as data-src and as the background, so both must come from the
    // same drawn scene.
    return `<figure class="gallery-image" title="Hall ${index + 1}" data-src="${source}" width="1200" height="900"
      style="background-image: url('${source}');"></figure>`;
  }).join('');

/**
 * Makes a new link per call, since an element can be in one place only and several grids are on
 * the page at once.
 */
function moreLink() {
  const link = document.createElement('a');
  link.href = '#pictures-in-content';
  return link;
}

const grid = (markup: string) => () => createMediaBox(markup, moreLink());

/**
 * The order matters: optimizeImages works on the string before the browser parses it, while
 * loadImages needs the elements that innerHTML has created.
 */
function showContent(markup: string) {
  return (box: HTMLElement) => {
    box.innerHTML = optimizeImages(markup, 'articles');
    loadImages(box);
  };
}

export default function Pictures() {
  return (
    <>
      <Example name="Grid of a short post: one, upright, three, nine">
        <Built make={grid(images(1))} />
        <Built make={grid(images(1, 1))} />
        <Built make={grid(images(3))} />
        <Built make={grid(images(9))} />
      </Example>
      <Example name="Grid with video and file">
        <Built make={grid(images(1) + video + file)} />
      </Example>
      <Example name="Stored galleries">
        <Built make={showContent(`<div class="picture-gallery one">${figures(2)}</div>`)} />
        <Built make={showContent(`<div class="picture-gallery multiple">${figures(5)}</div>`)} />
      </Example>
      <Example name="Attachments and video of older posts">
        <Built
          make={(box) =>
            renderSmartTags(
              '<p>The plan for May: [attachment href="/files/shift-plan.pdf" title="Shift plan" size="204800"]</p>' +
                '<p>[attachment href="/files/canteen.xlsx" size="52000"] [video href="/tour.mov" title="Tour"]</p>',
              box,
            )
          }
        />
      </Example>
    </>
  );
}
