/*
 * Inline editors for a customer's field values: a single-line string, a number, a longer text and
 * a URL. The string, text and URL editors each call useCheckedEntry, then spread its `edit` props
 * on InlineEdit and its `guards` on the input, while the number editor is the string editor with a
 * check added. What is typed lives in two places, the hook's entry for validation and InlineEdit's
 * own value for display and saving. So an input's change handler has to call both `track` and the
 * editor's `onChange`, or the check would run on a stale text.
 */
import { type KeyboardEvent, type ReactElement, useId, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { Input } from "@/design-system/input/Input";
import { Text } from "@/design-system/text/Text";
import { Textarea } from "@/design-system/textarea/Textarea";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { safeLink } from "@/foundation/links/safe-link";
import { Close } from "@/icons/lib/Close";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { CustomerPropertyType } from "@/services/customer-data/customer-properties.types";
import { type SaveText, useUnsavedText } from "@/stores/unsaved-texts";
import styles from "./Fields.module.css";
import { FieldValueView } from "./FieldValueView";
import { fieldTexts, getUrlDisplayText, parseCustomerPropertyInput, parseTypedUrl } from "./field-values";

export interface TextEditorProps {
  /** Names the field and its record, so that a text that couldn't be saved is kept for the next edit. */
  field?: string;
  value: string;
  /** Gets the empty text when the value is cleared. */
  onSave: SaveText;
  emptyText?: string;
  className?: string;
}

/** Props for `InlineEdit` that keep an invalid entry in the editor, and never pass it on. */
function useCheckedEntry(
  { field, value, onSave, className }: TextEditorProps,
  getError: (entry: string) => string | undefined,
  normalize = (entry: string) => entry.trim(),
) {
  // Undefined until something is typed or a kept draft is restored, and no check runs in that
  // state, so a stored value that would fail the check isn't flagged merely for being opened.
  const [entry, setEntry] = useState<string>();
  // Kept apart from the error itself, so that a half-typed entry can already block saving without
  // showing a message.
  const [isErrorShown, setIsErrorShown] = useState(false);
  const { save, keeper } = useUnsavedText({ field, value, onSave });
  const error = entry === undefined ? undefined : getError(entry);
  return {
    error,
    shownError: isErrorShown ? error : undefined,
    isTouched: entry !== undefined,
    track(next: string): void {
      setEntry(next);
      // Typing can only hide the message. While the entry stays invalid, a message that is already
      // shown remains.
      if (!getError(next)) setIsErrorShown(false);
    },
    guards: {
      onBlur: () => setIsErrorShown(Boolean(error)),
      onKeyDown(event: KeyboardEvent): void {
        // Valid entries, Shift+Enter and an Enter that belongs to an input method's composition go
        // through untouched. For an invalid entry, plain Enter loses its default action, such as a
        // line break in the textarea, and brings up the message.
        if (!error || event.key !== "Enter" || event.shiftKey || isComposing(event)) return;
        event.preventDefault();
        setIsErrorShown(true);
      },
    },
    edit: {
      ...keeper,
      value,
      className,
      disableSave: Boolean(error),
      autoSubmitOnOutsideClick: !error,
      onEditModeChange(isEditing: boolean): void {
        // A kept draft counts as typed text and is checked as soon as the editor opens. Closing
        // resets the entry, so the next opening starts untouched.
        setEntry(isEditing ? keeper.draft?.value : undefined);
        setIsErrorShown(false);
      },
      onSave(saved: string, opened: string) {
        // The text handed over is checked again rather than relying on the `error` of the last
        // render. Normalizing comes after the check, and the save isn't awaited.
        if (!getError(saved)) void save(normalize(saved), opened);
        // The editor returns to the parent's value, which shows the change or its rollback.
        return false;
      },
    },
  };
}

/**
 * The message is tied to the input by making the input the tooltip's trigger. Without an error the
 * tooltip is hidden but the input is still rendered through it, so the input keeps its place in
 * the tree as errors come and go.
 */
function Validated({ error, children }: { error: string | undefined; children: ReactElement }) {
  return (
    <Tooltip
      kind="validation"
      placement="top-end"
      portal
      isVisible={Boolean(error)}
      triggerClassName={styles.control}
      triggerRenderer={children}
    >
      <span role="alert">{error}</span>
    </Tooltip>
  );
}

interface ClearButtonProps {
  label?: string;
  value: string;
  onChange: (value: string) => void;
  triggerSave: () => void;
}

export function ClearButton({ label = "Clear value", value, onChange, triggerSave }: ClearButtonProps) {
  // A value of spaces alone counts as empty and gets no button.
  if (!value.trim()) return null;
  function clear(): void {
    // The editor is given the empty text before the save is triggered, so that the save is for the
    // cleared value.
    onChange("");
    triggerSave();
  }
  return <Button kind="plain" size="xs" icon={Close} aria-label={label} onClick={clear} />;
}

interface StringEditorProps extends TextEditorProps {
  /** Save and Cancel in place of the clear button. */
  showActionButtons?: boolean;
  placeholder?: string;
  inputMode?: "decimal";
  /**
   * Returns the message for an invalid entry, or undefined for a valid one. Without it every entry
   * is accepted.
   */
  getError?: (entry: string) => string | undefined;
}

export function EditableCustomFieldString({
  showActionButtons = false,
  placeholder = fieldTexts.enterValue,
  emptyText = fieldTexts.addValue,
  inputMode,
  getError = () => undefined,
  ...props
}: StringEditorProps) {
  // Only `shownError` reaches the input here, so the message waits for a blur or Enter, though
  // saving is disabled from the first invalid keystroke.
  const entry = useCheckedEntry(props, getError);
  return (
    <InlineEdit
      {...entry.edit}
      showActionButtons={showActionButtons}
      renderView={({ value }) => <FieldValueView text={value} emptyText={emptyText} />}
      renderEdit={(editor) => (
        <div className={styles.editor}>
          <Validated error={entry.shownError}>
            <Input
              {...entry.guards}
              autoFocus
              inputSize="sm-inline"
              inputMode={inputMode}
              placeholder={placeholder}
              aria-label={placeholder}
              error={Boolean(entry.shownError)}
              value={editor.value}
              onChange={({ target }) => {
                entry.track(target.value);
                editor.onChange(target.value);
              }}
            />
          </Validated>
          {!showActionButtons && <ClearButton {...editor} />}
        </div>
      )}
    />
  );
}

/**
 * Only the verdict of the parser is used. What gets saved is still the trimmed text, not the
 * parsed number.
 */
function getNumberError(entry: string): string | undefined {
  const parsed = parseCustomerPropertyInput(CustomerPropertyType.Number, entry);
  return parsed.ok ? undefined : parsed.error;
}

/** A text input, since a number input reports a half-typed number as empty, which would clear the value. */
export function EditableCustomFieldNumber(props: TextEditorProps) {
  return <EditableCustomFieldString {...props} inputMode="decimal" getError={getNumberError} />;
}

export function EditableCustomFieldText({
  maxLength,
  emptyText = fieldTexts.addValue,
  ...props
}: TextEditorProps & { maxLength?: number }) {
  const counterId = useId();
  // The untrimmed length counts, so trailing spaces use up the limit even though saving drops
  // them. With a limit of 10, 10 characters pass and 11 fail; without a limit nothing fails. The
  // error is shown at once rather than on blur, in step with the counter.
  const entry = useCheckedEntry(props, ({ length }) =>
    maxLength && length > maxLength ? fieldTexts.limitExceeded(maxLength) : undefined,
  );
  return (
    <InlineEdit
      {...entry.edit}
      showActionButtons={maxLength !== undefined}
      renderView={({ value }) => <FieldValueView text={value} emptyText={emptyText} isMultiline />}
      renderEdit={(editor) => (
        <>
          <div className={styles.editor}>
            <Validated error={entry.error}>
              <Textarea
                {...entry.guards}
                autoFocus
                rows={4}
                placeholder={fieldTexts.enterValue}
                aria-label={fieldTexts.enterValue}
                aria-describedby={maxLength ? counterId : undefined}
                error={Boolean(entry.error)}
                value={editor.value}
                onChange={({ target }) => {
                  entry.track(target.value);
                  editor.onChange(target.value);
                }}
              />
            </Validated>
            <ClearButton {...editor} />
          </div>
          {maxLength && (
            <Text as="div" size="sm" className={styles.counter}>
              <span aria-hidden>{`${editor.value.length}/${maxLength}`}</span>
              <span id={counterId} className={styles.assistive}>
                {fieldTexts.charactersUsed(editor.value.length, maxLength)}
              </span>
            </Text>
          )}
        </>
      )}
    />
  );
}

/**
 * A blank entry is valid, because it is how a URL is removed.
 */
const getUrlError = (entry: string) => (entry.trim() && !parseTypedUrl(entry) ? fieldTexts.invalidUrl : undefined);

export function EditableCustomFieldUrl({ emptyText = fieldTexts.addValue, ...props }: TextEditorProps) {
  // Saves the parsed form instead of the typed one. Entries that are not blank and don't parse
  // have been stopped by getUrlError, so the fallback to an empty text serves the blank entry.
  const entry = useCheckedEntry(props, getUrlError, (text) => parseTypedUrl(text) ?? "");
  // Taken from the saved value, not from the text being edited, so the open button leads to the
  // saved URL. Without a usable link there is no button.
  const href = safeLink(props.value);
  return (
    <InlineEdit
      {...entry.edit}
      customActions={
        href && (
          <Button
            kind="plain"
            size="xs"
            icon={OpenInNew}
            aria-label="Open URL in new tab"
            tooltipContent="Open in new tab"
            onClick={() => openExternalUrl(href)}
          />
        )
      }
      renderView={() => <FieldValueView text={getUrlDisplayText(props.value)} {...{ emptyText, href }} />}
      renderEdit={({ value, onChange }) => (
        <Validated error={entry.shownError}>
          <Input
            {...entry.guards}
            autoFocus
            inputSize="sm-inline"
            inputMode="url"
            placeholder="Enter URL"
            aria-label="Enter URL"
            error={Boolean(entry.shownError)}
            value={entry.isTouched ? value : getUrlDisplayText(value)}
            onChange={({ target }) => {
              // This also sets `isTouched`, which switches the input from the display form of the
              // URL to exactly what was typed.
              entry.track(target.value);
              onChange(target.value);
            }}
          />
        </Validated>
      )}
    />
  );
}
