/*
 * Binds the form's `description` value, which holds the support address, to an e-mail field.
 */
import { TextField } from "@/design-system/form/bound-fields";
import type { ForwardingSetupForm } from "./use-forwarding-setup-form";

const LABEL = "Your support email";

/**
 * Without a visible label the same text becomes the `aria-label`, so screen readers can still name
 * the field. That variant also doesn't take the focus.
 */
export function SupportAddressField({ form, hideLabel = false }: { form: ForwardingSetupForm; hideLabel?: boolean }) {
  return (
    <TextField
      control={form.control}
      name="description"
      type="email"
      placeholder="support@company.com"
      autoComplete="off"
      data-1p-ignore
      {...(hideLabel
        ? { "aria-label": LABEL }
        : { labelText: LABEL, description: "The address that your customers write to.", autoFocus: true })}
    />
  );
}
