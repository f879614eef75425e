/*
 * Renders a label and a value, as a button that navigates when there is an address and as a plain
 * block otherwise. For the latest sale it also renders a hidden copy of the final amount, measures
 * it, and fixes the visible text to that width. The value can then change on each step of the
 * animation without moving its surroundings.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { useNavigate } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./CounterDetails.module.css";
import type { MetricType } from "./metrics";

const TOP = { placement: "top" as const };

interface CounterDetailsRowProps {
  metricType: MetricType;
  label: string;
  value: string;
  href?: string;
  /** The row's name in the analytics. */
  analyticsRow?: string;
  avatarName?: string;
  avatarUrl?: string;
  /** What the value counts up to, so that its box can have that width from the start. */
  valueTarget?: string;
  isLatestSale?: boolean;
  loading?: boolean;
}

/**
 * Shows the picture when there is an address for it, and otherwise a text avatar made from the
 * name.
 */
function ClosedBy({ name, url }: { name: string; url?: string }) {
  return (
    <Tooltip
      kind="invert"
      portal
      focusableTrigger
      triggerRenderer={<Avatar type={url ? "image" : "text"} size="xs" src={url} text={name} alt={name} />}
    >
      {name} closed a sale!
    </Tooltip>
  );
}

/** One figure behind a metric. Its width stays the same while the latest sale counts up. */
export function CounterDetailsRow(props: CounterDetailsRowProps) {
  const { metricType, label, value, href, analyticsRow, avatarName, avatarUrl, valueTarget } = props;
  const { isLatestSale = false, loading = false } = props;
  const navigate = useNavigate();
  const measured = useRef<HTMLSpanElement>(null);
  // Undefined until something is measured, which leaves the text at its natural width.
  const [width, setWidth] = useState<number>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the measured element shows the target.
  useLayoutEffect(() => {
    // The hidden copy exists only for a latest sale that isn't loading; for other rows the ref is
    // null and the width is cleared. Being a layout effect, this runs before the browser paints,
    // so the unfixed width isn't seen.
    const element = measured.current;
    // Rounds up and adds two pixels of slack, so 61.3 becomes 62 and then 64.
    setWidth(element ? Math.ceil(element.getBoundingClientRect().width) + 2 : undefined);
  }, [valueTarget, isLatestSale]);

  // The hidden copy starts with the same plus sign, so both texts are measured alike.
  const shown = isLatestSale ? `+${value}` : value;
  const content = (
    <>
      <Text className={styles.row__label}>{label}</Text>
      {loading ? (
        <SkeletonText animated width={64} />
      ) : (
        <Text bold className={styles.row__value}>
          {avatarName && <ClosedBy name={avatarName} url={avatarUrl} />}
          <OverflowTooltipText text={shown} tooltip={TOP} className={styles.row__text} style={{ width }} />
          {isLatestSale && (
            <span ref={measured} aria-hidden className={styles.row__measure}>
              +{valueTarget}
            </span>
          )}
        </Text>
      )}
      {href && !loading && <Icon source={ArrowForward} size="small" className={styles.row__arrow} />}
    </>
  );
  // A loading row isn't clickable even if it has an address, and it shows no arrow either.
  if (!href || loading) return <div className={styles.row}>{content}</div>;
  function open(address: string) {
    // A row without an analytics name still navigates, but sends no event.
    if (analyticsRow) {
      track().winsCounterCtaClicked({ wins_counter_metric: metricType, wins_counter_cta: analyticsRow });
    }
    void navigate(address);
  }
  return (
    <button type="button" className={classNames(styles.row, styles["row--link"])} onClick={() => open(href)}>
      {content}
    </button>
  );
}
