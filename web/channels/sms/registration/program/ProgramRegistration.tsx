/*
 * Leads the user through the steps of the messaging program form and submits the result. One form
 * object serves all steps, while only the open step has its fields mounted. Next validates that
 * step alone; on Review the whole schema is parsed, and an error leads back to the first step that
 * contains it. The uploads are held here, not in the opt-in step, so they carry on while the user
 * is elsewhere. The status of the submission decides when moving between steps is blocked.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useNavigate } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { Form } from "@/design-system/form/Form";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { Stepper } from "@/design-system/steps/Stepper";
import { registerSmsCampaign, saveSmsCampaign } from "@/services/sms/registration/campaigns";
import type { SmsFormKind } from "@/services/sms/registration/sms-registration-context";
import { ChannelPage } from "../../../kit/ChannelPage";
import styles from "../../Sms.module.css";
import { BACK_TO_SMS_SETTINGS, SmsSubPage } from "../../SmsSubPage";
import { StepContent } from "../../StepContent";
import { useCampaignDocumentUploads } from "../documents/use-campaign-document-uploads";
import { RegistrationSuccess, SubmissionFooter } from "../Review";
import { useRegistrationSubmission } from "../use-registration-submission";
import { ProgramReview } from "./ProgramReview";
import { DetailsStep, MessagesStep, OptInStep } from "./ProgramSteps";
import {
  getDefaultProgramValues,
  PROGRAM_STEPS,
  type ProgramStep,
  programSchema,
  STEP_FIELDS,
  toCampaignPayload,
} from "./program-form";

const TITLE = "Create a messaging program";
/**
 * The Record type asks for a title for each step, so a step added without one doesn't compile.
 */
const STEP_TITLES: Record<ProgramStep, string> = {
  details: "Details",
  "opt-in": "Opt-in",
  messages: "Messages",
  review: "Review",
};

export interface ProgramRegistrationProps {
  phoneNumberId: string;
  formKind: SmsFormKind;
  /** Empty when the user has to choose. */
  brandId: string;
  /**
   * Makes the details step show the brand without letting the user change it.
   */
  isBrandLocked: boolean;
  brandOptions: PickerOption[];
}

