/** The attributes that all widgets are stored with. */
const common = (type: string, onCard = false) =>
  `data-widget-src="internal://corvane.content.widgets.${type}" data-widget-type="${type}" ` +
  `data-widget-title="Plan &lt;alt&gt; --> R&amp;amp;D &amp;lt;new&amp;gt;" data-widget-on-card="${onCard}" ` +
  'data-widget-visible-onlyif-groups="sales,it" data-widget-conf-device-visibility="desktop"';

/**
 * Content with a picture, shared by the accordion, the sections, the static contents and the two
 * examples whose placeholder is kept though its version or class is unknown. The round trip
 * compares markup after drawing and storing, so whatever drawing does to the picture's attributes
 * has to be undone by the time the text is stored. The older StaticContent example holds it twice
 * in a row, directly in the placeholder, which shows that a text without a wrapper keeps all its
 * children.
 */
const image = '<p>Hall <img src="/hall.jpg" alt="Hall"></p>';
/**
 * Only the opening tag of a section, so an entry that starts with it must also close it after its
 * columns. "a section within a section" uses it twice: the first column of the outer section holds
 * a complete section with A and B; after B come the ends of the inner section and of that column,
 * then C as the second outer column, then the end of the outer section. The line breaks between
 * columns are text nodes and must come back as well.
 */
const section = `<div ${common('Section')} data-widget-conf-grid-type="50-50">`;

/**
 * A whole banner, whose arguments go in as markup, so that a heading can hold another banner. In
 * the nested example the parts come in this order: outer heading, inner heading "Yard", inner
 * description "New", outer description "Open". A plain search for the first data-description would
 * therefore find "New" and mix up the two banners. findOwnParts drops each part that lies within
 * another one, which leaves the outer heading and "Open".
 */
const banner = (heading: string, description: string) =>
  `<div ${common('HeroImage')} data-widget-conf-background-image-url="/hall.jpg"><div data-heading="">${heading}</div><div data-description="">${description}</div></div>`;
/**
 * A portfolio with a single panel; the empty data-panel-image stands for a panel without a
 * picture. Both arguments go in as markup. In the nested example the title holds "Hall" and a
 * second portfolio, so a search through the outer widget meets two panels, and the first
 * description it meets is "New" from the inner one, not "Open". Code that reads or stores panels
 * has to leave out those within another panel, or the inner portfolio would be taken apart and its
 * panel counted as one of the outer widget.
 */
const portfolio = (title: string, description: string) =>
  `<div ${common('Portfolio')}><div data-panel="" data-panel-image=""><div data-panel-title="">${title}</div>` +
  `<div data-panel-description="">${description}</div></div></div>`;

