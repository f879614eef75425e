/*
 * Provides the publish switch for a form, both its behaviour and its look. The hook builds a
 * control for a stored form that flips at once and saves in the background; the component draws
 * any such control, so a form that isn't stored yet can use it with local state.
 */
import type { ComponentProps, ReactNode } from "react";
import { Switch } from "@/design-system/switch/Switch";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { ContactForm } from "@/services/fernholt/contact-forms/contact-forms.types";
import { useUpdateContactForm } from "@/services/fernholt/contact-forms/contact-forms.update";
import { isFormVisible } from "@/services/fernholt/contact-forms/custom-forms.helpers";
import { type SwitchControl, useOptimisticSwitch } from "../form-builder/ShowInWidgetToggle";
import styles from "./CustomForms.module.css";

/** Publishes a stored form, or withdraws it, at once. */
export function useFormStatus(form: ContactForm): SwitchControl {
  const { mutateAsync } = useUpdateContactForm();
  const { run } = useAsyncAction();
  // The update holds nothing but visible, so unsaved edits in an open editor aren't sent along.
  return useOptimisticSwitch(isFormVisible(form), (visible) =>
    run(() => mutateAsync({ contactFormID: form.ID, update: { visible } }), {
      successMessage: "Status changed.",
      errorMessage: "Couldn't change the status.",
    }),
  );
}

interface FormStatusSwitchProps extends SwitchControl, Pick<ComponentProps<typeof Switch>, "id" | "ariaLabel"> {
  disabled?: boolean;
  /** Disables the switch and says why. */
  blockedReason?: ReactNode;
}

export function FormStatusSwitch({ isToggling, disabled, blockedReason, ...control }: FormStatusSwitchProps) {
  // Undefined and false both mean "not blocked", so callers can pass `condition && reason`.
  if (!blockedReason) return <Switch {...control} disabled={disabled} state={isToggling ? "loading" : "regular"} />;
  // A reason takes precedence: the switch is locked, and disabled and isToggling no longer matter.
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerClassName={styles.inline}
      triggerRenderer={<Switch {...control} state="locked" />}
    >
      {blockedReason}
    </Tooltip>
  );
}