export function ProgramRegistration({ phoneNumberId, formKind, brandId, ...brands }: ProgramRegistrationProps) {
  const navigate = useNavigate();
  const form = useSchemaForm({ schema: programSchema, saved: getDefaultProgramValues(formKind, brandId) });
  const { control } = form;
  const uploads = useCampaignDocumentUploads(form);
  const submission = useRegistrationSubmission({ save: saveSmsCampaign, register: registerSmsCampaign });
  const { status } = submission;
  // Once the campaign exists, the only way on is to submit it again.
  const canNavigate = status === "idle" || status === "create-failed";
  // The step and its flag change in one update, so the effect that reads `showsErrors` finds the
  // new step already rendered.
  const [{ step, showsErrors }, setPlace] = useState<{ step: ProgramStep; showsErrors?: boolean }>({ step: "details" });
  const index = PROGRAM_STEPS.indexOf(step);

  // `next` is undefined when a lookup finds no step, for instance past the end of the list. The
  // page then stays where it is.
  function open(next: ProgramStep | undefined, withErrors = false) {
    if (!next || !canNavigate) return;
    submission.resetCreateFailure();
    setPlace({ step: next, showsErrors: withErrors });
  }

  async function validateStep(): Promise<boolean> {
    const fields = STEP_FIELDS[step];
    // Only a touched field drops its error as soon as it is corrected.
    for (const name of fields) form.setValue(name, form.getValues(name), { shouldTouch: true });
    // Limited to the fields of this step, so unanswered questions further on don't hold the user
    // up here.
    const isValid = await form.trigger(fields, { shouldFocus: true });
    // The error for having no method belongs to the group, not to a single control, so the focus
    // is sent to a switch by hand after `trigger` has run. This check only steers the focus;
    // whether the step passes is up to the schema.
    const hasNoMethod = step === "opt-in" && !Object.values(form.getValues("optIns")).some(({ enabled }) => enabled);
    if (hasNoMethod) form.setFocus("optIns.verbal.enabled");
    return isValid;
  }

  // The fields of a step can take the focus only once they are mounted.
  const validate = useEffectEvent(validateStep);
  // Each ordinary move sets the flag back to false. A later failed submission thus turns it to
  // true again, and the effect runs anew.
  useEffect(() => {
    if (showsErrors) void validate();
  }, [showsErrors]);

  async function handleSubmit() {
    if (step !== "review") {
      if (await validateStep()) open(PROGRAM_STEPS[index + 1]);
      return;
    }
    // A document's id joins the form only when its upload ends, so submitting earlier would leave
    // it out. Failed uploads don't block the submission.
    if (uploads.hasPendingUploads) return;
    // Here the schema sees all answers together, and the payload is built from its parsed output,
    // not from the raw form values.
    const { data, error } = programSchema.safeParse(form.getValues());
    if (data) return submission.submit(toCampaignPayload(data, phoneNumberId));
    // Issues are reduced to the first part of their path for the comparison with `STEP_FIELDS`:
    // one at `optIns.web.url` counts as `optIns`.
    const invalid = new Set(error.issues.map(({ path }) => path[0]));
    open(
      PROGRAM_STEPS.find((other) => STEP_FIELDS[other].some((name) => invalid.has(name))),
      true,
    );
  }

  // Comes after all hooks, which React needs to run in the same order on each render. The discard
  // prompt isn't rendered here, so nobody is warned about answers that have been sent.
  if (status === "submitted") {
    return (
      <ChannelPage channel="sms" title={`${TITLE} / Submitted`}>
        <RegistrationSuccess
          title="Messaging program submitted"
          lines={[
            "Carrier review usually takes a few business days (up to 14).",
            "You'll get email when the status changes.",
          ]}
        />
      </ChannelPage>
    );
  }

  const goBack = () => (index === 0 ? void navigate(BACK_TO_SMS_SETTINGS.to) : open(PROGRAM_STEPS[index - 1]));
  // A snapshot for this render, not a subscription. A document that finishes uploading during
  // Review still shows up, because `useWatch` in the uploads hook renders this component again.
  const values = form.getValues();
  const isReview = step === "review";
  return (
    <SmsSubPage
      title={`${TITLE} / ${STEP_TITLES[step]}`}
      back={{
        label: index === 0 ? BACK_TO_SMS_SETTINGS.label : "Back to previous step",
        disabled: !canNavigate,
        onClick: goBack,
      }}
    >
      <StepContent step={step}>
        <Stepper activeStep={index + 1} steps={PROGRAM_STEPS.length} />
        <Form key={step} noValidate className={isReview ? styles.stack : styles.screen} onSubmit={handleSubmit}>
          {step === "details" && <DetailsStep {...{ control, formKind }} {...brands} />}
          {step === "opt-in" && <OptInStep {...{ form, formKind, uploads }} />}
          {step === "messages" && <MessagesStep {...{ control, formKind }} />}
          {isReview && (
            <>
              <ProgramReview
                values={values}
                brandName={brands.brandOptions.find(({ key }) => key === values.brandId)?.name ?? ""}
                canNavigate={canNavigate}
                onEdit={open}
              />
              {uploads.hasPendingUploads && (
                <Alert kind="info">You can submit once your documents have been uploaded.</Alert>
              )}
              {uploads.queue.some((item) => item.status === "error") && (
                <Alert kind="warning">
                  Some documents could not upload and won’t be sent. Edit the opt-in to retry them.
                </Alert>
              )}
            </>
          )}
          <SubmissionFooter subject="messaging program" status={isReview ? status : "idle"} reason={submission.reason}>
            <Button disabled={!canNavigate} onClick={goBack}>
              {index === 0 ? "Close" : "Back"}
            </Button>
            <Button
              kind="primary"
              type="submit"
              loading={status === "submitting"}
              disabled={isReview && uploads.hasPendingUploads}
            >
              {isReview ? "Submit" : "Next"}
            </Button>
          </SubmissionFooter>
        </Form>
      </StepContent>
      <DiscardChangesModal
        hasUnsavedChanges={form.isDirty}
        description="The messaging program hasn’t been submitted, and your answers will be lost."
      />
    </SmsSubPage>
  );
}
