import { useLocation } from "react-router";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { track } from "@/services/analytics/analytics.instance";
import { leaveChat } from "../emit-next-chat-navigation";
import { useViewParam } from "../use-view-param";
import { useSupervisingActions } from "./use-supervising-actions";

/** Stops supervising and moves on to the next chat, except in the AI agents' view, which still lists the chat. */
export function useStopSupervising(chatId: string, threadId: string, placement: string) {
  const { stopSupervising, isLoading } = useSupervisingActions(chatId, threadId);
  const { pathname } = useLocation();
  const { viewType } = useViewParam();
  async function stop(): Promise<void> {
    track().chatStopSuperviseClicked({ path: pathname, placement });
    await (viewType === ChatViewType.AiAgentActive ? stopSupervising() : leaveChat(chatId, stopSupervising));
  }
  return { stop, isLoading };
}
