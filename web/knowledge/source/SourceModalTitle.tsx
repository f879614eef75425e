import { Heading } from "@/design-system/heading/Heading";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { Input } from "@/design-system/input/Input";
import { Loader } from "@/design-system/loader/Loader";
import styles from "./SourceModalTitle.module.css";

interface SourceModalTitleProps {
  value: string;
  placeholder: string;
  /** Makes the title editable. */
  onSave?: (value: string) => unknown;
  isSaving?: boolean;
}

export function SourceModalTitle({ value, placeholder, onSave, isSaving = false }: SourceModalTitleProps) {
  if (!onSave)
    return (
      <Heading as="h1" size="xs" className={styles.title} title={value}>
        {value || placeholder}
      </Heading>
    );
  return (
    <InlineEdit
      className={styles.editor}
      value={value}
      onSave={onSave}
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
