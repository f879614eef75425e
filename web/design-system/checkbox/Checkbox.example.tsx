/*
 * Shows the checkbox as an editable, mixed, read-only, disabled and presentational control.
 * `Field` keeps the checked state, because the checkbox is controlled and shows only what it is
 * given.
 */
import { type ComponentProps, useState } from "react";
import { Checkbox } from "./Checkbox";

/**
 * `start` is the initial state only; `checked` and `onChange` come after the spread, so a caller
 * can't replace them.
 */
function Field({ start = false, ...props }: ComponentProps<typeof Checkbox> & { start?: boolean }) {
  const [isChecked, setIsChecked] = useState(start);
  return <Checkbox {...props} checked={isChecked} onChange={({ target }) => setIsChecked(target.checked)} />;
}

export function States() {
  return (
    <div style={{ display: "grid", gap: 12 }}>
      <Field>Play a sound for new chats</Field>
      <Field start description="Only while the application is open.">
        Play a sound for new chats
      </Field>
      <Checkbox indeterminate checked={false}>
        All teams
      </Checkbox>
      <Field start readOnly>
        Set by your administrator
      </Field>
    </div>
  );
}

/**
 * Only the first box has a tooltip to say why.
 */
export function Disabled() {
  return (
    <div style={{ display: "grid", gap: 12 }}>
      <Field disabled disabledTooltip="Allow notifications in your browser first.">
        Show notifications
      </Field>
      <Field start disabled>
        Show notifications
      </Field>
      <Checkbox indeterminate disabled checked={false}>
        All teams
      </Checkbox>
    </div>
  );
}

/**
 * No handlers or state are needed, as these boxes are drawn as spans and hidden from assistive
 * technology.
 */
export function Presentational() {
  return (
    <div style={{ display: "flex", gap: 12 }}>
      <Checkbox presentational />
      <Checkbox presentational checked />
      <Checkbox presentational indeterminate />
      <Checkbox presentational checked disabled />
    </div>
  );
}
