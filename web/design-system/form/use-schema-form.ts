import { zodResolver } from "@hookform/resolvers/zod";
import { cloneDeep, isEqual } from "es-toolkit";
import { useCallback, useEffect, useRef } from "react";
import {
  type DefaultValues,
  type FieldErrors,
  type FieldPath,
  type FieldPathValue,
  type FieldValues,
  useForm,
} from "react-hook-form";
import type { ZodType } from "zod";
import { followSaved, rebaseEdits } from "@/foundation/changes/apply-changes";
import { type ActionMessages, useAsyncAction } from "../toast/use-async-action";

interface SchemaFormOptions<Values, Output> {
  schema: ZodType<Output, Values>;
  /** The stored record, or the initial values of a new one. When it changes, all but the user's edits follow. */
  saved: NoInfer<Values>;
  /** When a field first shows its error: after it is left (default), at every change, or after a submit. */
  mode?: "onTouched" | "onChange" | "onSubmit";
}

export interface SubmitOptions<Values extends FieldValues, Output> extends ActionMessages {
  /**
   * Receives the schema's output, and the values as they were opened: hand both to the update mutation, which keeps what
   * colleagues have saved meanwhile. Return the request's promise: a rejection keeps the input unsaved.
   */
  onSubmit: (values: Output, opened: Values) => unknown;
  /** Turns a failure into messages under fields, in place of the error toast. */
  getFieldErrors?: (error: unknown) => Partial<Record<FieldPath<Values>, string>> | undefined;
  /** Where the form goes after a success: to the values sent (default), or back to `saved` for the next record. */
  resetAfterSubmit?: boolean;
  /** What the button of `retryLabel` does. */
  onRetry?: () => void;
  /** Called in place of `onSubmit` when the values fail the schema. */
  onInvalid?: (errors: FieldErrors<Values>) => void;
}

/** When the submit button is enabled. With `always`, or `filled` for a form of texts, pressing it shows what is wrong. */
export type SubmitWhen = "always" | "filled" | "valid" | "valid-and-changed";

export type SchemaForm<Values extends FieldValues, Output> = ReturnType<typeof useSchemaForm<Values, Output>>;

/**
 * The state of a form that is validated by a schema and saved as a whole: react-hook-form's methods, plus `submit`.
 * After a save the values sent are the baseline; whatever was typed meanwhile stays, and stays unsaved.
 *
 * It brings zod and react-hook-form along, so on the first screen import its users lazily.
 */
export function useSchemaForm<Values extends FieldValues, Output = Values>({
  schema,
  saved,
  mode = "onTouched",
}: SchemaFormOptions<Values, Output>) {
  const methods = useForm<Values, unknown, Output>({
    resolver: zodResolver(schema),
    defaultValues: saved as DefaultValues<Values>,
    mode,
  });
  const { getValues, setValue, setError, reset, resetDefaultValues, handleSubmit, formState } = methods;
  // Read at every render: react-hook-form keeps up to date only what has been read, and a button may ask later.
  const { isValid, isDirty } = formState;
  const { run, isPending: isSaving } = useAsyncAction();
  const baseline = useRef(saved);
  /** Like the baseline, but without others' changes of texts that the user has edited as well. */
  const opened = useRef(saved);
  const lastSaved = useRef(saved);

  const setBaseline = useCallback(
    (values: Values) => {
      baseline.current = values;
      resetDefaultValues(values);
    },
    [resetDefaultValues],
  );

  useEffect(() => {
    // A record that arrives during a save is compared with the values sent, so it has to wait for the outcome.
    if (isSaving || isEqual(saved, lastSaved.current)) return;
    lastSaved.current = saved;
    const edited = getValues();
    opened.current = followSaved(opened.current, edited, saved);
    for (const name of Object.keys({ ...edited, ...saved })) {
      const value = rebaseEdits(baseline.current[name], edited[name], saved[name]);
      if (isEqual(value, edited[name])) continue;
      setValue(name as FieldPath<Values>, value as FieldPathValue<Values, FieldPath<Values>>, { shouldValidate: true });
    }
    setBaseline(saved);
  }, [saved, isSaving, getValues, setValue, setBaseline]);

  const getOpened = (edited = getValues()): Values => followSaved(opened.current, edited, baseline.current);

  /** Validates and sends. Resolves to whether the caller should go on: close the dialog, open the next step. */
  async function submit({
    onSubmit,
    getFieldErrors,
    resetAfterSubmit = false,
    successMessage,
    errorMessage = "Couldn't save changes.",
    logMessage,
    retryLabel,
    onRetry,
    onInvalid,
  }: SubmitOptions<Values, Output>): Promise<boolean> {
    const sent = cloneDeep(getValues());
    let isDone = false;

    function handleError(error: unknown) {
      const messages = Object.entries<string | undefined>(getFieldErrors?.(error) ?? {}).filter(
        ([, message]) => message,
      );
      for (const [at, [name, message]] of messages.entries())
        setError(name as FieldPath<Values>, { type: "server", message }, { shouldFocus: at === 0 });
      return messages.length > 0;
    }

    await handleSubmit(async (output) => {
      const send = async () => {
        await onSubmit(output, getOpened(sent));
        if (resetAfterSubmit) return;
        opened.current = sent;
        setBaseline(sent);
      };
      isDone = await run(send, { successMessage, errorMessage, logMessage, handleError, retryLabel, onRetry });
    }, onInvalid)();
    if (isDone && resetAfterSubmit) reset();
    return isDone;
  }

  return {
    ...methods,
    submit,
    isSaving,
    isDirty,
    /** Like `isDirty`, but current between renders too. */
    hasChanges: () => !isEqual(getValues(), baseline.current),
    /** What `onSubmit` gets beside the values, for a form that is sent by other means. */
    getOpened: () => getOpened(),
    /** The values that changes are measured against. */
    getBaseline: () => baseline.current,
    canSubmit(when: SubmitWhen): boolean {
      if (when === "always") return true;
      if (when === "filled") return Object.values(methods.watch()).every((text) => String(text).trim() !== "");
      return isValid && (when === "valid" || isDirty);
    },
    /** Goes back to the baseline. */
    discard(): void {
      opened.current = baseline.current;
      reset();
    },
  };
}
