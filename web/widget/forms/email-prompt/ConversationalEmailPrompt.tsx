/*
 * Asks for contact details as a conversation, in which each question is a bubble with its answer
 * field below. One number, an index into `STEPS`, drives it: `renderStep` shows every step up to
 * that position. Submitting a field goes through `andAdvance`, which waits for the answer to be
 * stored and then moves the number on. The number is also kept under a key for the thread, so that
 * a remounted prompt goes on where it was. In the preview, the chosen field sets the position
 * instead.
 */
import styled from "@emotion/styled";
import { type ReactNode, useRef, useState } from "react";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { useKeyedValue } from "../../elements/behavior/keyed-value";
import { Column } from "../../elements/layout";
import type { ContactStep } from "../../store/application.types";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { FieldList } from "../fields/field-parts";
import {
  composePhoneNumber,
  defaultCallingCode,
  isPlausiblePhoneNumber,
  parsePhoneNumber,
  removeCallingCode,
} from "../fields/phone-number";
import { invalidPhoneText } from "../form-answers";
import { MessageRowIcon } from "../MessageRowIcon";
import { EmailEditor, type PromptViewProps } from "./EmailEditor";
import { InlineEditField } from "./InlineEditField";
import { MobileAppOffer } from "./MobileAppOffer";
import { PromptBubble, PromptLine } from "./PromptBubble";

/**
 * The order of asking. Progress is stored as an index into this list, from 0 for "email" to 3 for
 * "completed", so a changed order changes what a kept number means.
 */
const STEPS: ContactStep[] = ["email", "phone", "name", "completed"];

const Conversation = styled.div({ display: "flex", flexDirection: "column", gap: 6, margin: "8px 0" });

