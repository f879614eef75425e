import { MessageBubble } from "@/conversation/MessageBubble";
import { Text } from "@/design-system/text/Text";
import { type FormEvent, FormFieldType } from "@/services/agent-chat/chat.types";
import { type EventRendererProps, TIME_TOOLTIP_DELAY } from "../event-renderer";
import { EventTime } from "../messages/EventTime";
import { MessageGroupFooter } from "../messages/MessageGroupFooter";
import styles from "./FormAnswers.module.css";
import { getAnswer, getFormTitle } from "./form-answers";

/** A form as the customer has filled it in. */
export function FormAnswers({ event, isLastEvent, isLastGroup }: EventRendererProps<FormEvent>) {
  const fields = event.fields.filter((field) => field.type !== FormFieldType.Header);
  const isRequestForEmail = event.form_type === "ask_for_email" || event.form_id === "ask_for_email";
  return (
    <MessageBubble
      tooltipContent={!isLastEvent && <EventTime event={event} />}
      tooltipDelay={TIME_TOOLTIP_DELAY}
      footer={isLastEvent && <MessageGroupFooter event={event} isLastGroup={isLastGroup} />}
    >
      <Text bold>{getFormTitle(event)}</Text>
      <dl className={styles.fields} data-event-id={event.id}>
        {fields.map((field, at) => (
          <div key={field.id ?? at}>
            <dt>{isRequestForEmail ? "E-mail:" : field.label}</dt>
            <dd>{getAnswer(field) ?? "(no answer)"}</dd>
          </div>
        ))}
      </dl>
    </MessageBubble>
  );
}
