/*
 * Leads through buying a number: choose a country and type, load what the carrier requires, fill
 * that in, submit, and wait. Two pieces of state select the step. Without `requirements` the
 * country step shows, with them the form, and a `resourceId` puts the waiting view around that
 * same form. The outcome of the wait either leaves the wizard or clears the id, which brings the
 * form back.
 */
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Form } from "@/design-system/form/Form";
import { showToast } from "@/design-system/toast/toasts";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { getRegionName } from "@/foundation/regions/regions";
import { ClientType } from "@/services/configuration/properties/client-types";
import { getSmsNumberTypeLabel } from "@/services/sms/phone-numbers/sms-phone-number-row";
import { smsRequirementsQuery } from "@/services/sms/resources/resources.get";
import { usePurchaseSmsResource } from "@/services/sms/resources/resources.purchase";
import { SmsErrorCode, type SmsNumberRequirement } from "@/services/sms/sms.types";
import { SmsApiError } from "@/services/sms/sms-api.error";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import styles from "../Sms.module.css";
import { PortNumberLine } from "../SmsPromo";
import { SmsSubPage, StepIntro } from "../SmsSubPage";
import { StepContent } from "../StepContent";
import { type RequirementValues, toRequirementAnswers } from "./requirement-rules";
import { SmsCountryAndTypeStep } from "./SmsCountryAndTypeStep";
import { SmsPurchasePending } from "./SmsPurchasePending";
import { SmsRequirementField } from "./SmsRequirementField";
import { DEFAULT_NUMBER_KIND } from "./sms-countries";
import { refreshAfterPurchase, type SmsPurchaseStatus } from "./sms-purchase-status";

export default function NewNumberRoute() {
  return (
    <SmsSubPage title="Get a new phone number">
      <SmsNumberWizard />
    </SmsSubPage>
  );
}

/**
 * Only a purchase already in progress gets its own advice; other errors, including those that
 * aren't an `SmsApiError`, share the general message.
 */
const describePurchaseError = (error: unknown) =>
  error instanceof SmsApiError && error.errorData.code === SmsErrorCode.PhoneNumberPurchaseInProgress
    ? "Another phone number purchase is in progress. Try again in a moment."
    : "Couldn't submit phone number purchase.";

function SmsNumberWizard() {
  const navigate = useNavigate();
  const [kind, setKind] = useState(DEFAULT_NUMBER_KIND);
  // Undefined means that the country step shows. An empty list is different: it shows the form
  // with no fields, ready to submit.
  const [requirements, setRequirements] = useState<SmsNumberRequirement[]>();
  const [resourceId, setResourceId] = useState<string>();
  // The form state lives above the steps, so entered values survive Back, the waiting view and a
  // rejected purchase, although the fields unmount in between. `onTouched` validates a field at
  // its first blur and on each change after that.
  const { control, handleSubmit } = useForm<RequirementValues>({ mode: "onTouched" });
  const purchase = usePurchaseSmsResource();
  const { run, isPending } = useAsyncAction();

  // The step changes only when the fetch succeeds. After a failure `requirements` is still
  // undefined, so the country step stays and the user can try again.
  function loadRequirements() {
    const lookup = { ...kind, clientType: ClientType.SMS, capabilities: ["SMS"] };
    void run(async () => setRequirements(await smsRequirementsQuery.fetch(lookup)), {
      errorMessage: "Couldn't load the requirements for this number. Try again.",
    });
  }

  // Has to come after the hooks, which must run in the same order on each render. Below this point
  // `requirements` is known to be a list.
  if (!requirements) {
    return (
      <StepContent step="country">
        <SmsCountryAndTypeStep values={kind} loading={isPending} onChange={setKind} onNext={loadRequirements} />
        <PortNumberLine location="settings" placement="new_number" />
      </StepContent>
    );
  }

  // `handleSubmit` calls this only once the rules of the fields pass. The answers are built from
  // the current requirements, so values typed for another kind of number aren't sent.
  const submitPurchase = handleSubmit((values) => {
    const body = { ...kind, requirements: toRequirementAnswers(requirements, values) };
    async function buy() {
      const { id, isEarlier } = await purchase.mutateAsync(body);
      // An earlier purchase is followed by its id in the same way as a new one; the toast only
      // explains why no second number appears.
      if (isEarlier)
        showToast({
          kind: "info",
          content: "Your first purchase went through after all, so no other number was bought.",
        });
      // Set before `run` finishes, so the form stays busy without a gap between submitting and
      // waiting.
      setResourceId(id);
    }
    return run(buy, { errorMessage: describePurchaseError });
  });

  // Receives a status other than `pending`, so the last branch is the timeout.
  function handleOutcome(status: SmsPurchaseStatus) {
    if (status.kind === "completed") {
      // The refresh isn't awaited, so the move to the new number doesn't depend on it. `replace`
      // keeps the finished wizard out of the history, so Back doesn't return to it.
      void refreshAfterPurchase(true);
      showToast({ kind: "success", content: "Your new number is ready to set up." });
      useSettingsStore.getState().setIsDetailsPanelCollapsed(false);
      void navigate(smsPaths.number(status.phoneNumberId), { replace: true });
    } else if (status.kind === "rejected") {
      void refreshAfterPurchase(false);
      showToast({ kind: "error", content: "The carrier rejected the purchase. Check your details and try again." });
      // Clearing the id unmounts the waiting view and enables the form again, with the entered
      // details still in it.
      setResourceId(undefined);
    } else {
      // Nothing is refreshed here, because nothing has ended yet. Leaving unmounts the waiting
      // view, whose cleanup starts the background watcher, and that refreshes the lists later.
      showToast({ kind: "info", content: "Your number will appear here once the carrier has assigned it." });
      void navigate(smsPaths.base, { replace: true });
    }
  }

  const isBusy = isPending || resourceId !== undefined;
  // Built once and placed either on its own or inside the waiting view, so the user keeps seeing
  // the same details, disabled, during a usual wait. While busy it has no submit handler either.
  const form = (
    <Form noValidate className={styles.stack} onSubmit={isBusy ? undefined : submitPurchase}>
      <StepIntro title="Tell us about your business">
        {`${getSmsNumberTypeLabel(kind.numberType)}, ${getRegionName(kind.countryCode)}. The carrier needs these details to assign it.`}
      </StepIntro>
      {requirements.map((requirement) => (
        <SmsRequirementField key={requirement.key} control={control} requirement={requirement} disabled={isBusy} />
      ))}
      <div className={styles.buttons}>
        <Button size="sm" disabled={isBusy} onClick={() => setRequirements(undefined)}>
          Back
        </Button>
        <Button kind="primary" size="sm" type="submit" loading={isBusy}>
          Get number
        </Button>
      </div>
    </Form>
  );
  // The id as key gives each purchase a fresh waiting view, with its own timer and its own report.
  return (
    <StepContent step={resourceId === undefined ? "requirements" : "waiting"}>
      {resourceId === undefined ? (
        form
      ) : (
        <SmsPurchasePending key={resourceId} resourceId={resourceId} onOutcome={handleOutcome}>
          {form}
        </SmsPurchasePending>
      )}
    </StepContent>
  );
}
