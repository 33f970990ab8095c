/* The widgets come in one piece, which readers load with the first page that holds any of them. */
export { VideoBlock } from '../video/VideoBlock';
export { Accordion } from './accordion/Accordion';
export { Button } from './button/Button';
export { CreatePost } from './createPost/CreatePost';
export { ExternalScript } from './externalScript/ExternalScript';
export { ExternalSearchBar } from './externalSearchBar/ExternalSearchBar';
export { FileList } from './fileList/FileList';
export { HeroImage } from './heroImage/HeroImage';
export { Infobox } from './infobox/Infobox';
export { Navigation } from './navigation/Navigation';
export { PictureGallery } from './pictureGallery/PictureGallery';
export { Plugin } from './plugin/Plugin';
export { Portfolio } from './portfolio/Portfolio';
export { QuickLinks } from './quickLinks/QuickLinks';
export { Section } from './section/Section';
export { StaticContent } from './staticContent/StaticContent';
export { UserProfile } from './userProfile/UserProfile';
