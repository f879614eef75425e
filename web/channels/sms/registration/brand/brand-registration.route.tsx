/*
 * Runs the page that registers a business profile for a number. The loader supplies the number and
 * the existing profiles that suit its kind of form. BrandRegistration then moves from choosing a
 * profile, or straight from the empty form, to the review and on to the result. Choosing an
 * existing profile skips the form and leads directly to the messaging program. The form and the
 * submission live in BrandRegistration, above the steps, so they outlast a change of step.
 */
import { useState } from "react";
import { type LoaderFunctionArgs, useLoaderData, useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { RouteButton } from "@/design-system/button/RouteButton";
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { Form } from "@/design-system/form/Form";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Text } from "@/design-system/text/Text";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { registerSmsBrand, saveSmsBrand, smsBrandsQuery } from "@/services/sms/registration/brands";
import type { SmsBrand } from "@/services/sms/registration/registration.types";
import {
  filterSmsBrandsByFormKind,
  getSmsBrandDisplayName,
} from "@/services/sms/registration/sms-registration-context";
import { RegistrationStatusLine } from "../../details/SmsRegistrationStatusCard";
import styles from "../../Sms.module.css";
import { SmsSubPage, StepIntro } from "../../SmsSubPage";
import { StepContent } from "../../StepContent";
import { loadNumberToRegister } from "../load-number";
import { RegistrationSuccess, SubmissionFooter } from "../Review";
import { useRegistrationSubmission } from "../use-registration-submission";
import { BrandFields } from "./BrandFields";
import { BrandReview } from "./BrandReview";
import { type BrandValues, brandSchema, getDefaultBrandValues, toBrandPayload } from "./brand-form";

export { SmsRegistrationErrorBoundary as ErrorBoundary } from "../SmsRegistrationErrorBoundary";

export async function loader({ request }: LoaderFunctionArgs) {
  // Comes first because the filter below needs the form kind of this number. If either request
  // throws, the exported ErrorBoundary takes the page's place.
  const number = await loadNumberToRegister(request);
  const brands = filterSmsBrandsByFormKind(await smsBrandsQuery.fetch(), number.registrationContext.formKind);
  return { ...number, brands };
}

type LoaderData = Awaited<ReturnType<typeof loader>>;

export default function BrandRegistrationRoute() {
  const data: LoaderData = useLoaderData();
  // The key gives each number its own BrandRegistration. Without it, moving to another number on
  // this route would keep the step, answers and submission of the previous one.
  return (
    <SmsSubPage title="Register business profile">
      <BrandRegistration key={data.phoneNumberId} {...data} />
    </SmsSubPage>
  );
}

