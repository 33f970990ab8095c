/*
 * Shows which share of a channel's possible readers have opened a post. The viewers come from
 * outside, the count of people with access from a query.
 */
import { installationsApi } from '../../core/requests/clients/InstallationsApi';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useTheme } from '../../toolkit/theme/useTheme';
import { StatisticsDonut } from './StatisticsDonut';
import { StatisticsSection } from './StatisticsSection';
import { getPercentage } from './statistics';
import { useStatisticsQuery } from './useStatisticsQuery';

/** How many of the people who can see a post's channel have opened the post. */
export function ReachStatistics({ channelID, viewers }: { channelID: string; viewers: number }) {
  const translate = useTranslate();
  const { colors } = useTheme();
  // The key holds the channel and not the post, since the count depends on nothing else.
  const { data: count, isError } = useStatisticsQuery(['reach', channelID], (signal) =>
    installationsApi.getNewsChannelAccessorCount(channelID, signal),
  );
  if (isError) return null;
  // While the count is loading, 0 merely stands in for this calculation; the donut waits until the
  // count is defined, and a real 0 is shown.
  const percentage = getPercentage(viewers, count ?? 0, Math.ceil);
  return (
    <StatisticsSection type="reach" colour={colors.blueLight}>
      {count !== undefined && (
        <StatisticsDonut
          percentage={percentage}
          label={translate('statistics.reach.percentage', percentage)}
          caption={translate('statistics.reach.caption', viewers, count)}
        />
      )}
    </StatisticsSection>
  );
}
