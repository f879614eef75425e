/*
 * Renders the time since `from`, either as a duration with seconds or in a compact form, and
 * re-renders itself on an interval that suits the precision shown.
 */
import { useReducer } from "react";
import { Text, type TextProps, type TextSize } from "@/design-system/text/Text";
import { formatDuration } from "@/foundation/format/format-duration";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { formatAge } from "@/foundation/format/relative-time";
import { useInterval } from "@/foundation/react/use-interval";

interface RelativeTimeTextProps {
  from: string | number;
  size?: TextSize;
  /** Two units, counting seconds: 1m 20s. */
  isDetailed?: boolean;
  showNowForMinute?: boolean;
  /** Apply to the compact form only. */
  textProps?: TextProps;
}

/** An age that keeps itself current. */
export function RelativeTimeText(props: RelativeTimeTextProps) {
  const { from, size = "sm", isDetailed = false, showNowForMinute = false, textProps } = props;
  // The count is never read; raising it only forces a render, which computes the age anew.
  const [, refresh] = useReducer((count: number) => count + 1, 0);
  const age = Date.now() - new Date(from).getTime();
  // At 59 s it ticks each second; the render that finds 60 s switches a compact text to minutes.
  useInterval(refresh, isDetailed || age < MS_PER_MINUTE ? 1000 : MS_PER_MINUTE);

  if (isDetailed) return <Text size={size}>{formatDuration(Math.max(0, Math.floor(age / 1000)))}</Text>;
  return (
    <Text size={size} {...textProps}>
      {showNowForMinute && Math.abs(age) < MS_PER_MINUTE ? "Now" : formatAge(from)}
    </Text>
  );
}
