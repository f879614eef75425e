import type { ComponentProps } from "react";
import { CopyField } from "@/design-system/copy-field/CopyField";
import { type ForwardingPlacement, trackAddressCopied } from "../../email-analytics";

interface ForwardingAddressFieldProps
  extends Partial<Pick<ComponentProps<typeof CopyField>, "label" | "boldLabel" | "hideLabel" | "description">> {
  address: string;
  placement?: ForwardingPlacement;
}

export function ForwardingAddressField({
  address,
  label = "Forwarding address",
  placement = "modal",
  ...field
}: ForwardingAddressFieldProps) {
  return <CopyField {...field} label={label} value={address} onCopyClick={() => trackAddressCopied(placement)} />;
}
