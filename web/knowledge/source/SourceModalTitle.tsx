/*
 * Shows the name of a source as a heading, which turns into an input on editing when the caller
 * passes `onSave`. Saving goes through `useUnsavedText`, whose `save` and `keeper` are handed to
 * `InlineEdit`, so the caller's `onSave` isn't wired to the editor directly.
 */
import { Heading } from "@/design-system/heading/Heading";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { Input } from "@/design-system/input/Input";
import { Loader } from "@/design-system/loader/Loader";
import { type SaveText, useUnsavedText } from "@/stores/unsaved-texts";
import styles from "./SourceModalTitle.module.css";

interface SourceModalTitleProps {
  sourceId: string;
  value: string;
  placeholder: string;
  /** Makes the title editable. Tells the user before it replaces a colleague's. */
  onSave?: SaveText;
  isSaving?: boolean;
}

export function SourceModalTitle({ sourceId, value, placeholder, onSave, isSaving = false }: SourceModalTitleProps) {
  // Stays above the early return because hooks must run in the same order on each render, even for
  // a reader without `onSave`. The source id is part of the field, which keeps the names of two
  // sources apart.
  const { save, keeper } = useUnsavedText({ field: `${sourceId} name`, value, onSave, checksConflicts: true });
  // A reader gets the plain heading, with the placeholder standing in for an empty name.
  if (!onSave)
    return (
      <Heading as="h1" size="xs" className={styles.title} title={value}>
        {value || placeholder}
      </Heading>
    );
  return (
    <InlineEdit
      {...keeper}
      className={styles.editor}
      value={value}
      onSave={save}
      autoSubmitOnOutsideClick
      renderEdit={(editor) => (
        <Input
          autoFocus
          inputSize="sm-inline"
          aria-label="Name"
          placeholder={placeholder}
          disabled={isSaving}
          value={editor.value}
          onChange={({ target }) => editor.onChange(target.value)}
        />
      )}
      renderView={(view) => (
        <span className={styles.view}>
          {isSaving && <Loader size="sm" />}
          <Heading as="h1" size="xs" className={styles.title} title={view.value}>
            {view.value || placeholder}
          </Heading>
        </span>
      )}
    />
  );
}
