/*
 * Works out what the pill shows, apart from its frame and click. `getPillView` picks one of two
 * builders by the indicator's kind, and both return the same shape, so the button needn't know
 * which kind it draws. Celebration overrides the colours, and a narrow window shortens the
 * caption.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { ProgressCircle } from "@/design-system/progress-circle/ProgressCircle";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import type { IconComponent } from "@/icons/icon-component";
import { CheckCircle } from "@/icons/lib/CheckCircle";

export interface ProgressIndicator {
  kind: "progress";
  completedCount: number;
  totalCount: number;
}

/**
 * `kind` tells the two shapes apart and lets TypeScript narrow them.
 */
export type PillIndicator = ProgressIndicator | { kind: "icon"; icon: IconComponent };

interface PillContent<Indicator> {
  indicator: Indicator;
  label: string;
  isCelebrating: boolean;
  /** The window is narrow. */
  isMobile: boolean;
}

interface PillView {
  indicator: ReactNode;
  caption: ReactNode;
  /** Only where the caption doesn't name the pill. */
  accessibleName?: string;
  isCompleted: boolean;
}

/**
 * While celebrating, each part turns white, whatever its usual colour.
 */
const getContentColor = (isCelebrating: boolean, color: DesignToken) =>
  isCelebrating ? DesignToken.ContentLockedWhite : color;

function Caption({ isCelebrating, children }: { isCelebrating: boolean; children: ReactNode }) {
  const color = getContentColor(isCelebrating, DesignToken.ContentBasicPrimary);
  return (
    <Text semiBold textWrap="nowrap" customColor={cssVar(color)}>
      {children}
    </Text>
  );
}

export function getProgressPillView({
  indicator: { completedCount, totalCount },
  label,
  isCelebrating,
  isMobile,
}: PillContent<ProgressIndicator>): PillView {
  // An empty list isn't complete, although 0 equals 0.
  const isCompleted = totalCount > 0 && completedCount === totalCount;
  // Without the check, 0 of 0 would give NaN. Rounding means that 2 of 3 gives 67 and 199 of 200
  // already gives 100, so completion is judged by the counts and not by this value.
  const percent = totalCount > 0 ? Math.round((completedCount / totalCount) * 100) : 0;
  const count = `(${completedCount}/${totalCount})`;
  const countColor = getContentColor(isCelebrating, DesignToken.ContentBasicSecondary);
  // With 2 of 5 steps done, a narrow window shows "(2/5)" and a wide one the label followed by
  // "(2/5)". A wide window drops the count on completion.
  const caption = isMobile ? (
    count
  ) : isCompleted ? (
    label
  ) : (
    <>
      {label} <span style={{ color: cssVar(countColor) }}>{count}</span>
    </>
  );
  return {
    indicator: isCompleted ? (
      <Icon
        source={CheckCircle}
        size="small"
        color={getContentColor(isCelebrating, DesignToken.ContentBasicPositive)}
      />
    ) : (
      <ProgressCircle size="small" status="success" progressValue={percent} />
    ),
    caption: <Caption isCelebrating={isCelebrating}>{caption}</Caption>,
    accessibleName: isMobile && !isCompleted ? `${label} ${count}` : undefined,
    isCompleted,
  };
}

/**
 * Has no notion of completion. In a narrow window only the icon remains, so the label becomes the
 * accessible name.
 */
function getIconPillView({
  indicator: { icon },
  label,
  isCelebrating,
  isMobile,
}: PillContent<Extract<PillIndicator, { kind: "icon" }>>): PillView {
  const color = getContentColor(isCelebrating, DesignToken.ContentBasicPositive);
  return {
    indicator: <Icon source={icon} size="small" color={color} />,
    caption: !isMobile && <Caption isCelebrating={isCelebrating}>{label}</Caption>,
    accessibleName: isMobile ? label : undefined,
    isCompleted: false,
  };
}

/**
 * The indicator is taken out and put back so that the check of its kind gives each builder the
 * exact type it expects.
 */
export function getPillView({ indicator, ...content }: PillContent<PillIndicator>): PillView {
  return indicator.kind === "icon"
    ? getIconPillView({ indicator, ...content })
    : getProgressPillView({ indicator, ...content });
}
