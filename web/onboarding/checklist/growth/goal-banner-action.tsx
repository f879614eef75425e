/*
 * Picks the props of the banner's single button from plain facts, without hooks, so that it can be
 * tested on its own. The checks run from the most urgent to the most general and the first match
 * wins, so their order is the rule: connect a channel, move on after the goal, watch visitors,
 * open the inbox.
 */
import type { ComponentProps } from "react";
import type { RouteButton } from "@/design-system/button/RouteButton";
import { LiveDot } from "@/design-system/live-dot/LiveDot";
import { countOf } from "@/foundation/format/numbers";
import { AppPaths } from "@/foundation/paths/location-paths";
import { onboardingChecklistReferrer, onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import type { ChecklistStage } from "../model/checklist-stage";

interface GoalFacts {
  hasReachedGoal: boolean;
  hasLiveChannel: boolean;
  isWidgetInstalled: boolean;
  visitorsOnline: number;
  /** E-mail is the only channel that the owner has selected. */
  isEmailOnly: boolean;
}

/**
 * Typed as a stage, so renaming the stage fails to compile here instead of leaving a dead tab in
 * the link.
 */
const NEXT_STAGE: ChecklistStage = "keep-growing";

/** The one thing that brings the workspace closer to its first goal at the moment. */
export function getGoalBannerAction(facts: GoalFacts): ComponentProps<typeof RouteButton> {
  const { visitorsOnline } = facts;
  // Comes before the goal check, so a workspace that reached its goal but lost its channels is
  // still told to connect one.
  if (!facts.hasLiveChannel)
    return {
      size: "sm",
      kind: "primary",
      children: "Connect channel",
      to: SettingsPaths.CHANNELS,
      state: onboardingChecklistReferrer,
    };
  if (facts.hasReachedGoal)
    return {
      size: "sm",
      kind: "secondary",
      children: "Keep growing",
      icon: ArrowForward,
      iconPosition: "right",
      to: `${onboardingPaths.list}?tab=${NEXT_STAGE}`,
    };
  // Applies with nobody online too: 0 gives "View 0 visitors online" and no dot.
  if (facts.isWidgetInstalled)
    return {
      size: "sm",
      kind: "secondary",
      children: `View ${countOf(visitorsOnline, "visitor")} online`,
      iconSlot: visitorsOnline > 0 && <LiveDot />,
      to: AppPaths.customers.trafficAll,
      state: onboardingChecklistReferrer,
    };
  // Only the ticket list gets the referrer as state; the plain inbox link has none.
  const inbox = facts.isEmailOnly
    ? { to: getTicketListPath("all"), state: onboardingChecklistReferrer }
    : { to: AppPaths.inbox.base };
  return { size: "sm", kind: "secondary", children: "Go to inbox", ...inbox };
}
