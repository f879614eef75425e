/*
 * Asks for the account's name, starting from the one already stored, and saves it on submit. The
 * step completes whether or not the update succeeds, since the name can be changed later. The
 * button shows loading through both the saving and the completing.
 */
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { useUpdateAccount } from "@/services/accounts/accounts.update";
import { useCompleteStep } from "../../flow/use-complete-step";
import { SetupStepLayout } from "../../layout/SetupStepLayout";

const schema = z.object({ name: requiredText("Enter your name.") });

export function NameStep() {
  const { name } = accountQuery.useSuspenseQuery().data;
  // With mode "onChange" the check follows the typing, so clearing a valid name disables the
  // button at once. A stored name that is already valid can be submitted without an edit.
  const form = useSchemaForm({ schema, saved: { name }, mode: "onChange" });
  const { mutateAsync: updateAccount } = useUpdateAccount();
  const { run, isPending: isSaving } = useAsyncAction();
  const { completeStep, isCompleting } = useCompleteStep();

  const submit = form.handleSubmit(async (data) => {
    // The result of run is ignored on purpose of the flow: a refused update shows the message and
    // completeStep still follows. ReplyIdentityStep differs and stays open after a failure.
    await run(() => updateAccount({ id: ME, data }), {
      logMessage: "Failed to update name during setup:",
      errorMessage: "Couldn't save your name. Update it later in Teammates.",
    });
    completeStep();
  });

  return (
    <SetupStepLayout
      title="Hi, what's your name?"
      description="This is how customers and your team will see you."
      data-testid="name-form"
      onSubmit={submit}
      primaryButton={{ disabled: !form.canSubmit("valid"), loading: isSaving || isCompleting }}
    >
      <TextField
        control={form.control}
        name="name"
        inputSize="lg"
        aria-label="Name"
        placeholder="Name"
        autoComplete="name"
        autoFocus
        // The account may come with a name that isn't how they want to be seen.
        onFocus={({ currentTarget }) => currentTarget.select()}
      />
    </SetupStepLayout>
  );
}
