import { SUMMARY_TOO_SHORT, useThreadSummaryAction } from "@/conversation/summary/use-thread-summary-action";
import { Button } from "@/design-system/button/Button";
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { AiSummary } from "@/icons/lib/AiSummary";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import type { ArchivedChat } from "@/services/agent-chat/chat.types";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { OpenDetailsButton } from "../../../narrow/InboxDetailsColumn";
import { useInboxMobile } from "../../../narrow/inbox-mobile-context";
import { createChatMenuItem } from "../../actions/chat-menu-item";
import styles from "../../layout/ChatHeader.module.css";
import { ChatHeaderSkeleton } from "../../layout/ChatHeaderSkeleton";
import { ArchiveActionMenu } from "./ArchiveActionMenu";
import { getAgentNames } from "./archived-chat-users";

const SUMMARIZE = "Summarize chat";

function HeaderActions({ chat }: { chat: ArchivedChat }) {
  const { isMobile } = useInboxMobile();
  const summary = useThreadSummaryAction({
    chatId: chat.id,
    threadId: chat.thread.id,
    placement: AnalyticsPlacement.ARCHIVES,
  });
  const action = {
    disabled: summary.isDisabled,
    tooltipContent: summary.hasMessageEvents ? undefined : SUMMARY_TOO_SHORT,
    onClick: summary.handleGenerateSummary,
  };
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
export function ArchivedChatHeader({ chat }: { chat: ArchivedChat | undefined }) {
  const { isMobile, goToList } = useInboxMobile();
  return (
    <ContentHeader
      className={styles.header}
      leftNode={
        isMobile ? (
          <Button kind="plain" size="sm" icon={ArrowBack} aria-label="Back to list" onClick={goToList} />
        ) : undefined
      }
      title={
        chat ? (
          <ContentHeaderTitle as={isMobile ? "h1" : "h2"}>
            {[getCustomerName(chat), getAgentNames(chat)].filter(Boolean).join(" and ")}
          </ContentHeaderTitle>
        ) : (
          <ChatHeaderSkeleton />
        )
      }
      rightNode={chat && <HeaderActions chat={chat} />}
    />
  );
}
