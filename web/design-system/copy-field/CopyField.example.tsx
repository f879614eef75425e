/*
 * Shows `CopyField` with everything around it, and reduced to the bare value, where the hidden
 * label still names the input.
 */
import { LabelInfoTooltip } from "../tooltip/LabelInfoTooltip";
import { CopyField } from "./CopyField";

export function Labels() {
  return (
    <div style={{ display: "grid", gap: 20, width: 400 }}>
      <CopyField
        label="Forwarding address"
        labelAdornment={<LabelInfoTooltip content="Messages sent there become tickets." />}
        value="support@in.aldermoss.example"
        description="Forward your support mail to it."
      />
      <CopyField label="Key" value="k-4821" hideLabel hideCopyButton />
    </div>
  );
}
