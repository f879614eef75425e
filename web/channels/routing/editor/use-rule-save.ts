import { isEqual } from "es-toolkit";
import { useEffect, useState } from "react";
import { useNavigate } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getUnsavedMessage, isApiError, isRejectedChange } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { useLatest } from "@/foundation/react/use-latest";
import { ChatRoutingStrings } from "../chat-routing-strings";

const { toasts } = ChatRoutingStrings.editor;

interface RuleSaveOptions<Values> {
  /** Absent for a new rule. Its first value counts, so that a rule stays the one being edited after it was deleted. */
  ruleId: string | undefined;
  /** What the form holds. Its first values count as saved. */
  values: Values;
  isFormValid: boolean;
  backPath: string;
  /** Resolves to the new rule's id. */
  create: (values: Values) => Promise<string>;
  update: (ruleId: string, values: Values, opened: Values) => Promise<unknown>;
}

export type RuleSave = ReturnType<typeof useRuleSave>;

const withReason = (message: string, error: unknown) =>
  getUnsavedMessage("rule", isRejectedChange(error) ? `${message} ${error.errorMessage}` : message)(error);

function showNameConflict(error: unknown): boolean {
  if (!isApiError(error) || error.status !== HttpStatus.Conflict) return false;
  showToast({ kind: "error", content: toasts.createNameConflictError });
  return true;
}

/**
 * Saves a rule editor's form. The values sent become the baseline, so what is typed meanwhile stays unsaved. A new
 * rule's editor closes once nothing is unsaved; until then, further saves update the rule that it has created.
 */
export function useRuleSave<Values>({
  ruleId,
  values,
  isFormValid,
  backPath,
  create,
  update,
}: RuleSaveOptions<Values>) {
  const navigate = useNavigate();
  const { run, isPending } = useAsyncAction();
  const [saved, setSaved] = useState(values);
  const [openedId] = useState(ruleId);
  const [createdId, setCreatedId] = useState<string>();
  const [submitCount, setSubmitCount] = useState(0);
  const isDirty = !isEqual(values, saved);
  const id = openedId ?? createdId;

  const isFinished = createdId !== undefined && !isDirty;
  useEffect(() => {
    if (isFinished) void navigate(backPath);
  }, [isFinished, navigate, backPath]);

  async function send() {
    if (id === undefined) setCreatedId(await create(values));
    else await update(id, values, saved);
    setSaved(values);
  }

  function handleSave(): void {
    setSubmitCount((count) => count + 1);
    if (!isFormValid) return;
    void run(send, {
      successMessage: id === undefined ? toasts.created : toasts.updated,
      errorMessage: (error) => withReason(id === undefined ? toasts.createError : toasts.updateError, error),
      handleError: showNameConflict,
      retryLabel: ChatRoutingStrings.retryAction,
      onRetry: () => latestSave.current(),
    });
  }
  const latestSave = useLatest(handleSave);

  return {
    isNew: id === undefined,
    isDirty,
    isFormValid,
    isProcessing: isPending,
    submitCount,
    handleSave,
  };
}
