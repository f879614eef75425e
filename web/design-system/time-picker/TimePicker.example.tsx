/*
 * Shows the time picker filled, empty, with an error, disabled and read-only.
 */
import { type ComponentProps, useState } from "react";
import { TimePicker } from "./TimePicker";

/**
 * The picker displays the `value` it is given, so the time is kept in state here. `value` and
 * `onChange` follow the spread, so passed props can't cut that loop.
 */
function Example({ value: initial, ...props }: Partial<ComponentProps<typeof TimePicker>>) {
  const [value, setValue] = useState(initial);
  return <TimePicker labelText="Opens at" {...props} value={value} onChange={setValue} />;
}

export const Filled = () => <Example value="09:30" />;
export const Empty = () => <Example />;
export const Invalid = () => <Example value="18:00" error errorMessage="Open before you close." />;
export const Disabled = () => <Example value="09:30" disabled />;
export const ReadOnly = () => <Example value="17:00" readOnly />;
