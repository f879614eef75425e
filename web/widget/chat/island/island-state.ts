/*
 * Reduces the store's state for one chat to what the header island shows. `selectIsland` picks one
 * status with its texts, then derives from it whether the agent or the logo appears.
 * `shouldFadeContent` compares two such variants and tells the island whether to animate the
 * change.
 */
import { isFormDisplayed, isReconnecting } from "../../store/conditions";
import type { WidgetStore } from "../../store/widget-store";
import { shouldShowOfflineInfoEmptyState } from "../chat-status";
import { selectHeaderData } from "../header/header-data";
import { shouldShowRatingPrompt } from "../rating/rating-state";

type IslandStatus = "reconnecting" | "queue" | "offline" | "welcome" | "no-rating" | "rating";
export type IslandVariant = IslandStatus | "rating-comment";

/** The island shows the most pressing thing about the chat. */
export function selectIsland(store: WidgetStore, chatId: string) {
  const header = selectHeaderData(store, chatId);
  const { agent } = header;

  // The first match wins, so the order is the priority: a lost connection hides the queue, and the
  // queue hides the offline text. An agent is named only when none of these applies.
  function describe(): { status: IslandStatus; title: string; message?: string } {
    if (isReconnecting(store)) return { status: "reconnecting", title: store.localize("reconnecting") };
    if (header.showQueueInformation) {
      return {
        status: "queue",
        title: store.localize("embedded_waiting_for_operator"),
        message: header.queueInformation,
      };
    }
    if (header.showOfflineInformation) {
      return { status: "offline", title: store.localize("we_are_away"), message: header.offlineInformation };
    }
    if (!agent) return { status: "welcome", title: store.localize("welcome_title") };
    // An agent without a name gives an empty title, for which the labels render no heading.
    return { status: header.isRatingEnabled ? "rating" : "no-rating", title: agent.name ?? "" };
  }

  const content = describe();
  // The agent can be known during a queue or offline, so the job title and avatar depend on the
  // status and not on `agent` alone.
  const showsAgent = content.status === "rating" || content.status === "no-rating";
  // The logo gives way to the disconnected icon and to the waiting time, but stays beside the
  // offline clock.
  const showsLogo = content.status !== "reconnecting" && content.status !== "queue";
  return {
    ...content,
    subtitle: showsAgent ? agent?.properties.jobTitle : undefined,
    agent: showsAgent && header.showAvatar ? agent : undefined,
    logoPath: showsLogo ? header.logoPath : undefined,
    queueWaitingTime: store.getChat(chatId)?.properties.queue?.waitingTime,
    showRatingPrompt: shouldShowRatingPrompt(store, chatId),
    shouldShowIsland:
      (!isFormDisplayed(store, "ticket", chatId) || isReconnecting(store)) &&
      !shouldShowOfflineInfoEmptyState(store, chatId),
  };
}

/** The agent's variants share most of their content, and the comment has an entrance of its own. */
export function shouldFadeContent(previous: IslandVariant, next: IslandVariant): boolean {
  // "queue" to "welcome" fades. "rating" to "no-rating" doesn't, as only the buttons differ.
  const both = [previous, next];
  return (
    previous !== next &&
    !both.includes("rating-comment") &&
    !both.every((variant) => variant === "rating" || variant === "no-rating")
  );
}
