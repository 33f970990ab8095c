/** What the editor edits. Each kind has its own fields, apart from posts of journeys, which only the rich text tells apart. */
export const EditorContentType = {
  ArticlePost: 'article_post',
  PicturePost: 'picture_post',
  UpdatePost: 'update_post',
  JourneyPost: 'journey_post',
  StaticPage: 'static_page',
  RichText: 'rich_text',
  Comment: 'comment',
  NewsExport: 'news_export',
  TutorialPage: 'tutorial_page',
  LegalDocument: 'legal_document',
} as const;
export type EditorContentType = (typeof EditorContentType)[keyof typeof EditorContentType];

/** Whether a text fills a whole page, which can have sections and all widgets. */
export const isPage = (type: EditorContentType): boolean =>
  type === EditorContentType.StaticPage || type === EditorContentType.JourneyPost;
