/*
 * Renders one sent message as a bubble and decides which text, footer and extras it gets.
 * `useBubbleSlots` supplies the common surroundings, and this component then replaces some of
 * them, above all the footer. Two pieces of local state steer the rest: one switches between
 * original and translation, the other hides the bubble's tooltip and actions while an inner
 * control is in use. The extras sit in content boundaries, and those for the footer and the
 * contact details fall back to the plain version.
 */
import { type ReactNode, useState } from "react";
import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { MessageBubble } from "@/conversation/MessageBubble";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { splitForLayout } from "@/foundation/format/ease-layout";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { MessageEvent } from "@/services/agent-chat/chat.types";
import { isVisibleToCustomer } from "@/services/agent-chat/threads/chat-events";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { FeatureReleaseDates } from "@/services/onboarding/feature-release-dates";
import { mayHoldContactDetails } from "../contact-details/contact-ranges";
import type { EventRendererProps } from "../event-renderer";
import { MessageGroupFooter } from "../footer/MessageGroupFooter";
import { getTranslation, readTextProperty, showsTimeInFooter } from "../footer/message-marks";
import { useThreadContext } from "../thread-context";
import { MessageText } from "./MessageText";
import { useBubbleSlots } from "./use-bubble-slots";

/**
 * These three are imported on demand and rendered only inside a `ContentBoundary`, so the
 * message's own text doesn't depend on their code being there.
 */
const ReplyPreview = lazyWithRetry(async () => (await import("../replies/ReplyPreview")).ReplyPreview);
const AiReplyFooter = lazyWithRetry(async () => (await import("../ai-replies/AiReplyFooter")).AiReplyFooter);
const TextWithContactDetails = lazyWithRetry(
  async () => (await import("../contact-details/TextWithContactDetails")).TextWithContactDetails,
);

export function MessageBubbleEvent(props: EventRendererProps<MessageEvent>) {
  const { event, author, isLastEvent, isLastGroup, isSeen } = props;
  const { highlightQuery } = useThreadContext();
  const slots = useBubbleSlots(props);
  const [isToggled, setIsToggled] = useState(false);
  // While a control inside the bubble is in use, the bubble's own tooltip and actions would cover it.
  const [isInnerActive, setIsInnerActive] = useState(false);

  const isFromCustomer = author.kind === "customer";
  const translation = getTranslation(event);
  // Each side's message starts in the language that the agent reads.
  const isTranslated = isFromCustomer !== isToggled;
  // A customer's message opens translated and an agent's opens as written; the toggle flips
  // either. For a customer `true !== false` picks the translation, and after one click `true !==
  // true` picks `event.text`. Without a translation the original is shown in both states.
  const text = translation && isTranslated ? translation : event.text;
  const formatting = event.properties?.chats?.formatting;
  const replyToId = isFromCustomer && readTextProperty(event, "chats", "reply_to_id");

  // AI replies created before the release date count as ordinary ones: no special class, sources
  // or reasoning.
  const isAiReply = author.isAiAgent && event.created_at >= FeatureReleaseDates.AiAgentReplies;
  const hasSources = isAiReply && event.properties?.ai_agents?.sources_used === true;
  const hasReasoning =
    isAiReply && Boolean(event.custom_id) && environmentFlags().isEnabled(EnvironmentFlag.InboxAiAgentReasoning);
  const showsTime = showsTimeInFooter(event, isLastEvent);

  // Passed to `AiReplyFooter` as a function so that it can add its own label, and called without
  // one for the plain footer.
  const renderFooter = (label?: ReactNode) => (
    <MessageGroupFooter
      event={event}
      isLastEvent={isLastEvent}
      isLastGroup={isLastGroup}
      isSeen={isSeen}
      label={label}
      translationToggle={translation ? { isTranslated, onToggle: () => setIsToggled(!isToggled) } : undefined}
    />
  );
  // An AI reply with sources or reasoning has a footer even in the middle of a group. Other
  // messages have one only if the time belongs there or the customer's message isn't visible to
  // the customer.
  const footer =
    hasSources || hasReasoning ? (
      <ContentBoundary fallback={renderFooter()}>
        <AiReplyFooter
          event={event}
          hasSources={hasSources}
          hasReasoning={hasReasoning}
          renderFooter={renderFooter}
          onActiveChange={setIsInnerActive}
        />
      </ContentBoundary>
    ) : (
      (showsTime || (isFromCustomer && !isVisibleToCustomer(event))) && renderFooter()
    );

  const body = <MessageText text={text} formatting={formatting} query={highlightQuery} />;
  // A text that takes several blocks is left to `MessageText`.
  const hasDetails =
    isFromCustomer &&
    formatting !== "commonmark" &&
    !highlightQuery &&
    mayHoldContactDetails(text) &&
    splitForLayout(text).length === 1;
  // The spread has to come first, because the props after it override the slots. `undefined`
  // leaves the tooltip and the actions to the bubble's own behaviour, while `false` forces them
  // off.
  return (
    <MessageBubble
      {...slots}
      className={isAiReply ? "ai-agent-bubble" : undefined}
      tooltipContent={!showsTime && slots.tooltipContent}
      tooltipVisible={isInnerActive ? false : undefined}
      actions={slots.actions || <CopyMessageButton text={event.text} ariaLabel="Copy message to clipboard" />}
      showActions={isInnerActive ? false : undefined}
      footer={footer}
    >
      {replyToId && (
        <ContentBoundary>
          <ReplyPreview replyToId={replyToId} />
        </ContentBoundary>
      )}
      {hasDetails ? (
        <ContentBoundary fallback={body}>
          <TextWithContactDetails text={text} onActiveChange={setIsInnerActive} />
        </ContentBoundary>
      ) : (
        body
      )}
    </MessageBubble>
  );
}
