/*
 * Shares a read-only flag and the last reported emptiness with the fields below it.
 */
import { type ReactNode, useMemo, useState } from "react";
import { FieldContext } from "./field-context";

interface FieldContextProviderProps {
  readOnly?: boolean;
  defaultIsEmpty?: boolean;
  children: ReactNode;
}

/** Makes a whole form read-only at once. */
export function FieldContextProvider({
  readOnly = false,
  defaultIsEmpty = false,
  children,
}: FieldContextProviderProps) {
  const [isEmpty, setIsEmpty] = useState(defaultIsEmpty);
  // Memoized so that a render of the parent alone doesn't update every consumer.
  const value = useMemo(() => ({ readOnly, isEmpty, setIsEmpty }), [readOnly, isEmpty]);
  return <FieldContext value={value}>{children}</FieldContext>;
}
