/*
 * Edits a list of options, with a generic list that handles rows and a version for answers that
 * adds text inputs and validation. The parent owns the items: every edit, addition and removal
 * goes out as a new array through `onChange`. Only the row waiting for focus and the answers
 * already visited are kept here.
 */
import { type ReactNode, useRef, useState } from "react";
import { ChoiceListEditor } from "@/design-system/choice-list-editor/ChoiceListEditor";
import { afterPress } from "@/design-system/form/after-press";
import { Input } from "@/design-system/input/Input";
import { type BuilderAnswer, createId } from "./builder-items";
import { requireText } from "./validate-item";

interface Row<Item> {
  caption: string;
  update: (changes: Partial<Item>) => void;
  /** For the row's first input, which takes the focus when the row is added. */
  ref: (input: HTMLInputElement | null) => void;
}

interface ListEditorProps<Item> {
  items: Item[];
  onChange: (items: Item[]) => void;
  createItem: () => Item;
  itemLabel: string;
  addLabel: string;
  /** Rows can't be added or removed. */
  fixedOptions?: boolean;
  renderItem: (item: Item, row: Row<Item>) => ReactNode;
}

/** The options of a question. The last one can't be removed. */
export function ListEditor<Item extends { id: string }>({
  items,
  onChange,
  createItem,
  itemLabel,
  addLabel,
  fixedOptions = false,
  renderItem,
}: ListEditorProps<Item>) {
  // A ref rather than state, because noting or clearing the id needs no render of its own.
  const idToFocus = useRef<string>(undefined);

  function add() {
    const item = createItem();
    // Set before `onChange`, so the id is in place by the time the new row's input mounts.
    idToFocus.current = item.id;
    onChange([...items, item]);
  }

  function toRow(item: Item, index: number) {
    const { id } = item;
    // Numbered by position, so captions shift when an earlier row is removed: the third choice
    // becomes "Choice 2".
    const caption = `${itemLabel} ${index + 1}`;
    const content = renderItem(item, {
      caption,
      // Starts from the items of this render, so changes to several properties belong in a single
      // call.
      update: (changes) => onChange(items.map((other) => (other.id === id ? { ...other, ...changes } : other))),
      ref(input) {
        // React calls this again at each render, as the function is new each time. Clearing the id
        // after the first match keeps later renders from pulling the focus back.
        if (!input || idToFocus.current !== id) return;
        idToFocus.current = undefined;
        input.focus();
      },
    });
    return {
      id,
      content,
      dismissible: !fixedOptions && items.length > 1,
      dismissLabel: `Remove ${caption.toLowerCase()}`,
      onClose: () => onChange(items.filter((other) => other.id !== id)),
    };
  }

  return (
    <ChoiceListEditor items={items.map(toRow)} addItemLabel={addLabel} onAddItem={fixedOptions ? undefined : add} />
  );
}

interface AnswersEditorProps {
  answers: BuilderAnswer[];
  onChange: (answers: BuilderAnswer[]) => void;
  showErrors: boolean;
  fixedOptions?: boolean;
  /**
   * Disables the inputs and, like `fixedOptions`, also stops rows from being added or removed.
   */
  readOnly?: boolean;
  placeholder?: string;
}

export function AnswersEditor({
  answers,
  onChange,
  showErrors,
  fixedOptions,
  readOnly,
  placeholder = "Enter option",
}: AnswersEditorProps) {
  // An answer that is blank when its card opens has been left before.
  const [touched, setTouched] = useState(() => new Set(fixedOptions ? [] : answers.map(({ id }) => id)));
  return (
    <ListEditor
      items={answers}
      onChange={onChange}
      createItem={() => ({ id: createId("answer"), label: "" })}
      itemLabel="Choice"
      addLabel="Add choice"
      fixedOptions={fixedOptions || readOnly}
      renderItem={({ id, label }, { caption, update, ref }) => {
        // A newly added answer isn't in `touched`, so its error waits until the input has been
        // left or `showErrors` is set. With fixed options this holds for the initial answers too.
        const error = showErrors || touched.has(id) ? requireText(label, "Enter option") : undefined;
        return (
          <Input
            ref={ref}
            aria-label={caption}
            placeholder={placeholder}
            disabled={readOnly}
            value={label}
            error={error !== undefined}
            errorMessage={error}
            onChange={({ target }) => update({ label: target.value })}
            onBlur={() => afterPress(() => setTouched((ids) => new Set(ids).add(id)))}
          />
        );
      }}
    />
  );
}
