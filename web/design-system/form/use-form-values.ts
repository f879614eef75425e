import { isEqual } from "es-toolkit";
import { useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";

interface FormValuesOptions<Values> {
  /** What is stored. When it changes, fields that nobody touched follow. */
  saved: Values;
  /** Sends the values. It tells of a failure itself, and rejects. */
  onSave: (values: Values) => Promise<unknown>;
}

/**
 * The values of a form that is saved as a whole. After a save the values that were sent are what changes are measured
 * against: whatever was typed meanwhile stays, and is still to be saved.
 */
export function useFormValues<Values extends object>({ saved, onSave }: FormValuesOptions<Values>) {
  const [values, setValues] = useState(saved);
  const [baseline, setBaseline] = useState(saved);
  const [lastSaved, setLastSaved] = useState(saved);
  const [isSaving, setIsSaving] = useState(false);
  const isBusy = useRef(false);
  const latest = useLatest({ values, baseline, onSave });

  if (saved !== lastSaved) {
    setLastSaved(saved);
    if (!isEqual(saved, lastSaved)) {
      setValues(keepTouched(values, baseline, saved));
      setBaseline(saved);
    }
  }

  const setValue = <Name extends keyof Values>(name: Name, value: Values[Name]) =>
    setValues((current) => ({ ...current, [name]: value }));
  const reset = () => setValues(baseline);

  /** Whether it worked. */
  async function save(): Promise<boolean> {
    if (isBusy.current) return false;
    isBusy.current = true;
    setIsSaving(true);
    const sent = latest.current.values;
    try {
      await latest.current.onSave(sent);
      setBaseline(sent);
      return true;
    } catch {
      return false;
    } finally {
      isBusy.current = false;
      setIsSaving(false);
    }
  }

  return { values, setValue, reset, save, isSaving, isDirty: !isEqual(values, baseline) };
}

function keepTouched<Values extends object>(values: Values, baseline: Values, saved: Values): Values {
  const touched = Object.entries(values).filter(([name, value]) => !isEqual(value, baseline[name as keyof Values]));
  return { ...saved, ...Object.fromEntries(touched) };
}