function BrandRegistration({ phoneNumberId, registrationContext, brands }: LoaderData) {
  const navigate = useNavigate();
  const isTenDlc = registrationContext.formKind === "tenDlc";
  // The loaded profiles decide only the first step. A later reload of the loader data does not
  // move the user.
  const [step, setStep] = useState<"brand-selection" | "create-brand" | "review-brand">(
    brands.length > 0 ? "brand-selection" : "create-brand",
  );
  // The checked values from the last successful "Next". The review shows and submits this copy,
  // not the live form, so what is sent is what was shown. Undefined until the form has passed
  // once.
  const [reviewed, setReviewed] = useState<BrandValues>();
  const form = useSchemaForm({ schema: brandSchema, saved: getDefaultBrandValues(registrationContext) });
  // A toll-free profile goes to the carriers with its messaging program.
  const submission = useRegistrationSubmission({
    save: saveSmsBrand,
    register: isTenDlc ? registerSmsBrand : undefined,
  });
  // The next page needs both ids, whether the profile was just created or picked from the list.
  const continueWith = (brandId: string) => void navigate(smsPaths.campaignRegistration({ brandId, phoneNumberId }));

  const { status, savedId } = submission;
  // Tested before the steps, so the result replaces whichever step was open. The
  // DiscardChangesModal is not rendered on this path either, so it can't hold up the move to the
  // messaging program although the form was filled in.
  if (savedId) {
    return (
      <RegistrationSuccess
        title={isTenDlc ? "Business profile submitted" : "Business profile created"}
        lines={["Register messaging program to start reaching out to customers."]}
      >
        <Text bold>Register your number</Text>
        <RegistrationStatusLine label="Business profile" status={isTenDlc ? "Submitted" : "Created"} />
        <RegistrationStatusLine label="Messaging program" status="Not started" />
        <Button kind="primary" fullWidth onClick={() => continueWith(savedId)}>
          Register messaging program
        </Button>
      </RegistrationSuccess>
    );
  }

  // handleSubmit calls this only when the schema passes; otherwise the user stays on the form with
  // its errors. Both states are needed, as the review is drawn only when the step and the values
  // are there.
  const review = form.handleSubmit((values) => {
    setReviewed(values);
    setStep("review-brand");
  });

  function backToForm() {
    // The submission outlives the review step, so an old creation failure would otherwise still
    // show when the user returns with corrected answers.
    submission.resetCreateFailure();
    setStep("create-brand");
  }

  // During a submission "Back" is disabled and "Submit" shows as loading, so the answers can't be
  // changed halfway. After a failure the same "Submit" button retries with the same reviewed
  // values.
  return (
    <StepContent step={step}>
      {step === "brand-selection" && (
        <BrandSelection brands={brands} onCreate={() => setStep("create-brand")} onContinue={continueWith} />
      )}
      {step === "create-brand" && (
        <Form noValidate className={styles.screen} onSubmit={review}>
          <BrandFields control={form.control} clearErrors={form.clearErrors} />
          <div className={styles.buttons}>
            <RouteButton to={smsPaths.base}>Close</RouteButton>
            <Button kind="primary" type="submit">
              Next
            </Button>
          </div>
        </Form>
      )}
      {step === "review-brand" && reviewed && (
        <div className={styles.stack}>
          <StepIntro title="Review your business profile">
            A mistake here is the most common reason for a rejection.
          </StepIntro>
          <BrandReview values={reviewed} />
          <SubmissionFooter subject="business profile" status={status} reason={submission.reason}>
            <Button disabled={status === "submitting"} onClick={backToForm}>
              Back
            </Button>
            <Button
              kind="primary"
              loading={status === "submitting"}
              onClick={() => submission.submit(toBrandPayload(reviewed))}
            >
              Submit
            </Button>
          </SubmissionFooter>
        </div>
      )}
      <DiscardChangesModal
        hasUnsavedChanges={form.isDirty}
        description="The business profile hasn’t been submitted, and your answers will be lost."
      />
    </StepContent>
  );
}

interface BrandSelectionProps {
  brands: SmsBrand[];
  onCreate: () => void;
  onContinue: (brandId: string) => void;
}

function BrandSelection({ brands, onCreate, onContinue }: BrandSelectionProps) {
  // Empty until a profile is picked, which keeps "Continue" disabled, so `onContinue` is never
  // called without an id.
  const [brandId, setBrandId] = useState("");
  return (
    <div className={styles.stack}>
      <StepIntro title="Which business profile is this number for?">
        Carriers re-check your business profile when new number is added.
      </StepIntro>
      <KeyPicker
        labelText="Business profile"
        placeholder="Select business profile"
        searchMode="auto"
        listFullWidth
        options={brands.map((brand) => ({ key: brand.id, name: getSmsBrandDisplayName(brand) }))}
        selectedKey={brandId}
        onChange={setBrandId}
      />
      <div>
        <Button kind="link" onClick={onCreate}>
          Or create a new business profile.
        </Button>
      </div>
      <div className={styles.buttons}>
        <RouteButton to={smsPaths.base}>Close</RouteButton>
        <Button kind="primary" disabled={!brandId} onClick={() => onContinue(brandId)}>
          Continue
        </Button>
      </div>
    </div>
  );
}