const Answer = styled(FieldList)(({ theme }) => ({
  flex: "0 1 300px",
  boxSizing: "border-box",
  minWidth: 0,
  marginBottom: 6,
  padding: "10px 14px",
  borderRadius: 16,
  background: theme.colors.surface,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}`,
}));

/** The first step from `start` on that has no answer yet. */
function findOpenStep({ emailConfirmed, phoneConfirmed, name }: PromptViewProps, start = 0): number {
  // "completed" counts as open, so for a start up to 3 the search finds a step and does not return
  // -1. With a confirmed phone number and a known name, a start of 1 gives 3.
  const answers = { email: emailConfirmed, phone: phoneConfirmed, name, completed: false };
  return STEPS.findIndex((step, index) => index >= start && !answers[step]);
}

/** Asks for e-mail address, phone number and name, one after the other. Only the address is required. */
export function ConversationalEmailPrompt({ thread, ...props }: PromptViewProps & { thread: string | null }) {
  const { phoneNumber, phoneConfirmed, name, typed, active, avatarsEnabled, currentAgent, submitPhone, submitName } =
    props;
  const localize = useLocalize();
  const { isMessageBoxFocused } = useWidgetStore().getApplicationState();
  // Undefined outside the preview, and also in it while the form is not expanded. The customer's
  // own progress then decides.
  const previewStep = useWidgetSelector((store) => {
    const { isPreview, offlineFormExpanded, previewFocusedField = "email" } = store.getApplicationState();
    return isPreview && offlineFormExpanded ? previewFocusedField : undefined;
  });
  // A skipped step leaves no trace on the customer's record, so the progress is kept apart.
  const progress = useKeyedValue<number>(`contact-step-${thread}`);
  // Fixed at mount, as the animation, the autofocus and the "skipped" marks compare with it. The
  // maximum keeps skipped steps skipped: with the phone number passed over, the kept progress is 2
  // while the first open step is 1, and 2 wins.
  const [startingStep] = useState(() => Math.max(progress.get() ?? 0, active ? findOpenStep(props) : 0));
  const [reached, setReached] = useState(startingStep);
  const position = previewStep ? STEPS.indexOf(previewStep) : reached;

  const cell = useRef<HTMLDivElement>(null);
  // A new question is added at the end, so the list is scrolled down to bring it into view.
  useUpdateEffect(() => {
    const list = cell.current?.closest('[data-testid="message-list"]');
    list?.scrollTo({ top: list.scrollHeight, behavior: "smooth" });
  }, [position]);

  /** Wraps a step's submit, so that the next question is asked only once the answer is stored. */
  const andAdvance = (step: ContactStep, submit: PromptViewProps["submitEmail"]) => async (value: string) => {
    // An empty value is a skip: nothing is stored, but the prompt moves on. If the submit rejects,
    // the lines below do not run and the question stays.
    if (value) await submit?.(value);
    // The search starts after the step just answered, because these props still date from before
    // the submit. The maximum prevents a way back: editing the address after the end leaves the
    // position at 3, even if the phone number was skipped.
    const next = Math.max(progress.get() ?? reached, findOpenStep(props, STEPS.indexOf(step) + 1));
    progress.set(next);
    setReached(next);
  };

  function renderStep(
    step: ContactStep,
    text: string,
    iconType: "clock" | "phone" | "person" | "none",
    answer?: ReactNode,
  ) {
    const index = STEPS.indexOf(step);
    // Earlier questions stay on screen with their answers, and later ones are not rendered yet. Of
    // those shown, only steps beyond the starting one are animated.
    if (index > position) return null;
    return (
      <>
        <PromptBubble
          text={text}
          iconType={iconType}
          avatarsEnabled={avatarsEnabled}
          animate={!previewStep && index > startingStep}
        />
        {answer && (
          <PromptLine>
            {avatarsEnabled && <MessageRowIcon />}
            <Answer>{answer}</Answer>
          </PromptLine>
        )}
      </>
    );
  }

  // Shared by phone and name. A field takes the focus only if the customer has advanced to it
  // since mount, not when the prompt first appears.
  const optionalField = (step: ContactStep) => ({
    active,
    currentAgent,
    optional: true,
    frozen: Boolean(previewStep),
    emptyValueText: "Skipped",
    // Who writes a message by the time of the next question goes on with it.
    autoFocus: !previewStep && !isMessageBoxFocused && STEPS.indexOf(step) === position && position > startingStep,
  });

  // False when only the message is wanted, so that `renderStep` leaves out the answer line and
  // shows the bubble alone.
  const emailAnswer = !props.shouldRenderMessageOnly && (
    <>
      <EmailEditor {...props} frozen={Boolean(previewStep)} submitEmail={andAdvance("email", props.submitEmail)} />
      <MobileAppOffer chatTransfer={props.chatTransfer} />
    </>
  );
  // Marked as skipped when the prompt started beyond this step without a confirmed number. The
  // calling code comes from the known number, else from the default, else it is a bare "+" to
  // complete.
  const phoneAnswer = (
    <InlineEditField
      {...optionalField("phone")}
      name="phoneNumber"
      value={phoneNumber}
      typed={typed.phoneNumber}
      confirmed={phoneConfirmed}
      skipped={!phoneConfirmed && startingStep > STEPS.indexOf("phone")}
      label={localize("prefer_phone_call")}
      fieldLabel="Phone (optional)"
      inputType="tel"
      autoComplete="tel-national"
      countryCode={{
        defaultValue: parsePhoneNumber(phoneNumber ?? "")?.callingCode ?? defaultCallingCode() ?? "+",
        label: localize("forms_country_code"),
        splitOff: removeCallingCode,
        compose: composePhoneNumber,
        formatForDisplay: formatPhoneNumber,
      }}
      validate={(number) => (isPlausiblePhoneNumber(number) ? undefined : invalidPhoneText(localize))}
      submitLabel="Submit a phone number"
      editLabel="Edit the phone number"
      onSubmit={andAdvance("phone", submitPhone)}
    />
  );
  // The name has no confirmed flag, so an empty name after a start at "completed" is what marks it
  // as skipped.
  const nameAnswer = (
    <InlineEditField
      {...optionalField("name")}
      name="name"
      value={name}
      typed={typed.name}
      skipped={!name && startingStep > STEPS.indexOf("name")}
      label={localize("thanks_whats_your_name")}
      fieldLabel="Name (optional)"
      autoComplete="name"
      submitLabel="Submit a name"
      editLabel="Edit the name"
      onSubmit={andAdvance("name", submitName)}
    />
  );

  return (
    <Column role="row">
      <Conversation ref={cell} role="gridcell">
        {renderStep("email", props.label, "clock", emailAnswer)}
        {renderStep("phone", localize("prefer_phone_call"), "phone", phoneAnswer)}
        {renderStep("name", localize("thanks_whats_your_name"), "person", nameAnswer)}
        {renderStep("completed", localize("all_set_message_received"), "none")}
      </Conversation>
    </Column>
  );
}
