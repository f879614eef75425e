import type { WidgetEvent } from "../store/records.types";
import { useWidgetSelector } from "../store/store-context";
import { EmailPromptRow } from "./email-prompt/EmailPromptMessage";
import { isEmailPrompt } from "./email-prompt/email-prompt-state";
import { FormEventMessage } from "./FormEventMessage";
import { isFormHidden } from "./form-event";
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
  const isHidden = useWidgetSelector((store) => isFormHidden(store, event));
  if (isEmailPrompt(event)) return <EmailPromptRow event={event} />;
  if (!isHidden && !properties.answered && isRatingFormShape(properties)) {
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
