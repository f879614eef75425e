import { useMemo } from "react";
import { FeedCard } from "@/conversation/feed-card/FeedCard";
import { FeedCardAvatar } from "@/conversation/feed-card/FeedCardAvatar";
import { FeedCardContent } from "@/conversation/feed-card/FeedCardContent";
import { FeedCardText, FeedCardTime } from "@/conversation/feed-card/FeedCardText";
import { Pill } from "@/design-system/pill/Pill";
import { ClipboardCheck } from "@/icons/lib/ClipboardCheck";
import type { FormEvent } from "@/services/agent-chat/chat.types";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { MessageText } from "../messages/MessageText";
import { useThreadContext } from "../thread-context";
import { requestHighlight } from "./feed-highlight";
import { computeFormStatuses, getQuestions } from "./form-statuses";

const PILLS = {
  pending: { kind: "info", value: "Waiting" },
  answered: { kind: "success", value: "Answered" },
  cancelled: { kind: "default", value: "Not answered" },
} as const;

/** A form that was sent to the customer, and what became of it. */
export function CustomFormEvent({ event }: { event: FormEvent }) {
  const { chatId, threadId, isThreadActive } = useThreadContext();
  const events = useThreadEvents(chatId, threadId);
  const state = useMemo(
    () => computeFormStatuses(events, isThreadActive).get(event.id),
    [events, isThreadActive, event.id],
  );
  const status = state?.status ?? "pending";
  const answer = state?.status === "answered" ? state : undefined;
  const questions = getQuestions(event);

  return (
    <FeedCard
      avatar={<FeedCardAvatar icon={ClipboardCheck} />}
      disableHover={!answer}
      clickLabel="View form responses"
      onClick={answer && (() => requestHighlight(answer.filledFormEventId))}
    >
      <FeedCardContent
        title={{
          text: "Custom form",
          adornment: <Pill size="sm" {...PILLS[status]} />,
        }}
        assignment="Custom form"
        timestamp={<FeedCardTime time={event.created_at} />}
      >
        {answer && <FeedCardText>{`${answer.answeredCount} of ${answer.totalCount} answered`}</FeedCardText>}
        {status === "pending" && (
          <FeedCardText>
            {questions.map(({ id, label = "" }) => (
              <MessageText key={id ?? label} text={label} />
            ))}
          </FeedCardText>
        )}
      </FeedCardContent>
    </FeedCard>
  );
}
