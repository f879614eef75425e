/*
 * Puts the customer's and agents' names and the chat's actions into the header frame. Summarizing
 * moves with the screen: a button of its own on a wide one, an item in the menu on mobile. Empty
 * title parts are filtered out, so "Ann" and "Nora" give "Ann and Nora", and with no agent it is
 * "Ann".
 */
import { SUMMARY_TOO_SHORT, useThreadSummaryAction } from "@/conversation/summary/use-thread-summary-action";
import { Button } from "@/design-system/button/Button";
import { AiSummary } from "@/icons/lib/AiSummary";
import type { ArchivedChat } from "@/services/agent-chat/chat.types";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { OpenDetailsButton } from "../../../narrow/InboxDetailsColumn";
import { useIsInboxMobile } from "../../../narrow/inbox-mobile-context";
import { createChatMenuItem } from "../../actions/chat-menu-item";
import { ChatHeaderFrame } from "../../layout/ChatHeaderFrame";
import { ArchiveActionMenu } from "./ArchiveActionMenu";
import { getAgentNames } from "./archived-chat-users";

const SUMMARIZE = "Summarize chat";

function HeaderActions({ chat }: { chat: ArchivedChat }) {
  const isMobile = useIsInboxMobile();
  const summary = useThreadSummaryAction({
    chatId: chat.id,
    threadId: chat.thread.id,
    placement: AnalyticsPlacement.ARCHIVES,
  });
  // Shared by the button and the menu item, so both are disabled alike. The tooltip is set when
  // there are no message events; otherwise the button, which has an icon and no text, falls back
  // to its label.
  const action = {
    disabled: summary.isDisabled,
    tooltipContent: summary.hasMessageEvents ? undefined : SUMMARY_TOO_SHORT,
    onClick: summary.handleGenerateSummary,
  };
  // With HIPAA enabled neither form is offered, rather than a disabled one.
  const canSummarize = !summary.isHipaaEnabled;
  return (
    <>
      {canSummarize && !isMobile && (
        <Button
          {...action}
          kind="plain"
          size="sm"
          icon={AiSummary}
          aria-label={SUMMARIZE}
          tooltipContent={action.tooltipContent ?? SUMMARIZE}
          loading={summary.isLoading}
        />
      )}
      <ArchiveActionMenu
        chat={chat}
        placement="ChatHeader"
        prependItems={canSummarize && isMobile ? [createChatMenuItem("summarize", AiSummary, SUMMARIZE, action)] : []}
      />
      <OpenDetailsButton />
    </>
  );
}

/** Shows a skeleton until the chat is known. */
export const ArchivedChatHeader = ({ chat }: { chat: ArchivedChat | undefined }) => (
  <ChatHeaderFrame
    title={chat && [getCustomerName(chat), getAgentNames(chat)].filter(Boolean).join(" and ")}
    actions={chat && <HeaderActions chat={chat} />}
  />
);
