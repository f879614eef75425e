/*
 * Renders both sides of a custom form: the card for the form that was sent, and the answers that
 * came back. The card derives its status from all events of the thread and takes the form's name
 * and field types from the form's definition. Clicking an answered card requests a highlight for
 * the event that holds the answers. Both sides share `useFormDefinition`, so they agree on the
 * name and on which empty fields count as answered.
 */
import { useMemo } from "react";
import { FeedCard } from "@/conversation/feed-card/FeedCard";
import { FeedCardAvatar } from "@/conversation/feed-card/FeedCardAvatar";
import { FeedCardContent } from "@/conversation/feed-card/FeedCardContent";
import { FeedCardText, FeedCardTime } from "@/conversation/feed-card/FeedCardText";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Flex } from "@/design-system/flex/Flex";
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { ApiError } from "@/foundation/http/api-error";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ClipboardCheck } from "@/icons/lib/ClipboardCheck";
import { Delete } from "@/icons/lib/Delete";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import type { FormEvent } from "@/services/agent-chat/chat.types";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import type { EventRendererProps } from "../event-renderer";
import { trackFeedCardClick } from "../feed-analytics";
import { MessageText } from "../messages/MessageText";
import { useThreadContext } from "../thread-context";
import { FormAnswers } from "./FormAnswers";
import { requestHighlight } from "./feed-highlight";
import { computeFormStatuses, getQuestions } from "./form-statuses";

/**
 * Keyed by the statuses that `computeFormStatuses` yields; a new status needs an entry here.
 */
const PILLS = {
  pending: { kind: "info", value: "Waiting" },
  answered: { kind: "success", value: "Answered" },
  cancelled: { kind: "default", value: "Not answered" },
} as const;

/**
 * Usable before the definition has loaded or when it can't be: the name is then "Custom form" and
 * no field counts as yes-or-no.
 */
function useFormDefinition(formId: string) {
  // Without `retryOnMount`, every chat switch would ask for a deleted form again.
  const { data: form, error } = contactForms.record.useQuery(formId, { retryOnMount: false });
  // Only a 404 marks the form as deleted. After any other error the card keeps its title and its
  // details button.
  return {
    name: form?.name ?? "Custom form",
    isDeleted: error instanceof ApiError && error.status === 404,
    /** Yes-or-no fields: leaving their one checkbox empty is an answer. */
    booleanFieldIds: (form?.settings.fields ?? []).flatMap(({ ID, optionLabel }) => (optionLabel ? ID : [])),
  };
}

/**
 * A component of its own, so that permissions are looked up only where the button may appear; the
 * card leaves it out for deleted forms.
 */
function ViewFormDetailsButton({ formId }: { formId: string }) {
  if (!usePermissionState(Permission.ManageContactForms).hasPermission) return null;
  return (
    <RouteButton
      kind="plain"
      size="sm"
      icon={OpenInNew}
      aria-label="View form details"
      tooltipContent="View form details"
      to={SettingsPaths.EDIT_CUSTOM_FORM(formId)}
      onClick={() => trackFeedCardClick("view_details", "custom_form")}
    />
  );
}

/** A form that was sent to the customer, and what became of it. */
export function CustomFormEvent({ event }: { event: FormEvent }) {
  const { chatId, threadId, isThreadActive } = useThreadContext();
  const events = useThreadEvents(chatId, threadId);
  // The statuses of all forms in the thread are computed together, since an answer is a separate
  // event from the form it belongs to. The memo repeats that work only when the events, the
  // thread's activity or this event's id change.
  const state = useMemo(
    () => computeFormStatuses(events, isThreadActive).get(event.id),
    [events, isThreadActive, event.id],
  );
  const { name, isDeleted, booleanFieldIds } = useFormDefinition(event.form_id);
  // A form without an entry in the map is shown as still waiting.
  const status = state?.status ?? "pending";
  // Narrows the state to the answered kind, the one with counts and the id of the filled-in event.
  // It is `undefined` otherwise, which also turns off the card's hover and click.
  const answer = state?.status === "answered" ? state : undefined;
  // Adds the yes-or-no fields that were left empty. With 2 of 4 fields answered, "a" and "b" left
  // empty and only "b" a yes-or-no field, this gives 2 + 1, shown as "3 of 4 answered". As long as
  // the definition is missing, just the 2 count.
  const answeredCount =
    answer && answer.answeredCount + answer.unansweredFieldIds.filter((id) => booleanFieldIds.includes(id)).length;
  // Taken from the event rather than the definition, so the questions don't depend on the
  // definition's request. They are shown only while the form is pending and not deleted.
  const questions = getQuestions(event);

  return (
    <FeedCard
      avatar={<FeedCardAvatar icon={ClipboardCheck} />}
      disableHover={!answer}
      tooltipContent={isDeleted && "This form was deleted. Its answers stay in the chat."}
      actions={!isDeleted && <ViewFormDetailsButton formId={event.form_id} />}
      clickLabel="View form responses"
      onClick={answer && (() => requestHighlight(answer.filledFormEventId))}
    >
      <FeedCardContent
        title={{
          text: isDeleted ? (
            <Flex gap="var(--spacing-1)" style={{ alignItems: "center" }}>
              <Icon source={Delete} size="small" /> Form deleted
            </Flex>
          ) : (
            name
          ),
          adornment: <Pill size="sm" {...PILLS[status]} />,
        }}
        assignment="Custom form"
        timestamp={<FeedCardTime time={event.created_at} />}
      >
        {answer && <FeedCardText>{`${answeredCount} of ${answer.totalCount} answered`}</FeedCardText>}
        {status === "pending" && !isDeleted && (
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

/** The answers to a custom form, under the form's name. */
export function CustomFormAnswers(props: EventRendererProps<FormEvent>) {
  // The name falls back to "Custom form", so `FormAnswers` always gets a title here and never has
  // to derive one from the event.
  const { name, booleanFieldIds } = useFormDefinition(props.event.form_id);
  // Every yes-or-no field gets "No" as its fallback: ids "7" and "8" become { "7": "No", "8": "No"
  // }. This matches the card's count, which treats these fields as answered.
  return (
    <FormAnswers
      {...props}
      title={name}
      hasMarkdownLabels
      noAnswerFallbacks={Object.fromEntries(booleanFieldIds.map((id) => [id, "No"]))}
    />
  );
}
