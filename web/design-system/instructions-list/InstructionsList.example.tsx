/*
 * Shows a numbered list whose steps mix plain sentences with a component, here a field to copy an
 * address from.
 */
import { CopyField } from "../copy-field/CopyField";
import { InstructionsList } from "./InstructionsList";

export function Steps() {
  return (
    <div style={{ width: 400 }}>
      <InstructionsList
        steps={[
          "Open the settings of your mail program.",
          <CopyField key="address" label="Forward messages to" value="support@in.aldermoss.example" />,
          "Come back here to see whether it works.",
        ]}
      />
    </div>
  );
}
