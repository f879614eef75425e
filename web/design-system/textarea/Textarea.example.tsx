/*
 * Shows the labelled text field in its states, one below the other: empty, with an error,
 * disabled, read-only with a line break in its value, and inline with a description.
 */
import { Textarea } from "./Textarea";

export function States() {
  return (
    <div style={{ width: 360 }}>
      <Textarea labelText="Note" addMarginBottom />
      <Textarea labelText="Note" defaultValue="Wants the blue one." error errorMessage="Too short" addMarginBottom />
      <Textarea labelText="Note" defaultValue="Wants the blue one." disabled addMarginBottom />
      <Textarea labelText="Note" value={"Wants the blue one.\nCall before noon."} readOnly addMarginBottom />
      <Textarea labelText="Note" inline description="Only your team sees it." />
    </div>
  );
}
