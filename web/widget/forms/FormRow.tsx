import type { WidgetEvent } from "../store/records.types";
import { EmailPromptRow } from "./email-prompt/EmailPromptMessage";
import { isEmailPrompt } from "./email-prompt/email-prompt-state";
import { FormEventMessage } from "./FormEventMessage";
import { RatingFormMessage } from "./rating/RatingFormMessage";
import { isRatingFormShape } from "./rating/rating-fields";

interface FormRowProps {
  chatId: string;
  /** Of type "form" or "email_prompt". */
  event: WidgetEvent;
  authorType?: string | null;
  setScrollTargetNode?: (node: HTMLElement) => void;
}

/** Picks the row for a form event. Each is a whole row of the message list, with its own roles and icon. */
export function FormRow({ chatId, event, authorType, setScrollTargetNode }: FormRowProps) {
  const { id, properties } = event;
  if (isEmailPrompt(event)) return <EmailPromptRow event={event} />;
  if (!properties.answered && isRatingFormShape(properties)) {
    return (
      <RatingFormMessage
        chatId={chatId}
        eventId={id}
        fields={properties.fields ?? []}
        setScrollTargetNode={setScrollTargetNode}
      />
    );
  }
  return <FormEventMessage id={id} form={event} authorType={authorType} setScrollTargetNode={setScrollTargetNode} />;
}
