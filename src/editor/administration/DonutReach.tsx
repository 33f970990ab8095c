/*
 * Shows as a small ring with a tooltip what share of a channel's possible readers have seen a
 * post. The number of possible readers comes from the surrounding context, the number of visitors
 * from the caller or from a request of its own. Both must be known before the figures appear;
 * until then the same ring and tooltip tell of loading or of an error.
 */
import { useContext, useEffect, useId, useState } from 'react';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useTheme } from '../../toolkit/theme/useTheme';
import { ChannelAccessorContext } from './ChannelAccessorProvider';
import './donut.css';

interface DonutChartProps {
  width?: number;
  height?: number;
  /** In percent of the radius. */
  strokeWidth?: number;
  /** The value of a full ring. */
  total?: number;
  animate?: boolean;
  data: { value: number; color: string }[];
}

/** A ring whose parts are filled in their colours, clockwise from the top. */
export function DonutChart(props: DonutChartProps) {
  const { width = 50, height = 50, strokeWidth = 30, total = 100, animate = true, data } = props;
  const { colors } = useTheme();
  // The drawn stroke is half of strokeWidth, and the radius leaves room for it: 30 gives a stroke
  // of 15 and a radius of 42.5, whose outer edge is 42.5 + 7.5 = 50, just inside the view box. A
  // pathLength of 100 lets the dashes below be given in percent.
  const ring = { cx: 50, cy: 50, r: 50 - strokeWidth / 4, pathLength: 100, strokeWidth: strokeWidth / 2 };
  // A value of 50 in a total of 200 gives 25. A total of 0 gives empty shares instead of a
  // division by zero.
  const shares = data.map(({ value }) => (total > 0 ? Math.min(100, (value / total) * 100) : 0));
  return (
    <svg className="donut-chart" width={width} height={height} viewBox="0 0 100 100" aria-hidden="true">
      <circle {...ring} stroke={colors.backgroundTertiary} />
      {data.map(({ color }, index) => {
        // Each part starts where the former ones end: with shares of 25 and 40 the second has an
        // offset of -25, which moves its dash forward by a quarter of the ring.
        const before = shares.slice(0, index).reduce((sum, share) => sum + share, 0);
        const part = { strokeDasharray: `${shares[index]} 100`, strokeDashoffset: -before };
        // A part without length would still show its round ends.
        return (
          shares[index] > 0 && (
            <circle key={color} {...ring} {...part} stroke={color} className={animate ? 'growing' : ''} />
          )
        );
      })}
    </svg>
  );
}

/** Asks how many people have seen the post, unless the caller knows. */
function useVisitors(postId: string, known?: number) {
  const [visitors, setVisitors] = useState(known);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    // Another post must not keep the figure or the error of the one before while its own request
    // runs.
    setVisitors(known);
    setFailed(false);
    if (known !== undefined) return;
    const request = new AbortController();
    postsApi.getStats(postId, request.signal).then(
      ({ registeredVisitors = 0 }) => setVisitors(registeredVisitors),
      () => request.signal.aborted || setFailed(true),
    );
    return () => request.abort();
  }, [postId, known]);
  return { visitors, hasFailed };
}

interface DonutReachProps {
  postId: string;
  /**
   * A given count, even 0, spares the request for the statistics.
   */
  visitorCount?: number;
  width?: number;
  height?: number;
}

/** How many of those who can see a post's channel have seen the post. It stands in a `ChannelAccessorProvider`. */
export function DonutReach({ postId, visitorCount, width = 25, height = 25 }: DonutReachProps) {
  const translate = useTranslate();
  const { colors } = useTheme();
  const id = useId();
  const { accessorCount, accessorLoading, accessorError } = useContext(ChannelAccessorContext);
  const { visitors, hasFailed } = useVisitors(postId, visitorCount);
  const show = (total: number, value: number, color: string, tooltip: React.ReactNode) => (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard brings the figures up, too.
    <span className="tooltip-parent donut-reach" tabIndex={0} aria-describedby={id}>
      <DonutChart {...{ width, height, total }} strokeWidth={50} data={[{ value, color }]} />
      <span className="tooltip" role="tooltip" id={id}>
        {tooltip}
      </span>
    </span>
  );
  if (accessorLoading || (visitors === undefined && !hasFailed)) {
    return show(0, 0, colors.blue, translate('DonutReach.tooltip.loading'));
  }
  if (hasFailed || accessorError) return show(1, 1, colors.red, translate('DonutReach.tooltip.error'));
  // Both numbers are known here, as the provider reports a missing count as an error; the check
  // narrows the types.
  if (accessorCount === undefined || visitors === undefined) return null;
  // Rounded up, so 1 visitor among 300 shows as 1 and not 0. Nobody with access gives 0.
  const score = accessorCount ? Math.ceil((visitors / accessorCount) * 100) : 0;
  return show(
    accessorCount,
    accessorCount ? visitors : 0,
    colors.blue,
    <>
      <b>{translate('DonutReach.tooltip.score', score)}</b>
      <span className="figures">
        <span>{translate('DonutReach.tooltip.potential')}</span>
        <span>{accessorCount}</span>
        <span>{translate('DonutReach.tooltip.actual')}</span>
        <span>{visitors}</span>
      </span>
    </>,
  );
}
