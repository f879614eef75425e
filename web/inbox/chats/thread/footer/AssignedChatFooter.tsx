/*
 * Tells who is answering a chat and lets the agent supervise it, stop supervising or take it over.
 * One action state, read from the service for the current chat, decides which buttons appear and
 * which stands out. The actions themselves live in hooks bound to the chat and its newest thread,
 * and their loading flags feed back into the buttons.
 */
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { isAssignee } from "@/services/agent-chat/chats/chat-users";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { useTrackChatSupervise } from "@/services/analytics/chats/chat-action-tracking";
import { useChatLimit } from "../../actions/use-assign-chat";
import { useStopSupervising } from "../../actions/use-stop-supervising";
import { useSupervisingActions } from "../../actions/use-supervising-actions";
import { useTakeOverChat } from "../../actions/use-take-over-chat";
import { ChatFooterBar, ChatFooterButton } from "./ChatFooterBar";

/**
 * Tells analytics where an action came from; stopping and starting to supervise both pass it on.
 */
const PLACEMENT = "chat_footer";

/** For a chat that a teammate or an AI agent is answering. */
export function AssignedChatFooter({ chat }: { chat: ChatSummary }) {
  const { id, last_thread_summary: thread } = chat;
  const { isActionAllowed } = chatActionsService().getState(chat);
  const supervising = useSupervisingActions(id, thread.id);
  const stopping = useStopSupervising(id, thread.id, PLACEMENT);
  const takingOver = useTakeOverChat(id, thread.id);
  const trackSupervise = useTrackChatSupervise(id);
  const limit = useChatLimit();
  // Used for the text only. An assignee with an empty name is shown by id.
  const assignee = chat.users.find(isAssignee);
  // In the AI agents' view, a chat that can't be taken over is on its way to another list.
  const isLoading = !isActionAllowed("takeOver");
  const canSupervise = isActionAllowed("supervise");

  // Tracking comes first and doesn't depend on the outcome, as the start isn't awaited.
  function supervise(): void {
    trackSupervise({ placement: PLACEMENT });
    void supervising.startSupervising();
  }

  // Take over is the primary button unless Supervise is offered, which then takes that role, so
  // the two never compete. The limit's props are spread first, so the kind, loading and onClick
  // given after them win over any of the same name. While the chat is being handed over, the
  // button stays in place but shows as loading.
  return (
    <ChatFooterBar
      text={
        isLoading
          ? "Handing over the chat…"
          : `${assignee?.name || assignee?.id} is chatting with ${getCustomerName(chat)}`
      }
      buttons={
        <>
          {isActionAllowed("stopSupervising") && (
            <ChatFooterButton loading={stopping.isLoading} onClick={stopping.stop}>
              Stop supervising
            </ChatFooterButton>
          )}
          <ChatFooterButton
            {...limit}
            kind={canSupervise ? "secondary" : "primary"}
            loading={isLoading || takingOver.isLoading}
            onClick={takingOver.takeOver}
          >
            Take over chat
          </ChatFooterButton>
          {canSupervise && (
            <ChatFooterButton kind="primary" loading={supervising.isLoading} onClick={supervise}>
              Supervise chat
            </ChatFooterButton>
          )}
        </>
      }
    />
  );
}
