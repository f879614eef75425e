/*
 * Shows one form event as a row of the message list, in one of two states. While the form is
 * unanswered, the row holds the stepped form to fill in; once answered, it turns into a
 * collapsible list of the answers. The fields and the state come from the event's properties,
 * while the store supplies the chat, the privacy text and whether the row is hidden or has an
 * icon.
 */
import { type ComponentProps, useLayoutEffect, useMemo, useRef } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { Assignment } from "@/icons/lib/Assignment";
import { Check } from "@/icons/lib/Check";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Person } from "@/icons/lib/Person";
import { Star } from "@/icons/lib/Star";
import { getCurrentChatId, isFeatureEnabled } from "../store/conditions";
import type { WidgetEvent } from "../store/records.types";
import { useWidgetSelector } from "../store/store-context";
import { isInlineFormType } from "../store/timeline";
import { CollapsibleMessageRow } from "./CollapsibleMessageRow";
import { FilledFormAnswers } from "./FilledFormAnswers";
import { getAnsweredFields, getPrivacyPolicyText, isFormHidden, withPrivacyPolicy } from "./form-event";
import { SteppedChatForm } from "./steps/SteppedChatForm";

const ICONS: Record<string, IconComponent> = { prechat: Person, postchat: Star, ticket: EmailLetter };

interface FormEventMessageProps extends Omit<ComponentProps<"div">, "id"> {
  id: string;
  form: WidgetEvent;
  authorType?: string | null;
  setScrollTargetNode?: (node: HTMLElement) => void;
}

export function FormEventMessage({ id, form, authorType, setScrollTargetNode, ...rowProps }: FormEventMessageProps) {
  const { formId = id, formType = "", fields, answered = false } = form.properties;
  const { chatId, isHidden, policyText, showsIcon } = useWidgetSelector((store) => ({
    chatId: getCurrentChatId(store),
    isHidden: isFormHidden(store, form),
    policyText: getPrivacyPolicyText(store),
    showsIcon: isFeatureEnabled(store, "agentAvatar"),
  }));
  // The empty default stands inside the memo, so an event without fields does not bring a new
  // array, and with it a new result, on each render.
  const shownFields = useMemo(
    () => withPrivacyPolicy(fields ?? [], formType, policyText),
    [fields, formType, policyText],
  );
  const row = useRef<HTMLDivElement>(null);

  // Only a form that still waits for answers offers its row as the scroll target. A hidden form
  // has no row, so the ref is null then.
  useLayoutEffect(() => {
    if (!answered && row.current) setScrollTargetNode?.(row.current);
  }, [answered, setScrollTargetNode]);

  // Must stay below the hooks, which have to run in the same order whether the form is hidden or
  // not.
  if (isHidden) return null;
  const isInline = isInlineFormType(formType);
  // Being answered wins over the type: "prechat" shows `Person` first and `Check` afterwards. A
  // type without an entry gets `Assignment`.
  const Icon = answered ? Check : (ICONS[formType] ?? Assignment);
  return (
    <CollapsibleMessageRow
      {...rowProps}
      ref={row}
      collapsible={answered}
      defaultCollapsed
      icon={showsIcon && <Icon />}
      alignStart={isInline && authorType === "agent"}
    >
      {answered ? (
        <FilledFormAnswers fields={getAnsweredFields(form)} />
      ) : (
        <SteppedChatForm
          key={formType}
          chatId={chatId}
          id={id}
          formId={formId}
          formType={formType}
          fields={shownFields}
        />
      )}
    </CollapsibleMessageRow>
  );
}
