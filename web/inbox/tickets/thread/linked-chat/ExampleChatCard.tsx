import { SummaryList } from "@/conversation/summary/SummaryList";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, useChatList } from "@/services/agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getSampleChatOwner } from "@/services/agent-chat/chats/sample-chat";
import { useOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { useTranscriptEvents } from "./ChatTranscript";
import { LinkedChatCard, type LinkedChatSource, type LinkTarget } from "./LinkedChatCard";
import { LinkedChatSkeleton } from "./LinkedChatSkeleton";

const BULLETS = {
  sales: [
    "The customer asked which product suits them best.",
    "The AI agent recommended one and answered their questions.",
    "They'd like an offer by email.",
  ],
  leads: [
    "The visitor asked about plans and prices.",
    "The AI agent collected their contact details.",
    "They'd like somebody to follow up by email.",
  ],
  support: [
    "The customer reported a problem with an order.",
    "The AI agent collected the details and passed the chat on.",
    "They're waiting for an update by email.",
  ],
};

const isMe = (owner: string | undefined) => owner !== undefined && owner === getCurrentAgentEmail()?.toLowerCase();

/** The agent's own example chat among the open chats. */
function useOwnExampleChat(enabled: boolean): { target?: LinkTarget; isLoading: boolean } {
  const { data, isLoading } = useChatList(ACTIVE_CHATS_REQUEST, { enabled });
  const summary = getListedChatIds(enabled ? data : undefined)
    .map((id) => chatSummaryQuery.read(id))
    .find((chat) => chat?.last_thread_summary.active && isMe(getSampleChatOwner(chat)));
  return {
    target: summary && { chatId: summary.id, threadId: summary.last_thread_summary.id, isActive: true },
    isLoading,
  };
}

/** Onboarding's sample chat. One that has ended or is a teammate's leads to the agent's own, if they have one. */
export function ExampleChatCard({ owner, ...card }: LinkedChatSource & { owner: string }) {
  const { chat, thread } = card;
  const isOwn = isMe(owner);
  const isUsable = isOwn && thread.active;
  const replacement = useOwnExampleChat(!isUsable);
  const target = isUsable ? { chatId: chat.id, threadId: thread.id, isActive: true } : replacement.target;
  const events = useTranscriptEvents(target ?? { chatId: chat.id, threadId: thread.id });
  const intent = useOnboardingConfiguration().data?.intent ?? "sales";
  if (isOwn && replacement.isLoading) return <LinkedChatSkeleton />;
  const reason = isOwn ? (
    <>
      This was your example chat.
      <br />
      It's no longer available.
    </>
  ) : (
    "This is a teammate's example chat. Only they can open it."
  );
  return (
    <LinkedChatCard
      {...card}
      target={target}
      tooltipContent={!target && reason}
      fitContent
      transcriptEvents={isOwn ? events : []}
    >
      <SummaryList bullets={BULLETS[intent]} />
    </LinkedChatCard>
  );
}
