/*
 * Asks for a new password twice and sets it for the given account. The schema checks the length
 * and that both entries match, and after a successful change the browser goes to the accounts app,
 * because the current session has ended.
 */
import { useEffect } from "react";
import { useWatch } from "react-hook-form";
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { unwrap } from "@/foundation/http/api-client";
import { HttpStatus } from "@/foundation/http/http-status";
import { orFind } from "@/foundation/http/or-find";
import { accountsClient } from "@/services/accounts/accounts.instance";

const MIN_LENGTH = 12;
const LENGTH_HINT = `Use at least ${MIN_LENGTH} characters`;

/**
 * A new password of 11 characters fails and one of 12 passes. The path puts the mismatch message
 * under the second field, since an error on the whole object would belong to neither.
 */
const schema = z
  .object({ newPassword: z.string().min(MIN_LENGTH, `${LENGTH_HINT}.`), confirmNewPassword: z.string() })
  .refine((values) => values.newPassword === values.confirmNewPassword, {
    path: ["confirmNewPassword"],
    message: "The passwords don't match.",
  });

const INPUT = { type: "password", autoComplete: "new-password", placeholder: LENGTH_HINT, required: true };

export function ChangePasswordModal({ accountId, onClose }: { accountId: string; onClose: () => void }) {
  const form = useSchemaForm({ schema, saved: { newPassword: "", confirmNewPassword: "" } });

  // Not a mutation, which would keep the password in its cache.
  async function changePassword({ newPassword }: z.output<typeof schema>): Promise<void> {
    // A new password ends all sessions, this one too. That tells if only the response was lost.
    const hasSessionEnded = async () => (await accountsClient().get()).error?.status === HttpStatus.Unauthorized;
    // An error thrown here skips the redirect below, so the dialog stays open.
    await unwrap(accountsClient().resetPassword(accountId, { password: newPassword })).catch(orFind(hasSessionEnded));
    location.assign(getConfig().web.accounts);
  }

  const { control, trigger } = form;
  const [password, confirmation] = useWatch({ control, name: ["newPassword", "confirmNewPassword"] });
  // Editing the first password can make or break the match, so the second field is checked again
  // on a change to either. Waiting until both are filled keeps the mismatch message away while the
  // second is still empty.
  useEffect(() => {
    if (password && confirmation) void trigger("confirmNewPassword");
  }, [password, confirmation, trigger]);

  return (
    <FormModal
      form={form}
      title="Change password"
      submitLabel="Change password"
      submitWhen="valid"
      errorMessage="Password change failed."
      onSubmit={changePassword}
      onClose={onClose}
    >
      <TextField {...INPUT} control={form.control} name="newPassword" labelText="New password" />
      <TextField {...INPUT} control={form.control} name="confirmNewPassword" labelText="Confirm new password" />
      <Text size="sm">
        <b>Note:</b> Changing your password will log you out.
      </Text>
    </FormModal>
  );
}
