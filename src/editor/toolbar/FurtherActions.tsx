import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Post } from '../../core/records/post';
import { useTranslate } from '../../core/slots/i18nSlot';
import { defaultOnError } from '../../toolkit/ui/failures';
import { copyPosts, movePosts } from '../administration/movePosts';
import { NewsImport } from '../administration/NewsImport';
import { HelpMark } from './HelpMark';
import type { PublicationSettings } from './publicationSettings';
import type { SettingsProps } from './SwitchRow';
import type { ToolbarHost } from './ToolbarHost';

interface FurtherActionsProps extends SettingsProps {
  host?: ToolbarHost;
  /** The settings without what publishes the post or takes it back. */
  getSettings: () => PublicationSettings | undefined;
}

/** Moves and copies a stored post, and fills an article with the texts of a web page. */
export function FurtherActions({ post, choose, host, getSettings }: FurtherActionsProps) {
  const translate = useTranslate();
  const say = (key: string) => translate(`editor.toolbar.${key}`);
  const canImport = featureFlags.has('ostrelan_news_import_poc') && post.channel?.contentType === 'articles';
  if (!host || (!post.updated && !canImport)) return null;

  const run = (action: typeof move) => {
    const settings = getSettings();
    if (settings) action(post as Post, host, settings).catch(defaultOnError);
  };
  const importPage = () =>
    new NewsImport(({ contents, source }) => {
      fillForm(host, contents);
      choose({ source });
    });
  return (
    <div className="toolbar-widget active advance">
      <h3>{say('advance.title')}</h3>
      {post.updated &&
        Object.entries({ move, copy }).map(([name, action]) => (
          <div key={name} className="option-wrapper advancedPostOption">
            <button type="button" className="link-style clickable" onClick={() => run(action)}>
              {say(`${name}.title`)}
            </button>
            <HelpMark text={say(`${name}.description`)} />
          </div>
        ))}
      {canImport && (
        <div className="option-wrapper advancedPostOption">
          <button type="button" className="link-style clickable" onClick={importPage}>
            {say('import.title')}
          </button>
        </div>
      )}
    </div>
  );
}

/** Brings the editor back to the list of posts; after a failure, what was written stays open instead. */
const showChannel = (id = '') => navigationMgr.goTo(`/admin/plugin/news/${id}/`, { ignoreHasChanged: true });

/** What was written is saved first: the server moves the post that it has. */
async function move(post: Post, host: ToolbarHost, settings: PublicationSettings): Promise<void> {
  const save = host.hasChanged() ? () => host.save({}, settings) : undefined;
  // Somebody else may have moved it meanwhile.
  const { channel, channelID } = await host.getLatestData();
  movePosts([post], channel, () => showChannel(channelID), save);
}

/** The copy gets what was written, and the post itself stays as it is stored. */
async function copy(post: Post, host: ToolbarHost, settings: PublicationSettings): Promise<void> {
  const changes = host.hasChanged() ? host.getSaveData(null, { ...settings, withFullContents: true }) : {};
  const { channel, channelID } = post;
  copyPosts([{ ...post, ...changes }], channel, () => showChannel(channelID));
}

/** Fields for which the web page has nothing keep what was typed. */
function fillForm({ editor }: ToolbarHost, contents: object): void {
  editor?.updateContents({ ...editor.getContents()[editor.getLocale()], ...contents });
}
