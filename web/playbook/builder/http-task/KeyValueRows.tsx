/*
 * Renders the editable rows of one list, each with a key, a value and a button that removes it,
 * and a button below that adds another. The rows belong to the caller: an edit goes out through a
 * callback with the row's id, and the new rows come back as props. Errors and blur handling are
 * looked up through the field function. Focus is looked after here as well, since adding and
 * removing rows changes what can hold it.
 */
import { type FocusEvent, useRef } from "react";
import { flushSync } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { useFocusRecovery } from "@/design-system/focus/focus-recovery";
import { Input } from "@/design-system/input/Input";
import { Add } from "@/icons/lib/Add";
import { Delete } from "@/icons/lib/Delete";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { VariableTagEditor } from "../variables/VariableTagEditor";
import type { RowList } from "./check-http-task";
import styles from "./http-task.module.css";
import type { KeyValueRow } from "./key-value-rows";
import type { HttpTaskValidator } from "./use-http-task-validator";

const TEXTS: Record<RowList, { noun: string; keyPlaceholder: string; valuePlaceholder: string; add: string }> = {
  params: { noun: "Parameter", keyPlaceholder: "Name", valuePlaceholder: "Value", add: "Add parameter" },
  headers: { noun: "Header", keyPlaceholder: "Authorization", valuePlaceholder: "Value", add: "Add header" },
};

/** Shows the end of the name, where the user goes on writing. */
function revealEnd({ currentTarget: input }: FocusEvent<HTMLInputElement>): void {
  // A real selection is left alone, such as the one a browser makes when the user tabs into the
  // field.
  if (input.selectionStart !== input.selectionEnd) return;
  // Waits a frame, so that the caret position the browser sets on focusing doesn't override this
  // one. The input is taken from the event beforehand, because currentTarget is no longer set when
  // the callback runs.
  requestAnimationFrame(() => {
    input.setSelectionRange(input.value.length, input.value.length);
    input.scrollLeft = input.scrollWidth;
  });
}

interface KeyValueRowsProps {
  list: RowList;
  rows: readonly KeyValueRow[];
  variableSources: readonly VariableSource[];
  field: HttpTaskValidator["field"];
  onAdd: () => void;
  onRemove: (id: number) => void;
  onChangeKey: (id: number, key: string) => void;
  onChangeValue: (id: number, value: string) => void;
}

/** The parameters or the headers of a request. */
export function KeyValueRows(props: KeyValueRowsProps) {
  const { list, rows, variableSources, field, onAdd, onRemove, onChangeKey, onChangeValue } = props;
  const { noun, keyPlaceholder, valuePlaceholder, add: addLabel } = TEXTS[list];
  const addButton = useRef<HTMLElement>(null);
  // Removing a row takes its focused button out of the page. The add button can take the focus
  // then, as it is there even when no rows are left.
  const focusKeeper = useFocusRecovery({ trigger: rows.length, getFallback: () => addButton.current });
  const container = useRef<HTMLDivElement>(null);

  function add(): void {
    // Renders the new row at once. With an ordinary batched update, the query below would still
    // find the inputs of the old rows.
    flushSync(onAdd);
    [...(container.current?.querySelectorAll("input") ?? [])].at(-1)?.focus();
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches where focus is.
    <div ref={container} className={styles.rows} onFocus={focusKeeper.onFocus}>
      {rows.map(({ id, key, value }) => {
        // The same keys under which checkRows reports, such as "headers-2-value" for the header
        // with id 2.
        const keyField = field(`${list}-${id}-key`);
        const valueField = field(`${list}-${id}-value`);
        // A row has one place for a message, at its key input. The key's error goes first, and an
        // error of the value shows there when the key has none.
        const error = keyField.error ?? valueField.error;
        return (
          <div key={id} className={styles.row}>
            <Input
              inputSize="sm"
              autoComplete="off"
              spellCheck={false}
              placeholder={keyPlaceholder}
              aria-label={`${noun} key`}
              value={key}
              error={Boolean(error)}
              errorMessage={error}
              onChange={(event) => onChangeKey(id, event.target.value)}
              onFocus={revealEnd}
              onBlur={({ currentTarget }) => {
                // Undoes the scrolling of revealEnd, so that a long name shows its beginning when
                // the user has left it.
                currentTarget.scrollLeft = 0;
                keyField.onBlur();
              }}
            />
            <VariableTagEditor
              singleLine
              namespace={`configure-task-${list}-value-${id}`}
              ariaLabel={`${noun} value`}
              placeholder={valuePlaceholder}
              variableSources={variableSources}
              value={value}
              error={Boolean(valueField.error)}
              onChange={(text) => onChangeValue(id, text)}
              onBlur={valueField.onBlur}
            />
            <Button
              kind="plain"
              size="xs"
              icon={Delete}
              aria-label={`Remove ${noun}`}
              className={styles.row__remove}
              onClick={() => onRemove(id)}
            />
          </div>
        );
      })}
      <Button ref={addButton} kind="plain" size="xs" icon={Add} className={styles.rows__add} onClick={add}>
        {addLabel}
      </Button>
    </div>
  );
}
