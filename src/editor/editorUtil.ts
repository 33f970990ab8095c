import type { Editor } from 'hugerte';
import { extractWidgetType } from '../content/widgets/storedWidget';
import { localFilePath } from '../core/environment/localFilePath';
import { zarn } from '../core/registry/zarn';
import { copyPosts, movePosts } from './administration/movePosts';
import { deletePosts, publishPosts, unpublishPosts } from './administration/publishPosts';
import { getContentsBySlug } from './form/fieldContents';
import {
  getDataByContentType,
  isOutdatedContent,
  outdatedContentDialogContent,
  outdatedContentDialogSaveItems,
  outdatedContentDialogSavePostRender,
} from './overlay/outdatedContent';
import { getUndoLevelContent } from './richText/engine/history';
import { confirmRemoval } from './richText/text/confirmRemoval';
import type { EditedText } from './richText/text/EditedText';
import { computeToolbarHeight, scrollToNode, scrollToSelection } from './richText/text/scrolling';

/** Remembers the selection by marks in the text, which are never stored. */
function createBookmark(editor: Editor): ReturnType<Editor['selection']['getBookmark']> {
  const bookmark = editor.selection.getBookmark();
  const marks = 'id' in bookmark ? editor.dom.select(`[id^="${bookmark.id}"]`) : [];
  for (const mark of marks) mark.setAttribute('data-mce-bogus', 'all');
  return bookmark;
}

/** What the editor offers to others, who look it up by name. */
export const editorUtil = {
  // With many posts at once.
  publishPosts,
  unpublishPosts,
  deletePosts,
  copyPosts,
  movePosts,

  // For what was changed elsewhere meanwhile.
  getDataByContentType,
  isOutdatedContent,
  outdatedContentDialogContent,
  outdatedContentDialogSaveItems,
  outdatedContentDialogSavePostRender,

  // For fields and texts.
  computeToolbarHeight,
  createBookmark,
  extractWidgetType,
  getContentsBySlug,
  getLocalPath: localFilePath,
  getUndoLevelContent,
  scrollToNode,
  scrollToSelection,
  /** Removes an element at once, or from a text after a question. */
  removeElementOnConfirm(element: Element, text?: EditedText): void {
    if (text) void confirmRemoval(text, element);
    else element.remove();
  },
};

declare module '../core/registry/modules' {
  interface RegistryModules {
    'corvane.editor.util': typeof editorUtil;
  }
}
zarn.deploy('corvane.editor.util', () => editorUtil);
