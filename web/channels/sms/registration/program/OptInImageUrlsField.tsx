/*
 * Edits image links as rows and keeps them in two places: `entries` holds what is on screen, blank
 * rows included, and the form holds the trimmed links of the filled rows. Typing and removing go
 * through `change`, which writes both. `add` touches only the rows, since a blank one leaves the
 * form's value as it was. A row's index can therefore differ from its index in the form, which
 * matters when errors are matched to rows.
 */
import { useRef, useState } from "react";
import { type UseFormReturn, useController } from "react-hook-form";
import { Button } from "@/design-system/button/Button";
import { FieldError } from "@/design-system/field/FieldError";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { afterPress } from "@/design-system/form/after-press";
import { Input } from "@/design-system/input/Input";
import { Add } from "@/icons/lib/Add";
import smsStyles from "../../Sms.module.css";
import styles from "../Registration.module.css";
import type { ProgramValues } from "./program-form";
import { PROGRAM_LIMITS } from "./program-options";

interface Entry {
  /**
   * Stays with its row when an earlier one is removed. With the index as key, React would hand the
   * input's state to the neighbouring row.
   */
  key: number;
  url: string;
}

const isFilled = ({ url }: Entry) => url.trim() !== "";

export interface OptInImageUrlsFieldProps {
  form: Pick<UseFormReturn<ProgramValues>, "control" | "setValue" | "clearErrors">;
}

/** Blank rows stay on screen, but only filled ones are the field's value. */
export function OptInImageUrlsField({ form }: OptInImageUrlsFieldProps) {
  const { field, fieldState } = useController({ control: form.control, name: "optInImageURLs" });
  // Taken from the form once, on mount. Later changes made to the form from elsewhere don't reach
  // the rows, so edits have to go through `change`.
  const [entries, setEntries] = useState<Entry[]>(() => field.value.map((url, key) => ({ key, url })));
  // The initial rows use their index as key, so after three saved links the next key is 3.
  const nextKey = useRef(entries.length);
  // Undefined until a row is added, so opening the step doesn't pull the focus to an existing
  // input.
  const [addedKey, setAddedKey] = useState<number>();
  const filled = entries.filter(isFilled);
  const { error } = fieldState;
  // A message about the list as a whole can sit on the error itself or under its `root`, so both
  // places are read.
  const listError = error?.message ?? error?.root?.message;
  // Errors are numbered by the filled rows. With the rows "a", blank and "b", the error at index 1
  // belongs to the third row. A blank row isn't found, gets index -1 and so has no error of its
  // own.
  const getError = (entry: Entry): string | undefined =>
    Array.isArray(error) ? error[filled.indexOf(entry)]?.message : undefined;

  function change(next: Entry[]) {
    setEntries(next);
    // The field's own handler would validate all rows, also the one that is being typed.
    form.setValue(
      "optInImageURLs",
      next.filter(isFilled).map(({ url }) => url.trim()),
      { shouldDirty: true },
    );
    // Errors are stored by index, so after a removal an old one could mark the wrong row.
    form.clearErrors("optInImageURLs");
  }

  function add() {
    const key = nextKey.current++;
    setEntries([...entries, { key, url: "" }]);
    setAddedKey(key);
  }

  // A failed validation marks the rows only with the next render.
  const attach = (box: HTMLDivElement | null) =>
    field.ref({
      focus: () =>
        requestAnimationFrame(() =>
          (
            box?.querySelector<HTMLElement>('[aria-invalid="true"]') ?? box?.querySelector<HTMLElement>("input, button")
          )?.focus(),
        ),
    });

  return (
    <div ref={(box) => void (box && attach(box))} className={smsStyles.fieldset}>
      {entries.map((entry, index) => (
        <div key={entry.key} className={styles["image-url"]}>
          <Input
            type="url"
            aria-label={`Image URL ${index + 1}`}
            placeholder="Enter image URL"
            addMarginBottom={false}
            autoFocus={entry.key === addedKey}
            value={entry.url}
            error={Boolean(getError(entry) ?? (index === 0 && listError))}
            errorMessage={getError(entry)}
            onChange={({ target }) => change(entries.with(index, { ...entry, url: target.value }))}
            onBlur={() => isFilled(entry) && afterPress(field.onBlur)}
          />
          <Button
            kind="plain"
            aria-label={`Remove image URL ${index + 1}`}
            onClick={passFocusOn(() => change(entries.toSpliced(index, 1)))}
          >
            Remove
          </Button>
        </div>
      ))}
      <div role="alert" className={styles.alerts}>
        {listError && <FieldError>{listError}</FieldError>}
      </div>
      <div>
        <Button size="sm" icon={Add} disabled={entries.length >= PROGRAM_LIMITS.optInImages} onClick={add}>
          Add image URL
        </Button>
      </div>
    </div>
  );
}
