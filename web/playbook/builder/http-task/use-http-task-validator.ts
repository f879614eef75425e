import { useMemo, useState } from "react";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { checkHttpTask, type FieldKey } from "./check-http-task";
import type { HttpTaskDraft } from "./http-task-draft";

interface Validated {
  draft: HttpTaskDraft;
  variableSources: readonly VariableSource[];
}

/** Checks the request on every change. A field shows its error once the user has left it. */
export function useHttpTaskValidator({ draft, variableSources }: Validated) {
  const errors = useMemo(() => checkHttpTask(draft, variableSources), [draft, variableSources]);
  const [touched, setTouched] = useState<ReadonlySet<FieldKey>>(new Set());
  return {
    /** Also those that aren't shown yet. */
    hasErrors: errors.size > 0,
    field: (key: FieldKey) => ({
      error: touched.has(key) ? errors.get(key) : undefined,
      onBlur: () => setTouched((before) => new Set(before).add(key)),
    }),
  };
}

export type HttpTaskValidator = ReturnType<typeof useHttpTaskValidator>;
