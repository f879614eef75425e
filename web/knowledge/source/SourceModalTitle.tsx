import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { Input } from "@/design-system/input/Input";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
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
      <Text as="h1" bold className={styles.title} title={value}>
        {value || placeholder}
      </Text>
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
          <Text as="h1" bold className={styles.title} title={view.value}>
            {view.value || placeholder}
          </Text>
        </span>
      )}
    />
  );
}