/** Every widget as it is stored; older forms and options that its dialog doesn't know belong here, too. */
export const storedExamples: Record<string, string> = {
  Accordion:
    `<div ${common('Accordion')} data-widget-conf-auto-collapse="true"><div data-panel=""><div data-title="">R&amp;D</div><div data-content="">${image}` +
    '<div data-panel=""><div data-title="">Inner</div><div data-content=""><br data-mce-bogus="1"></div></div></div></div></div>',
  Button: `<div ${common('Button')} style="text-align: right;" data-widget-conf-href="mailto:hr@kesmo.example" data-widget-conf-bg-color="" data-widget-conf-text-color="#fff">R&amp;D <b>now</b></div>`,
  CreatePost: `<div ${common('CreatePost')} data-widget-conf-channel-id="c-7" data-widget-conf-type="field" data-widget-conf-text="What’s new?"></div>`,
  ExternalScript: `<div ${common('ExternalScript')} data-widget-conf-script-src="/counter.js"><b>12</b> days</div>`,
  ExternalSearchBar: `<div ${common('ExternalSearchBar')} data-widget-conf-url="https://trains.example"></div>`,
  FileList:
    `<div ${common('FileList')} data-widget-conf-show-heading="false"><ul><li data-type="pdf" data-update-time="2026-03-01T10:00:00.000Z">` +
    '<a href="/plan.pdf" title="For &quot;all&quot;">Plan &lt;alt&gt;.pdf</a></li><li><a href="/old">Old</a></li></ul></div>',
  HeroImage:
    `<div ${common('HeroImage')} data-widget-conf-background-image-url="/hall.jpg" data-widget-conf-mobile-zone="0" data-widget-conf-background-overlay-opacity="0.4">` +
    '<div data-heading=""><h1>Hall 3</h1></div><div data-description=""></div></div>',
  'a banner on the heading of another one': banner(`<h1>Hall</h1>${banner('Yard', 'New')}`, 'Open'),
  Infobox: `<div ${common('Infobox')} data-widget-conf-type="danger"><h1>R&amp;D</h1><p>One</p>\n<p></p>\n<p><a href="/two">Two</a></p></div>`,
  UserProfile: `<div ${common('UserProfile')} data-widget-conf-user-id="u-7"></div>`,
  Navigation: `<div ${common('Navigation')} data-widget-conf-root-id="" data-widget-conf-show-icons="TRUE" data-widget-conf-expandable-folders="true"></div>`,
  NewsFeed: `<div ${common('NewsFeed')} data-widget-conf-design="2" data-widget-conf-limit="7" data-widget-conf-feed-type="posts" data-widget-conf-offset="0" data-widget-conf-newspage-id="n-7" data-widget-conf-hide-if-empty="false" data-widget-conf-show-all-link="R&amp;D"></div>`,
  'NewsFeed, older form': `<div ${common('NewsFeed')} data-widget-conf-channel-id="c-7" data-widget-conf-endless-scrolling="false" data-widget-conf-show-read-more="true" data-widget-conf-read-more-string="More" data-widget-conf-blankslate="Nothing"></div>`,
  'NewsFeed without a text for its link': `<div ${common('NewsFeed')} data-widget-conf-design="2" data-widget-conf-endless-scrolling="true" data-widget-conf-newspage-id="n-7" data-widget-conf-show-all-link=""></div>`,
  NewsStage: `<div ${common('NewsStage')} data-widget-conf-newspage-id="n-7" data-widget-conf-limit="3" data-widget-conf-autoplay="TRUE" data-widget-conf-speed="900" data-widget-conf-hide-if-empty="false"></div>`,
  Plugin: `<div ${common('Plugin')} data-widget-conf-installation-id="i-7" data-widget-conf-height="250" data-widget-conf-height-mobile="250" data-widget-conf-disable-interaction="true" data-widget-conf-disable-scrolling="true"></div>`,
  Portfolio:
    `<div ${common('Portfolio')}><div data-panel="" data-panel-image="/hall.jpg" data-panel-crop-width="800" data-panel-crop-height="450.5" ` +
    'data-panel-crop-origin-x="0" data-panel-crop-origin-y="12" data-panel-link="tel:112"><div data-panel-title="">R&amp;D <b>new</b></div>' +
    '<div data-panel-description=""></div></div><div data-panel="" data-panel-image=""><div data-panel-title="">B</div><div data-panel-description="">C</div></div>' +
    '<div data-panel="" data-panel-image="/yard.jpg"><div data-panel-title="">D</div><div data-panel-description=""></div></div></div>',
  'a portfolio on a card of another one': portfolio(`<b>Hall</b>${portfolio('Yard', 'New')}`, 'Open'),
  QuickLinks:
    `<div ${common('QuickLinks')} data-widget-conf-secondary-column-mode="true" data-widget-conf-design="2" data-widget-conf-type="tiles" ` +
    'data-widget-conf-tile-bg-color="#fff"><ul><li><span class="icon vel-icon">h</span><a href="/profile" title="Me">Me</a></li></ul></div>',
  'QuickLinks, older design': `<div ${common('QuickLinks')} data-widget-conf-direction="horizontal"><p>Links</p><ul class="wide"><li style="color: red"><a href="/a"><b>A</b></a><ul><li><a href="/b">B</a></li></ul></li></ul></div>`,
  Section: `${section}<div><h2>Left</h2></div>\n<div>${image}</div></div>`,
  'a section within a section': `${section}<div>${section}<div>A</div>\n<div>B</div></div></div>\n<div>C</div></div>`,
  StaticContent: `<div ${common('StaticContent', true)} data-widget-conf-background-color="#fff4d6" data-widget-conf-design="2">${image}</div>`,
  'StaticContent, older design': `<div ${common('StaticContent')} data-widget-version="1.0.0">${image}${image}</div>`,
  VideoBlock:
    '<div data-widget-src="internal://corvane.content.video.VideoBlock" data-widget-type="VideoBlock" ' +
    'data-widget-conf-url="https://videos.example/7" data-widget-conf-thumbnail-url="/hall.jpg"></div>',
  'a widget of another version': `<div ${common('StaticContent')} data-widget-version="2.0.0">${image}</div>`,
  'a widget that is no more': `<div ${common('Fireworks')} class="wide">${image}</div>`,
};
