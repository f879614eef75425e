import { createContext, useContext } from "react";
import { noop } from "@/foundation/async/noop";

interface FieldContextValue {
  /** Every nested control renders its value as plain text. */
  readOnly: boolean;
  /** Whether the value shown last is empty. */
  isEmpty: boolean;
  setIsEmpty: (isEmpty: boolean) => void;
}

export const FieldContext = createContext<FieldContextValue>({ readOnly: false, isEmpty: false, setIsEmpty: noop });

export function useFieldContext(): FieldContextValue {
  return useContext(FieldContext);
}
