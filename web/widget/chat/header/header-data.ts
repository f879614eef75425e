/*
 * Derives from the store what the headers display for a chat: the agent, the logo, the rating flag
 * and the queue or offline text. It only reads state, so it can run inside a selector.
 */
import { safeLink } from "@/foundation/links/safe-link";
import { getCurrentAgent, getFeature, isFeatureEnabled, isZideVazWidgetAllowed } from "../../store/conditions";
import { quintaroChatId } from "../../store/ids";
import type { WidgetStore } from "../../store/widget-store";
import {
  offlineInformationText,
  queueMessageText,
  shouldShowOfflineInformation,
  shouldShowQueueInformation,
} from "../chat-status";

/**
 * A marker that takes the place of an image address, so compare with it before using `logoPath` as
 * a source.
 */
export const DEFAULT_LOGO = "default";

export interface HeaderProps {
  chatId: string;
  showMinimizedButton: boolean;
  onMinimize: () => void;
}

/** A path that is no web URL stands for the built-in logo, which the Ruxo App's variant doesn't show. */
function getLogoPath(store: WidgetStore): string | undefined {
  const logo = getFeature(store, "logo");
  if (!logo?.enabled) return undefined;
  return safeLink(logo.path) ?? (isZideVazWidgetAllowed(store) ? undefined : DEFAULT_LOGO);
}

/** What both kinds of header show. */
export function selectHeaderData(store: WidgetStore, chatId: string) {
  // Only this chat gets the texts. Another chat gets empty strings, though its two flags can still
  // be true and still suppress the agent.
  const isMainChat = chatId === quintaroChatId;
  const showQueueInformation = shouldShowQueueInformation(store, chatId);
  const showOfflineInformation = shouldShowOfflineInformation(store, chatId);
  // Queue and offline information take the agent's place. Below, an agent with neither name nor
  // avatar is dropped too, as there would be nothing to show.
  const agent = showQueueInformation || showOfflineInformation ? undefined : getCurrentAgent(store, chatId);
  return {
    agent: agent?.name || agent?.avatar ? agent : undefined,
    logoPath: getLogoPath(store),
    showAvatar: isFeatureEnabled(store, "agentAvatar"),
    isRatingEnabled: isFeatureEnabled(store, "rating") && Boolean(store.getChat(chatId)?.active),
    showQueueInformation,
    showOfflineInformation,
    queueInformation: showQueueInformation && isMainChat ? queueMessageText(store) : "",
    offlineInformation: showOfflineInformation && isMainChat ? offlineInformationText(store) : "",
  };
}
