/*
 * Holds the wording and looks of each readiness status, apart from the logic that chooses between
 * them. The badge table covers every status, while the popover table may leave one out, and a
 * status left out gets no popover. Where a popover's button leads is decided in
 * `useReadinessPopover`, so a new popover entry needs a matching destination there.
 */
import type { PillKind } from "@/design-system/pill/Pill";
import type { IconComponent } from "@/icons/icon-component";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { PowerSettings } from "@/icons/lib/PowerSettings";
import { Warning } from "@/icons/lib/Warning";
import type { AiAgentReadinessStatus } from "@/services/ai-agents/readiness/readiness-status";

/**
 * A full `Record`, so a status added to the type fails to compile until it has a badge. The icon
 * may be left out, as "not-launched" does.
 */
export const READINESS_BADGES: Record<AiAgentReadinessStatus, { kind: PillKind; label: string; icon?: IconComponent }> =
  {
    launched: { kind: "success", label: "Live", icon: CheckCircle },
    "not-launched": { kind: "default", label: "Not launched" },
    "setup-required": { kind: "warning", label: "Setup required", icon: Warning },
    "launched-without-sources": { kind: "warning", label: "Live without knowledge", icon: Warning },
    "turned-off": { kind: "default", label: "Turned off", icon: PowerSettings },
    "blocked-by-manual-routing": { kind: "warning", label: "Gets no chats", icon: Warning },
  };

/**
 * One text serves everybody unless `supportAgentText` is set, as in "launched-without-sources",
 * where the button is open to all as well.
 */
interface ReadinessPopover {
  /**
   * Also the popover's accessible name.
   */
  title: string;
  /**
   * Gives way to the count of remaining steps when the status is "setup-required" and the launch
   * guide is shown.
   */
  text: string;
  /**
   * Required even where the button may be hidden.
   */
  actionLabel: string;
  /** In place of the text, for people who can't manage AI agents. */
  supportAgentText?: string;
  /**
   * Hides the button from people who can't manage AI agents; when unset, everyone is offered it.
   */
  adminOnlyAction?: boolean;
}

/** What is missing, and the button that leads there. */
export const READINESS_POPOVERS: Partial<Record<AiAgentReadinessStatus, ReadinessPopover>> = {
  "not-launched": {
    title: "Customers can't reach this AI Agent yet",
    text: "It's trained and ready. Connect a channel to launch it.",
    supportAgentText: "It's trained and ready. Ask your admin to connect a channel.",
    actionLabel: "Connect a channel",
    adminOnlyAction: true,
  },
  "setup-required": {
    title: "Finish the setup",
    text: "Add knowledge, connect a channel, and let this AI Agent accept chats.",
    supportAgentText: "Your admin hasn't finished the setup of this AI Agent.",
    actionLabel: "Go to setup",
    adminOnlyAction: true,
  },
  "launched-without-sources": {
    title: "Nothing to answer from",
    text: "This AI Agent accepts chats, but it has no knowledge of your business.",
    actionLabel: "Go to Knowledge",
  },
  "turned-off": {
    title: "This AI Agent is off",
    text: "Turn it on to let it accept chats.",
    supportAgentText: "Ask your admin to turn it on.",
    actionLabel: "Turn on",
    adminOnlyAction: true,
  },
  "blocked-by-manual-routing": {
    title: "Chat assignment conflict",
    text: "Your AI Agent can't receive chats in teams with manual chat assignment. Switch to automatic assignment in Teams settings.",
    supportAgentText: "Its teams assign chats manually. Ask your admin to change that.",
    actionLabel: "Go to Teams",
    adminOnlyAction: true,
  },
};

/**
 * Only 1 takes the singular: 3 gives "3 more steps, and this AI Agent is ready.", and 0 would read
 * "0 more steps", so the count is meant for an unfinished setup.
 */
export const describeRemainingSteps = (count: number): string =>
  count === 1 ? "One more step, and this AI Agent is ready." : `${count} more steps, and this AI Agent is ready.`;
