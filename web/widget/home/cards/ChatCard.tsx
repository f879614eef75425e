/*
 * Shows the state of the chat on the home screen: who answers, the latest message, the unseen
 * count and a button into the chat. `getChatCardState` gathers all of this from the store, and
 * `getChatButtonText` turns the same state into the label. Until the widget is connected,
 * placeholders stand in for the text and the button.
 */
import { handleRichButton } from "../../cards/handle-rich-button";
import { WidgetQuickReplies } from "../../cards/QuickReplies";
import { WidgetActionButton } from "../../elements/buttons";
import { ForwardArrow } from "../../forms/steps/arrows";
import { quintaroChatId } from "../../store/ids";
import { useWidgetStore } from "../../store/store-context";
import { useStoreValue } from "../use-store-value";
import { Card } from "../view-parts";
import { AgentLine, ContactAvatar, Placeholder, SummaryRow, SummaryText, UnseenCount } from "./ContactSummary";
import { getChatButtonText, getChatCardState } from "./chat-card-state";

export function ChatCard() {
  const store = useWidgetStore();
  const state = useStoreValue(getChatCardState);
  const { isConnected, activeInvitationQuickReply: invitation } = state;
  const replies = invitation?.properties.quickReplies ?? [];
  // Undefined hides the button, so the label also decides whether the card leads anywhere.
  const buttonText = getChatButtonText(store, state);

  // In the other input modes nothing is started and the button simply shows the chat. The event
  // goes out before the view changes, while this card is still mounted.
  function openChat() {
    if (state.inputMode === "startChat") store.emit("start_chat", { chatId: quintaroChatId });
    store.setCurrentView("Chat");
  }

  // The summary row carries the id of the invitation so that the quick replies can name it as
  // their label. Selection reports an index, which is checked against the list before the reply is
  // handled.
  return (
    <Card>
      <SummaryRow id={invitation?.id}>
        <ContactAvatar {...state} currentAgentName={state.agentName} size={40} />
        {isConnected ? (
          <AgentLine {...state} message={state.currentMessage} lines={3} />
        ) : (
          <SummaryText style={{ gap: 8 }}>
            <Placeholder width="40%" height={10} />
            <Placeholder width="85%" height={14} />
          </SummaryText>
        )}
        <UnseenCount count={state.unseenMessagesCount} />
      </SummaryRow>
      {invitation && (
        <WidgetQuickReplies
          aria-labelledby={invitation.id}
          replies={replies}
          onSelect={(index) => replies[index] && handleRichButton(store, invitation.id, replies[index])}
        />
      )}
      {!isConnected && <Placeholder height={40} radius={12} />}
      {isConnected && buttonText && (
        <WidgetActionButton onClick={openChat}>
          {buttonText}
          <ForwardArrow />
        </WidgetActionButton>
      )}
    </Card>
  );
}
