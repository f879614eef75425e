/*
 * Shows the search input in its sizes, with a text in several states, and in its collapsable form.
 */
import { type ComponentProps, useState } from "react";
import { SearchInput } from "./SearchInput";

/**
 * Holds the text, since the input is controlled. `value` and `onChange` follow the spread, so
 * props can't replace them.
 */
function Field({ start = "", ...props }: Partial<ComponentProps<typeof SearchInput>> & { start?: string }) {
  const [text, setText] = useState(start);
  return (
    <div style={{ width: 280, marginBottom: 12 }}>
      <SearchInput placeholder="Search" aria-label="Search websites" {...props} value={text} onChange={setText} />
    </div>
  );
}

export function Sizes() {
  return (["sm", "md", "lg"] as const).map((size) => <Field key={size} size={size} />);
}

/**
 * The disabled field shows no clear button, although it asks for one.
 */
export function WithText() {
  return (
    <>
      <Field start="returns of spring shoes" showClearIcon />
      <Field start="returns" loading showClearIcon />
      <Field start="returns" disabled showClearIcon />
    </>
  );
}

export function Collapsable() {
  return <Field collapsable showClearIcon />;
}
