/*
 * Shows one metric at a time between two arrow buttons, with its details in a popover and a bubble
 * for what has just been added. New counters are reduced to their main values, useMetricIncreases
 * queues the rises, and the first in the queue becomes the bubble. The bubble's phase then sets
 * the pace for the rest: the number stands still until the increment is revealed, and the label
 * can turn to the reached target once the bubble is being dismissed. When the bubble is done,
 * completeUpdate drops its increase and the next one moves up.
 */
import { mapValues } from "es-toolkit";
import { useEffect, useMemo, useState } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Popover } from "@/design-system/popover/Popover";
import { Text } from "@/design-system/text/Text";
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import type { GoalCounters } from "@/services/reports/goal-counters";
import { CounterDetails } from "./CounterDetails";
import type { Integrations } from "./empty-states";
import { getMetricOrder, isTargetReached, METRICS, type MetricType } from "./metrics";
import { useAnimatedNumber } from "./use-animated-number";
import { useIncrementBubble } from "./use-increment-bubble";
import type { LeadsQualification } from "./use-leads-qualification";
import { useMetricCarousel } from "./use-metric-carousel";
import { type MetricIncrease, useMetricIncreases } from "./use-metric-increases";
import { useReachedPop } from "./use-reached-pop";
import type { Closer } from "./use-sale-closer";
import { useTargetReachedLabel } from "./use-target-reached-label";
import { useWinsCounterAnalytics } from "./use-wins-counter-analytics";
import styles from "./WinsCounter.module.css";

interface WinsCounterViewProps {
  counters: GoalCounters;
  closer: Closer;
  integrations: Integrations;
  /**
   * Can't be undefined here, though useLeadsQualification returns undefined while its status is
   * pending, so whoever renders the view has to wait for it.
   */
  qualification: LeadsQualification;
  intent?: OnboardingIntent;
  /** The metric that was on show last time. */
  initialMetric: unknown;
  /**
   * Called with each metric that the carousel turns to, but not with the one it starts on.
   */
  onMetricCommit: (metric: MetricType) => void;
}

/**
 * The label holds the difference, not the new total: a rise from 3 leads to 5 gives "+2". A
 * picture goes with a sale only, and only when the closer's name is known.
 */
const toBubble = ({ id, metric, from, to }: MetricIncrease, closer: Closer) => ({
  id,
  label: `+${METRICS[metric].format(to - from)}`,
  hasAvatar: metric === "revenue" && closer.avatarName !== undefined,
});

