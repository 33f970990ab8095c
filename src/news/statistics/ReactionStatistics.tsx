import { zarn } from '../../core/registry/zarn';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { useTranslate } from '../../core/slots/i18nSlot';
import { openHere } from '../../toolkit/pages/openHere';
import { useTheme } from '../../toolkit/theme/useTheme';
import { StatisticsDonut } from './StatisticsDonut';
import { StatisticsSection } from './StatisticsSection';
import { FACES, StatisticsUserLinks } from './StatisticsUserLinks';
import { getPercentage } from './statistics';
import { useStatisticsQuery } from './useStatisticsQuery';

interface ReactionStatisticsProps {
  postID: string;
  /** How many people have opened the post. */
  viewers: number;
}

const kinds = {
  acknowledges: { request: 'getPostAcknowledgements', colour: 'greenLight', icon: 'checkmark' },
  likes: { request: 'getPostLikes', colour: 'orangeDark', icon: 'happiness' },
} as const;

/** The share of readers who did something with the post, and the first of them. */
function ReactionStatistics({
  kind,
  postID,
  viewers,
}: ReactionStatisticsProps & { kind: keyof typeof kinds }) {
  const translate = useTranslate();
  const { colors } = useTheme();
  const { request, colour, icon } = kinds[kind];
  const { data: answer, isError } = useStatisticsQuery([postID, kind], (signal) =>
    postsApi[request](postID, { limit: FACES }, signal),
  );
  if (isError || (answer && !answer.data)) return null;

  const count = answer?.total ?? 0;
  const percentage = getPercentage(count, viewers);
  const openList = () => {
    openHere(zarn.load('vel.ui.userList'), (list) => list.show({ postID, type: kind }));
  };
  return (
    <StatisticsSection type={kind} colour={colors[colour]}>
      {answer && (
        <>
          <StatisticsDonut
            percentage={percentage}
            icon={icon}
            caption={translate(`statistics.${kind}.caption`, percentage)}
          />
          <StatisticsUserLinks
            title={translate(`statistics.${kind}.users`)}
            users={answer.data.flatMap(({ user }) => user ?? [])}
            count={count}
            onClick={openList}
          />
        </>
      )}
    </StatisticsSection>
  );
}

/** Who has confirmed the post. Of a post that nobody has opened there is nothing to say. */
export function AcknowledgementsStatistics(props: ReactionStatisticsProps) {
  return props.viewers > 0 && <ReactionStatistics kind="acknowledges" {...props} />;
}

/** Who likes the post; people can do so in the feed, without opening it. */
export function LikesStatistics({ postID, viewers }: ReactionStatisticsProps) {
  return <ReactionStatistics kind="likes" postID={postID} viewers={Math.max(1, viewers)} />;
}
