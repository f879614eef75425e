/*
 * Collects e-mail addresses and invites their owners as teammates, or lets the step be skipped.
 * Submitting validates the text, sends the invitations, tracks how many succeeded and then
 * completes the step, even when none went out. Skipping tracks its own event and sends nothing.
 * The texts depend on the set-up flow and the picture on the theme.
 */
import { z } from "zod";
import { useBoundField } from "@/design-system/form/bound-fields";
import { emailList } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Textarea } from "@/design-system/textarea/Textarea";
import { showToast } from "@/design-system/toast/toasts";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { AccountRole } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products/products";
import { track } from "@/services/analytics/analytics.instance";
import { InvitationSource } from "@/stores/admin";
import { useZideVazInvite } from "@/team/invite/use-ruxo-app-invite";
import { useSetupStep } from "../../flow/SetupStepProvider";
import { useCompleteStep } from "../../flow/use-complete-step";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { SetupPreview } from "../../preview/SetupPreview";
import { getSetupAsset } from "../../preview/setup-asset";
import { INVITE_TEXTS } from "./invite-texts";

/**
 * The input is the raw text of the box, while the parsed output goes to inviteTeammates. That is
 * why useBoundField is typed with z.input.
 */
const schema = z.object({ emails: emailList() });
/**
 * Applies to the whole list: everyone invited here gets the Admin role for this one product.
 */
const ROLES = [{ product: Product.ZideVaz, role: AccountRole.Admin }];
const NOT_SENT = "Couldn't send invites. Add teammates later in Teammates.";

export function InviteTeammatesStep() {
  const { title, description, placeholder, primaryLabel, secondaryLabel } = INVITE_TEXTS[useSetupStep().flow.flowKey];
  const theme = useEffectiveTheme();
  const form = useSchemaForm({ schema, saved: { emails: "" } });
  const { value, onChange, element, validation } = useBoundField<z.input<typeof schema>, string>({
    control: form.control,
    name: "emails",
  });
  const { inviteTeammates } = useZideVazInvite({ invitationSource: InvitationSource.GetStarted });
  const { run, isPending: isInviting } = useAsyncAction();
  const { completeStep, isCompleting } = useCompleteStep();
  // Sending and completing follow each other, so the two flags are joined to keep the buttons busy
  // through both.
  const isBusy = isInviting || isCompleting;

  const submit = form.handleSubmit(async ({ emails }) => {
    track().buttonClicked({ action: "send_invites", placement: "onboarding" });
    // Stays 0 when inviteTeammates throws, so the event below reports 0 both for a failed request
    // and for one that invited nobody.
    let sentCount = 0;
    async function invite(): Promise<void> {
      sentCount = (await inviteTeammates(emails, ROLES)).successful.length;
      // A request can succeed without a single invitation going out. Nothing is thrown then, so
      // the toast has to be shown here; with one of two sent, the count is 1 and no message
      // appears.
      if (sentCount === 0) showToast({ kind: "error", content: NOT_SENT });
    }
    // The outcome of run isn't checked, because a failure must not hold the owner in the step. The
    // message points to Teammates for a later try.
    await run(invite, { logMessage: "Failed to invite teammates during setup:", errorMessage: NOT_SENT });
    track().setupFlowInviteTeammatesStepCompleted({ invitations_sent: sentCount, is_skipped: false });
    completeStep();
  });

  function skip(): void {
    track().setupFlowInviteTeammatesStepCompleted({ is_skipped: true });
    completeStep({ skipped: true });
  }

  // The validation props are spread only once the form is dirty, so the untouched box shows no
  // error; spreading false adds nothing.
  return (
    <>
      <SetupPreview type="asset" src={getSetupAsset("invite-teammates")[theme]} anchorBottom />
      <SetupStepLayout
        title={title}
        description={description}
        onSubmit={submit}
        primaryButton={{ children: primaryLabel, disabled: !form.canSubmit("valid"), loading: isBusy }}
        secondaryButton={{ children: secondaryLabel, disabled: isBusy, onClick: skip }}
      >
        <Textarea
          {...element}
          {...(form.isDirty && validation)}
          value={value}
          onChange={({ target }) => onChange(target.value)}
          aria-label="Email addresses"
          placeholder={placeholder}
          description="Use commas to separate multiple emails."
          rows={3}
          spellCheck={false}
          autoFocus
        />
      </SetupStepLayout>
    </>
  );
}
