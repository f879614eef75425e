/*
 * Shows a sample chat as a linked card with a fixed summary. An active chat of the agent's own
 * links to itself. Otherwise the card links to the agent's own sample chat, and if there is none
 * it gets no target and a tooltip that says why.
 */
import { SummaryList } from "@/conversation/summary/SummaryList";
import { isCurrentAgent } from "@/services/accounts/is-current-agent";
import { useOwnSampleChat } from "@/services/agent-chat/chats/use-own-sample-chat";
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

/** Onboarding's sample chat. One that has ended or is a teammate's leads to the agent's own, if they have one. */
export function ExampleChatCard({ owner, ...card }: LinkedChatSource & { owner: string }) {
  const { chat, thread } = card;
  const isOwn = isCurrentAgent(owner);
  const isUsable = isOwn && thread.active;
  // The replacement is looked up only when this chat can't be the target itself.
  const { sampleChat: replacement, isLoading } = useOwnSampleChat({ enabled: !isUsable });
  const target: LinkTarget | undefined = isUsable
    ? { chatId: chat.id, threadId: thread.id, isActive: true }
    : replacement && { chatId: replacement.id, threadId: replacement.last_thread_summary.id, isActive: true };
  // Hooks can't be skipped, so without a target this reads the card's own thread. With a
  // replacement, the events are those of the replacement.
  const events = useTranscriptEvents(target ?? { chatId: chat.id, threadId: thread.id });
  // Also covers the time before the configuration has loaded.
  const intent = useOnboardingConfiguration().data?.intent ?? "sales";
  // Only the owner waits for the lookup. On a teammate's chat the card appears at once and gains
  // its link when a replacement arrives.
  if (isOwn && isLoading) return <LinkedChatSkeleton />;
  const reason = isOwn ? (
    <>
      This was your example chat.
      <br />
      It's no longer available.
    </>
  ) : (
    "This is a teammate's example chat. Only they can open it."
  );
  // An empty list of events also removes the transcript button, so a teammate's example shows its
  // summary only.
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
