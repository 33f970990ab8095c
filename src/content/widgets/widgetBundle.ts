/* The widgets come in one piece, which readers load with the first page that holds any of them. */
export { VideoBlock } from '../video/VideoBlock';
export { Navigation } from './navigation/Navigation';
export { PictureGallery } from './pictureGallery/PictureGallery';
export { Portfolio } from './portfolio/Portfolio';
export { QuickLinks } from './quickLinks/QuickLinks';
export { Section } from './section/Section';
export { StaticContent } from './staticContent/StaticContent';
