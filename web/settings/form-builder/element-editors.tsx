/*
 * Editors for the content of one item, each inside a `FormFieldElement` card. `FieldEditor` edits
 * the label, the required flag and the answers, and `MessageEditor` edits the message. Neither
 * keeps the text itself: a change goes out through `onChange` as partial data and returns in
 * `item`. The one piece of state is whether the label's error may show yet. The card's error
 * covers the whole item, while the label input shows only its own.
 */
import { type ReactNode, useState } from "react";
import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";
import { afterPress } from "@/design-system/form/after-press";
import { Input } from "@/design-system/input/Input";
import { Pill } from "@/design-system/pill/Pill";
import { RichTextEditor } from "@/design-system/rich-text/RichTextEditor";
import type { RichTextFormatting } from "@/design-system/rich-text/RichTextToolbar";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { AnswersEditor } from "./AnswersEditor";
import type { ElementEditorProps } from "./builder-items";
import styles from "./FormBuilder.module.css";
import { FormFieldElement } from "./FormFieldElement";
import { getLabelError, validateItem } from "./validate-item";

export interface FieldEditorOptions {
  title: string;
  icon: IconComponent;
  inputLabelText?: string;
  placeholder?: string;
  /** The label is rich text. */
  showLabelToolbar?: boolean;
  /** For a label that starts empty: its error waits until the input is left. */
  validateLabelOnBlur?: boolean;
  requiredLocked?: boolean;
  /** The name of the customer field that receives the answer. */
  customerField?: string;
  /** The customer field is one of the workspace's own, which a closed card names. */
  isCustomCustomerField?: boolean;
  hasAnswers?: boolean;
  /** Answers can't be added or removed. */
  answersLocked?: boolean;
  /**
   * Shows the answers even when `hasAnswers` is not set.
   */
  readOnlyAnswers?: boolean;
  answerPlaceholder?: string;
}

/** The editor of an element with a label. `children` are the element's further inputs. */
export function FieldEditor({
  item,
  onChange,
  showErrors,
  card,
  title,
  icon,
  inputLabelText = "Label",
  placeholder,
  showLabelToolbar,
  validateLabelOnBlur,
  requiredLocked,
  customerField,
  isCustomCustomerField,
  hasAnswers,
  answersLocked,
  readOnlyAnswers,
  answerPlaceholder,
  hidesErrors = false,
  children,
}: ElementEditorProps & FieldEditorOptions & { hidesErrors?: boolean; children?: ReactNode }) {
  const { label, required, answers } = item.data;
  // Without `validateLabelOnBlur` the label counts as touched from the start. The option is read
  // on mount only.
  const [isLabelTouched, setIsLabelTouched] = useState(!validateLabelOnBlur);
  // `hidesErrors` wins over the other two. A blank label on a "question" with
  // `validateLabelOnBlur` shows no error at first, then "Enter question" once the input was left
  // or `showErrors` is set.
  const labelError = !hidesErrors && (isLabelTouched || showErrors) ? getLabelError(item) : undefined;
  const handleBlur = () => afterPress(() => setIsLabelTouched(true));
  // The props that both inputs share. Error and change handler stay apart, because the rich-text
  // editor takes the message and passes on plain text, while `Input` takes a flag plus a message
  // and passes on an event.
  const input = { labelText: inputLabelText, placeholder, value: label, onBlur: handleBlur };
  // The card's error doesn't wait for the blur, so a closed card names a blank label at once. A
  // blank label and one blank answer together read "2 fields are missing". The card always gets
  // `onRequiredChange`, so its Required checkbox is always there.
  return (
    <FormFieldElement
      {...card}
      {...{ icon, title, required, requiredLocked }}
      collapsedTitle={markdownToPlainText(label).trim()}
      badge={isCustomCustomerField && customerField && <Pill size="sm" icon={AccountCircle} value={customerField} />}
      error={hidesErrors ? undefined : validateItem(item)}
      onRequiredChange={(isRequired) => onChange({ required: isRequired })}
    >
      {showLabelToolbar ? (
        <RichTextEditor {...input} error={labelError} onChange={(text) => onChange({ label: text })} />
      ) : (
        <Input
          {...input}
          error={labelError !== undefined}
          errorMessage={labelError}
          onChange={({ target }) => onChange({ label: target.value })}
        />
      )}
      {(hasAnswers || readOnlyAnswers) && (
        <AnswersEditor
          answers={answers}
          onChange={(changed) => onChange({ answers: changed })}
          showErrors={showErrors}
          fixedOptions={answersLocked}
          readOnly={readOnlyAnswers}
          placeholder={answerPlaceholder}
        />
      )}
      {children}
      {customerField && (
        <CardNote>
          The answer is saved to the customer field <b>{customerField}</b>.
        </CardNote>
      )}
    </FormFieldElement>
  );
}

export function CardNote({ children }: { children: ReactNode }) {
  return (
    <Text as="div" size="sm" className={styles.note}>
      {children}
    </Text>
  );
}

export interface MessageEditorOptions {
  title: string;
  icon: IconComponent;
  formatting?: RichTextFormatting;
  placeholder?: string;
  requiredLocked?: boolean;
}

/**
 * Passes no `onRequiredChange`, so the card has a Required checkbox only with `requiredLocked`,
 * and then a disabled one.
 */
export function MessageEditor({
  item,
  onChange,
  card,
  title,
  icon,
  formatting = "rich",
  placeholder,
  requiredLocked,
}: ElementEditorProps & MessageEditorOptions) {
  const { message } = item.data;
  // One result serves both the card and the input, and it shows without waiting for a blur or
  // `showErrors`. The message is checked only if the item's type is in `MESSAGE_ELEMENT_TYPES`;
  // for other types `validateItem` looks at the label.
  const error = validateItem(item);
  return (
    <FormFieldElement
      {...card}
      {...{ icon, title, error, requiredLocked }}
      collapsedTitle={markdownToPlainText(message).trim()}
    >
      <RichTextEditor
        labelText="Message"
        multiline
        {...{ formatting, placeholder, error }}
        value={message}
        onChange={(text) => onChange({ message: text })}
      />
    </FormFieldElement>
  );
}
