/*
 * Shows how many of the FIRST_GOAL_CUSTOMERS have been served, beside the next thing to do.
 * GoalBanner gathers counts, channel state and permissions from hooks and hands the facts to
 * getGoalBannerAction, whose result is spread onto the button. Figure and GoalProgress fetch
 * nothing and draw what they are given. The paragraph and the action check the facts in the same
 * order, a missing live channel before a reached goal, so a change to one order has to be made in
 * the other too.
 */
import type { ReactNode } from "react";
import { useThrottledVisitorsOnlineCount } from "@/customers/traffic/live/use-throttled-visitors-online-count";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { RouteLink } from "@/design-system/link/RouteLink";
import { LiveDot } from "@/design-system/live-dot/LiveDot";
import { ProgressCircle } from "@/design-system/progress-circle/ProgressCircle";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { formatNumber } from "@/foundation/format/numbers";
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { useMayOpenSettings } from "@/routing/settings/use-visible-settings-navigation";
import { useChannelStatuses } from "@/services/channels/use-channel-statuses";
import { useChatWidgetStatus } from "@/services/channels/use-chat-widget-status";
import { hasSelectedOnlyChannel, useSuspenseOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { FIRST_GOAL_CUSTOMERS, useHasLiveChannel, useServedCustomersCount } from "../model/checklist-stage";
import styles from "./GoalBanner.module.css";
import { getGoalBannerAction } from "./goal-banner-action";

interface FigureProps {
  label: string;
  /**
   * The raw count, since Figure formats it when it draws the row.
   */
  value: number;
  /** The screen behind the figure, if there is anything that the user can see there. */
  to?: string;
  /**
   * Puts a live dot before the number. Left out, it counts as false.
   */
  isLive?: boolean;
}

/**
 * The content is built once and then wrapped in a link or a plain div, so both forms show the same
 * label and number.
 */
function Figure({ label, value, to, isLive = false }: FigureProps) {
  const figure: ReactNode = (
    <>
      <Text>{label}</Text>
      <span className={styles["reach-first-goal-banner__value"]}>
        {isLive && <LiveDot />}
        <Text semiBold>{formatNumber(value)}</Text>
        {to && <Icon source={ArrowForward} size="small" />}
      </span>
    </>
  );
  // Without a path the row is a div, and the arrow is missing too, so the row doesn't look like a
  // link.
  return to ? (
    <RouteLink to={to} className={styles["reach-first-goal-banner__row"]}>
      {figure}
    </RouteLink>
  ) : (
    <div className={styles["reach-first-goal-banner__row--disabled"]}>{figure}</div>
  );
}

function GoalProgress({ served }: { served: number }) {
  // A count past the goal still counts as reached. This also keeps the ring below 100, because it
  // is drawn only while served is smaller than the goal: half the goal gives 50.
  const isReached = served >= FIRST_GOAL_CUSTOMERS;
  return (
    <div className={styles["reach-first-goal-banner__progress"]}>
      {isReached ? (
        <Icon source={CheckCircle} size="small" color={DesignToken.ContentBasicPositive} />
      ) : (
        <ProgressCircle
          size="small"
          status="success"
          progressValue={(served / FIRST_GOAL_CUSTOMERS) * 100}
          aria-label="First goal"
        />
      )}
      <Text size="sm">{isReached ? "Goal reached" : `${served} of ${FIRST_GOAL_CUSTOMERS}`}</Text>
    </div>
  );
}

/** How close the workspace is to its first goal, and what to do next. */
export function GoalBanner() {
  const served = useServedCustomersCount();
  const hasReachedGoal = served >= FIRST_GOAL_CUSTOMERS;
  // This count feeds both the figure and the check below. In that check the hook stands before the
  // ||, so it runs in every render; behind it, an active channel would skip the hook and change
  // the hook order.
  const activeChannels = useChannelStatuses().filter(({ isActive }) => isActive).length;
  // The stage only knows the main channels, but customers write through the others too.
  const hasLiveChannel = useHasLiveChannel() || activeChannels > 0;
  const { isWidgetInstalled } = useChatWidgetStatus();
  const visitorsOnline = useThrottledVisitorsOnlineCount();
  const { channels } = useSuspenseOnboardingConfiguration().data;
  // Decides whether the channels figure is a link and, while no channel is live, whether there is
  // a button at all.
  const mayConnect = useMayOpenSettings()(SettingsPaths.CHANNELS);
  // The configuration may have no channels, in which case an empty object is checked instead.
  const action = getGoalBannerAction({
    hasReachedGoal,
    hasLiveChannel,
    isWidgetInstalled,
    visitorsOnline,
    isEmailOnly: hasSelectedOnlyChannel(channels ?? {}, "email"),
  });
  // While no channel is live, the action leads to the channel settings, so the button is left out
  // for users who may not open them. With a live channel no action leads there, and the button
  // appears regardless of that permission. If the goal is reached but no channel is live, the
  // heading still congratulates, while the paragraph asks for a channel.
  return (
    <section className={styles["reach-first-goal-banner"]} aria-label="First goal">
      <div className={styles["reach-first-goal-banner__card"]}>
        <div className={styles["reach-first-goal-banner__metric"]}>
          <div className={styles["reach-first-goal-banner__header"]}>
            <Text semiBold>Customers served</Text>
            <GoalProgress served={served} />
          </div>
          <Heading as="div" size="lg">
            {formatNumber(served)}
          </Heading>
          <Figure label="Active channels" value={activeChannels} to={mayConnect ? SettingsPaths.CHANNELS : undefined} />
          <Figure
            label="Visitors online"
            value={visitorsOnline}
            to={isWidgetInstalled ? AppPaths.customers.trafficAll : undefined}
            isLive={visitorsOnline > 0}
          />
        </div>
      </div>
      <div className={styles["reach-first-goal-banner__description"]}>
        <Heading as="h2" size="md">
          {hasReachedGoal
            ? `You’ve served your first ${FIRST_GOAL_CUSTOMERS} customers`
            : `Serve your first ${FIRST_GOAL_CUSTOMERS} customers`}
        </Heading>
        <Text as="p">
          {!hasLiveChannel ? (
            <>
              Customers can’t reach you at the moment.
              <br />
              Connect a channel to get conversations.
            </>
          ) : hasReachedGoal ? (
            <>
              Your workspace is up and running.
              <br />
              See how to get more out of it.
            </>
          ) : (
            <>
              Customers can reach you now.
              <br />
              Reply to them yourself, or let your AI Agent do it.
            </>
          )}
        </Text>
        {(hasLiveChannel || mayConnect) && <RouteButton {...action} />}
      </div>
    </section>
  );
}
