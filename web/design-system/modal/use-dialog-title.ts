import { createContext, useContext, useId, useLayoutEffect } from "react";
import { noop } from "@/foundation/async/noop";

export const DialogTitleContext = createContext<(titleId: string | undefined) => void>(noop);

/** The id for a heading that names the dialog around it, if nothing else does. */
export function useDialogTitle(): string {
  const id = useId();
  const setTitleId = useContext(DialogTitleContext);

  useLayoutEffect(() => {
    setTitleId(id);
    return () => setTitleId(undefined);
  }, [id, setTitleId]);

  return id;
}
