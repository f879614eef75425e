import { mapKeys } from "es-toolkit";
import { type FormEvent, useEffect } from "react";
import { type FieldErrors, useController, useForm, useFormContext, useWatch } from "react-hook-form";
import { useLatest } from "@/foundation/react/use-latest";
import type { FormErrors } from "./form-answers";

type Values = Record<string, unknown>;

/** Field names come from the service, and the form library would read dots and brackets in them as paths. */
const toKey = (name: string) => name.replace(/[%.[\]"'|]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`);
const toAnswers = <Answers>(values: Values) => mapKeys(values, (_, key) => decodeURIComponent(key)) as Answers;

interface WidgetFormOptions<Answers> {
  initialValues?: Answers;
  validate?: (answers: Answers) => FormErrors;
  onSubmit: (answers: Answers) => unknown;
  onChange?: (answers: Answers) => void;
}

/** The state of one form. Put `form` into a `FormProvider` and `handleSubmit` on the form element. */
export function useWidgetForm<Answers extends Values>(options: WidgetFormOptions<Answers>) {
  const latest = useLatest(options);
  const form = useForm<Values>({
    mode: "all",
    defaultValues: mapKeys<Values, string>(options.initialValues ?? {}, (_, name) => toKey(name)),
    resolver(values) {
      const errors: FieldErrors<Values> = {};
      for (const [name, message] of Object.entries(latest.current.validate?.(toAnswers(values)) ?? {})) {
        if (message !== undefined) errors[toKey(name)] = { type: "validate", message };
      }
      return Object.keys(errors).length > 0 ? { values: {}, errors } : { values, errors: {} };
    },
  });
  const { isSubmitting } = form.formState;

  useEffect(() => {
    const { unsubscribe } = form.watch((values) => latest.current.onChange?.(toAnswers(values)));
    return unsubscribe;
  }, [form, latest]);

  function handleSubmit(event: FormEvent) {
    event.preventDefault();
    // React lets a submit bubble through portals, up to a form of the screen around a preview.
    event.stopPropagation();
    if (isSubmitting) return;
    void form.handleSubmit(
      (values) => latest.current.onSubmit(toAnswers(values)),
      (errors) => {
        for (const key of Object.keys(errors)) form.setValue(key, form.getValues(key), { shouldTouch: true });
      },
    )();
  }

  return { form, handleSubmit, isSubmitting, getAnswers: () => toAnswers<Answers>(form.getValues()) };
}

/** Binds a field of the surrounding form. Its error shows once the field was left or the form was submitted. */
export function useFormField<Value>(name: string, emptyValue: Value) {
  const { field, fieldState } = useController({ name: toKey(name) });
  return {
    value: (field.value ?? emptyValue) as Value,
    error: fieldState.isTouched ? fieldState.error?.message : undefined,
    onChange: field.onChange as (value: Value) => void,
    onBlur: field.onBlur,
    ref: field.ref,
  };
}

/** The current answers of the surrounding form. */
export function useAnswers<Answers>(): Answers {
  return toAnswers(useWatch());
}

/** Returns a function that validates a field of the surrounding form and shows its error. */
export function useRevealError() {
  const { setValue, getValues } = useFormContext();
  return (name: string) => setValue(toKey(name), getValues(toKey(name)), { shouldTouch: true, shouldValidate: true });
}
