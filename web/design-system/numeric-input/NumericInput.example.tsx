/*
 * Shows the numeric input in its sizes, its states and with its error in a tooltip, each field
 * holding its own text.
 */
import { type ComponentProps, useState } from "react";
import { NumericInput } from "./NumericInput";

/**
 * Props given by an example can replace the range and the label, but value and onChange come after
 * them, so the field stays tied to its own state.
 */
function Field(props: Partial<ComponentProps<typeof NumericInput>>) {
  const [value, setValue] = useState("5");
  return <NumericInput min={0} max={2000} aria-label="Minutes" {...props} value={value} onChange={setValue} />;
}

export function Sizes() {
  return (
    <div style={{ display: "grid", gap: 12, width: 100 }}>
      {(["xs", "sm-inline", "sm", "md", "lg"] as const).map((size) => (
        <Field key={size} inputSize={size} />
      ))}
    </div>
  );
}

export function States() {
  return (
    <div style={{ display: "grid", gap: 20, width: 200 }}>
      <Field labelText="Minutes" error errorMessage="Enter at least 10" />
      <Field labelText="Minutes" disabled />
      <Field labelText="Minutes" noControls />
      <Field labelText="Minutes" readOnly />
    </div>
  );
}

export function ErrorInATooltip() {
  return (
    <div style={{ width: 100, paddingTop: 40 }}>
      <Field error errorMessage="Enter at least 10" errorVariant="tooltip" tooltipPlacement="top" />
    </div>
  );
}
