import {
  Blocks,
  Files,
  FileText,
  GalleryHorizontalEnd,
  IdCard,
  Image,
  Info,
  LayoutDashboard,
  LayoutGrid,
  List,
  ListCollapse,
  ListTree,
  MousePointerClick,
  Newspaper,
  Sparkles,
  SquarePen,
  UserRoundCog,
} from 'lucide-react';
import { AddressIcon } from './AddressIcon';
import { lineIcon } from './svgIcon';

/** The content widgets, by their type. */
export const widgetIcons = {
  'user-profile': lineIcon('User profile', IdCard, 24),
  'file-list': lineIcon('File list', Files, 24),
  infobox: lineIcon('Infobox', Info, 24),
  'static-content': lineIcon('Static content', FileText, 24),
  'link-list': lineIcon('Link list', List, 24),
  'link-tiles': lineIcon('Link tiles', LayoutGrid, 24),
  'hero-image': lineIcon('Hero image', Image, 24),
  accordion: lineIcon('Accordion', ListCollapse, 24),
  button: lineIcon('Button', MousePointerClick, 24),
  'news-stage': lineIcon('News stage', GalleryHorizontalEnd, 24),
  'news-feed': lineIcon('News feed', Newspaper, 24),
  portfolio: lineIcon('Portfolio', LayoutDashboard, 24),
  plugin: lineIcon('Plugin', Blocks, 24),
  navigation: lineIcon('Navigation', ListTree, 24),
  personalization: lineIcon('Personalization', UserRoundCog, 24),
  'create-post': lineIcon('Create post', SquarePen, 24),
  animation: lineIcon('Animation', Sparkles, 24),
  /** A widget of another provider, which has its icon at an address. */
  externalSVG: AddressIcon,
};
