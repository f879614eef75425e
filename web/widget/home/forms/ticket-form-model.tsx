/*
 * Builds the ticket form from its configuration and sends the filled form to the driver.
 * `ticketFormModel` turns the configured texts into steps for the shared step form model and
 * carries along the team and licence that `sendFernholtTicket` needs later. Sending goes through
 * `awaitDriver`, so a ticket waits for earlier sends of the same store and settles with the
 * driver's success or error event.
 */
import { isValidEmail } from "@/foundation/validation/email";
import { Information } from "../../forms/fields/field-parts";
import { isEmptyAnswer } from "../../forms/form-answers";
import { isZideVazWidgetAllowed } from "../../store/conditions";
import type { TextKey } from "../../store/texts";
import type { FernholtFormConfiguration } from "../../store/views.types";
import type { WidgetStore } from "../../store/widget-store";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { awaitDriver } from "./send-form";
import { type Answer, type Answers, answerText, type FormStep, type Question } from "./step-form-model";

export const TICKET_DRAFT_ID = "QTRO-ticketForm";

/**
 * Binds the configured error text and returns a validator that fits `customValidation`.
 */
const requiredWith = (error: string | undefined) => (answer: Answer | undefined) =>
  isEmptyAnswer(answer) ? error : undefined;

/**
 * The "customComponent" type keeps this text out of the answers and the validation, though it
 * still counts as an element when a step fades out.
 */
const markdownQuestion = (name: string, template: string): Question => ({
  name,
  type: "customComponent",
  component: (
    <Information>
      <MarkdownTemplate template={template} />
    </Information>
  ),
});

/** "checkbox" asks for the consent, "text" only states it. */
function consentQuestion({
  consentMode,
  consentMessage,
  consentRequiredError,
}: FernholtFormConfiguration): Question | undefined {
  // Without a message, or with a mode other than the two below, the form has no consent step.
  if (!consentMessage) return undefined;
  if (consentMode === "text") return markdownQuestion("consent", consentMessage);
  if (consentMode !== "checkbox") return undefined;
  // An unticked box is an empty list, which counts as unanswered. If no error text is configured,
  // `customValidation` stays undefined and `findError` applies its own required check with the
  // localized text.
  return {
    name: "consent",
    type: "checkbox",
    required: true,
    options: [{ label: consentMessage, value: "given" }],
    customValidation: consentRequiredError ? requiredWith(consentRequiredError) : undefined,
  };
}

/**
 * The result has two steps, or three with a consent. They all share the configured header as their
 * heading.
 */
export function ticketFormModel(config: FernholtFormConfiguration) {
  const step = (...questions: Question[]): FormStep => ({ heading: config.header, questions });
  const consent = consentQuestion(config);
  const customLocalizeKeys: Partial<Record<TextKey, string>> = { send: config.sendLabel };

  // Emptiness is tested first so that a blank field gets the "required" text and not the "invalid"
  // one.
  function checkEmail(answer: Answer | undefined) {
    if (isEmptyAnswer(answer)) return config.emailRequiredError;
    return isValidEmail(answerText(answer)) ? undefined : config.emailInvalidError;
  }

  return {
    steps: [
      step(
        markdownQuestion("caption", config.caption),
        {
          name: "name",
          label: config.nameLabel,
          type: "text",
          required: true,
          autoComplete: "given-name",
          customValidation: requiredWith(config.nameRequiredError),
        },
        { name: "email", label: config.emailLabel, type: "email", required: true, customValidation: checkEmail },
      ),
      step(
        {
          name: "subject",
          label: config.subjectLabel,
          type: "text",
          required: true,
          customValidation: requiredWith(config.subjectRequiredError),
        },
        {
          name: "message",
          label: config.messageLabel,
          type: "textarea",
          required: true,
          customValidation: requiredWith(config.messageRequiredError),
        },
      ),
      ...(consent ? [step(consent)] : []),
    ],
    customLocalizeKeys,
    labels: {
      successHeader: config.sendSuccessLabel,
      successMessage: config.confirmation,
      errorHeader: config.sendErrorLabel,
      errorMessage: config.sendErrorMessage,
      submitLabel: config.sendLoadingLabel,
    },
    fernholtLicense: config.licenseID,
    teamId: config.teamID,
  };
}

/**
 * Inferred from the function, so a field added to its result reaches `sendFernholtTicket` without
 * a second declaration.
 */
export type TicketFormModel = ReturnType<typeof ticketFormModel>;

export function sendFernholtTicket(
  store: WidgetStore,
  answers: Answers,
  { teamId, fernholtLicense }: TicketFormModel,
): Promise<void> {
  // The ticket carries either an organization or a licence, not both. This choice is made at the
  // call, before the send waits its turn.
  const addressee = isZideVazWidgetAllowed(store)
    ? { organizationID: store.getApplicationState("organizationId") }
    : { licenseID: fernholtLicense };
  // The event is built inside the callback, and so only when earlier sends have settled. The
  // answer keys must match the question names in `ticketFormModel`; a missing one is sent as an
  // empty string.
  return awaitDriver(store, "send_fernholt_form", () =>
    store.emit("send_fernholt_form", {
      requester: { name: answerText(answers.name), email: answerText(answers.email) },
      subject: answerText(answers.subject),
      message: { text: answerText(answers.message) },
      ...addressee,
      assignment: { team: { ID: teamId }, agent: null },
      teamIDs: [teamId],
      isBooster: true,
    }),
  );
}