/** Today's results, one at a time, with what has just been added to them. */
export function WinsCounterView({ counters, closer, integrations, qualification, ...props }: WinsCounterViewProps) {
  // Worked out once, on the first render. The carousel holds an index into this order, so a new
  // order after a store gets connected would swap the metric under the user's eyes.
  const [metricOrder] = useState(() =>
    getMetricOrder({
      persisted: props.initialMetric,
      intent: props.intent,
      isStoreConnected: integrations.isStoreConnected,
    }),
  );
  const carousel = useMetricCarousel({ metricOrder, onMetricCommit: props.onMetricCommit });
  // While the old metric slides out, this is still the old one. It changes between the two
  // animations, so everything derived from it below changes at that moment too.
  const { currentMetricType: type, slideDirection, enterDirection } = carousel;
  const { icon, format } = METRICS[type];
  const current = counters[type];

  // The effect in useMetricIncreases depends on this object's identity. The memo lets it run when
  // the counters change rather than after each render.
  const values = useMemo(() => mapValues(counters, ({ mainValue }) => mainValue), [counters]);
  // A change of the metric on show empties the queue, which also takes away a bubble that is still
  // visible.
  const { activeUpdate, completeUpdate } = useMetricIncreases({ values, currentMetricType: type });
  const [isBubbleHovered, setIsBubbleHovered] = useState(false);
  // A new object on each render, which is fine because useIncrementBubble has its effects depend
  // on the fields and not on the object.
  const update = activeUpdate && toBubble(activeUpdate, closer);
  const bubble = useIncrementBubble({ update, isBubbleHovered, onComplete: completeUpdate });
  // A bubble that disappears under the pointer doesn't report that the pointer left.
  useEffect(() => {
    // Left at true, the flag would hold the next bubble in its revealing phase with no pointer
    // over it.
    if (!bubble.isBubbleVisible) setIsBubbleHovered(false);
  }, [bubble.isBubbleVisible]);
  const isBubbleSmall = bubble.animationPhase === "entering" || bubble.animationPhase === "dismissing";
  // The number starts to count when the bubble reaches "revealing": after 600 ms with a picture
  // and after 16 ms without one. Dismissing doesn't pause it again.
  const isAnnouncing = bubble.animationPhase === "entering" || bubble.animationPhase === "entered";
  const shown = useAnimatedNumber(type, current.mainValue, { paused: isAnnouncing });

  // Goes by the real figure and not by the animated one, so the ring can show success while the
  // number is still counting up to the target.
  const status = isTargetReached(current) ? "success" : "normal";
  const pop = useReachedPop(type, status);
  // Takes the metric as an argument because a sale is announced whichever metric is on show, so
  // the bubble can need another label than the counter. Leads are called qualified only when
  // qualification is enabled and the business has already set it up.
  const getLabel = (metric: MetricType) =>
    metric === "leads" && qualification.isEnabled && !qualification.isCtaDue
      ? "Qualified leads today"
      : METRICS[metric].label;
  const metricLabel = getLabel(type);
  const reached = useTargetReachedLabel({
    animationPhase: bubble.animationPhase,
    currentMetricType: type,
    metricLabel,
    allMetricsData: counters,
  });
  const hover = useWinsCounterAnalytics({
    currentMetricIndex: carousel.currentMetricIndex,
    currentMetricType: type,
    currentMainValue: current.mainValue,
    integrations,
  });

  const [isOpen, setIsOpen] = useState(false);
  // animationend events bubble up from the ring and the label to the slide around them. The slide
  // therefore compares target with currentTarget: without that, the end of a pop or of a label
  // change would count as the end of a slide and move the carousel on too early.
  const trigger = (
    <button type="button" className={styles.counter__metric} aria-expanded={isOpen} aria-haspopup="dialog">
      <span
        className={classNames(
          styles.slide,
          slideDirection && styles[`slide--out-${slideDirection}`],
          enterDirection && styles[`slide--in-${enterDirection}`],
        )}
        onAnimationEnd={(event) => event.target === event.currentTarget && carousel.handleAnimationEnd()}
      >
        <span
          className={classNames(
            styles.ring,
            status === "success" && styles["ring--reached"],
            pop.isReachedPopping && styles["ring--pop"],
          )}
          onAnimationEnd={pop.handleMetricIconAnimationEnd}
        >
          <Icon source={icon} size="small" />
        </span>
        <Text bold className={styles.counter__value}>
          {format(shown)}
        </Text>
        <Text className={styles.counter__label}>
          <span
            className={classNames(
              styles.label,
              reached.isLabelExiting && styles["label--out"],
              reached.isLabelEntering && styles["label--in"],
            )}
            onAnimationEnd={reached.handleLabelAnimationEnd}
          >
            {reached.labelText}
          </span>
        </Text>
      </span>
    </button>
  );

  // The status element stays mounted and only its content comes and goes, because screen readers
  // announce changes inside a live region that is already there. The noun in the bubble comes from
  // the metric of the increase, not from the one on show.
  return (
    <section
      aria-label="Today's results"
      className={classNames(styles.counter, hover.isCounterHover && styles["counter--hover"])}
      onMouseEnter={hover.handleCounterMouseEnter}
      onMouseLeave={hover.handleCounterMouseLeave}
    >
      <Button kind="text" size="xs" icon={ChevronLeft} aria-label="Previous result" onClick={carousel.handlePrev} />
      <Popover
        portal
        isVisible={isOpen}
        onOpen={() => setIsOpen(true)}
        onClose={() => setIsOpen(false)}
        placement="bottom-start"
        ariaLabel={metricLabel}
        triggerRenderer={trigger}
      >
        <CounterDetails
          metricType={type}
          label={metricLabel}
          counters={counters}
          closer={closer}
          integrations={integrations}
          qualification={qualification}
          onClose={() => setIsOpen(false)}
        />
      </Popover>
      <Button kind="text" size="xs" icon={ChevronRight} aria-label="Next result" onClick={carousel.handleNext} />
      <span role="status">
        {bubble.isBubbleVisible && (
          // biome-ignore lint/a11y/noStaticElementInteractions: the pointer only holds the bubble for longer.
          <span
            className={classNames(styles.bubble, isBubbleSmall && styles["bubble--small"])}
            onMouseEnter={() => setIsBubbleHovered(true)}
            onMouseLeave={() => setIsBubbleHovered(false)}
          >
            {update?.hasAvatar && (
              <Avatar
                type={closer.avatarUrl ? "image" : "text"}
                size="3xs"
                src={closer.avatarUrl}
                text={closer.avatarName}
                alt={closer.avatarName}
              />
            )}
            <Text size="sm" bold>
              {bubble.displayedIncrement}
              <span className={styles.noun}> {activeUpdate && getLabel(activeUpdate.metric)}</span>
            </Text>
          </span>
        )}
      </span>
    </section>
  );
}
