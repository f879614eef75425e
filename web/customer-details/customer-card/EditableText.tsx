import { type KeyboardEvent, type ReactNode, useEffect, useState } from "react";
import { InlineActions } from "@/design-system/inline-actions/InlineActions";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { Input } from "@/design-system/input/Input";
import { showToast } from "@/design-system/toast/toasts";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { noop } from "@/foundation/async/noop";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { logError } from "@/foundation/observability/log-error";
import { type SaveText, useUnsavedText } from "@/stores/unsaved-texts";
import { CARD_TOOLTIP } from "./CardRow";
import styles from "./CustomerCard.module.css";
import type { Check, CheckResult } from "./contact-checks";

/** Lets the agent finish typing before a message appears. */
const MESSAGE_DELAY = 500;

async function runCheck(check: Check, input: string, current: string): Promise<CheckResult> {
  try {
    return await check(input, current);
  } catch (error) {
    logError("Failed to validate a customer's details:", error);
    return { error: "Couldn't check this value. Try again." };
  }
}

interface CheckedInputProps {
  value: string;
  current: string;
  check: Check;
  placeholder: string;
  onChange: (value: string) => void;
  triggerSave: () => void;
}

function CheckedInput({ value, current, check, placeholder, onChange, triggerSave }: CheckedInputProps) {
  const [error, setError] = useState<string>();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isCurrent = true;
    // Also runs for the untouched value, which loads what the check needs. Saving reports a failure to load it.
    Promise.resolve(check(value, current)).then((result) => {
      if (!isCurrent) return;
      if (!result.error || value === current) setError(undefined);
      else timer = setTimeout(() => setError(result.error), MESSAGE_DELAY);
    }, noop);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [check, value, current]);

  async function saveOnEnter(event: KeyboardEvent) {
    if (event.key !== "Enter" || isComposing(event)) return;
    event.preventDefault();
    const result = await runCheck(check, value, current);
    if (result.error) setError(result.error);
    else triggerSave();
  }

  const input = (
    <Input
      autoFocus
      inputSize="sm-inline"
      placeholder={placeholder}
      aria-label={placeholder}
      error={Boolean(error)}
      value={value}
      onChange={(event) => onChange(event.target.value)}
      onKeyDown={saveOnEnter}
    />
  );
  return (
    <Tooltip
      {...CARD_TOOLTIP}
      kind="validation"
      isVisible={Boolean(error)}
      triggerClassName={styles.input}
      triggerRenderer={input}
    >
      <span role="alert">{error}</span>
    </Tooltip>
  );
}

export interface EditingProps {
  editable?: boolean;
  onSave?: SaveText;
  /** Explains why the value can't be edited. */
  nonEditableTooltipText?: string;
}

interface EditableTextProps extends EditingProps {
  /** Names the field and its record. */
  field: string;
  value: string;
  check: Check;
  inputPlaceholder: string;
  /** Shown on hover, after the edit button, and beside the input. */
  actions?: ReactNode;
  /** The value while it isn't being edited. */
  children: ReactNode;
}

/**
 * A value that is edited in place. Enter and a click outside save it. An invalid one that is left by a click waits for
 * the next edit.
 */
export function EditableText({
  field,
  value,
  check,
  inputPlaceholder,
  actions,
  editable,
  onSave,
  nonEditableTooltipText,
  children,
}: EditableTextProps) {
  const { save: saveText, keeper } = useUnsavedText({ field, value, onSave });
  if (!editable || !onSave) {
    return (
      <InlineActions actions={actions} className={styles.value}>
        {nonEditableTooltipText ? (
          <Tooltip
            {...CARD_TOOLTIP}
            placement="left"
            focusableTrigger
            triggerClassName={styles.value}
            triggerRenderer={children}
          >
            {nonEditableTooltipText}
          </Tooltip>
        ) : (
          children
        )}
      </InlineActions>
    );
  }

  async function save(input: string, opened: string) {
    const result = await runCheck(check, input, value);
    if (result.error === undefined) void saveText(result.value, opened);
    else {
      keeper.onInterrupt(input, opened);
      const failure = input.trim() && `“${input.trim()}” wasn't saved. `;
      showToast({ kind: "error", content: `${failure}${result.error.replace(/\.?$/, ".")}` });
    }
    // The editor always returns to the record's value, which shows the change or its rollback.
    return false;
  }

  return (
    <InlineEdit
      {...keeper}
      value={value}
      onSave={save}
      showActionButtons={false}
      autoSubmitOnOutsideClick
      customActions={actions}
      renderView={() => children}
      renderEdit={(editor) => (
        <div className={styles.editor}>
          <CheckedInput {...editor} current={value} check={check} placeholder={inputPlaceholder} />
          {actions}
        </div>
      )}
    />
  );
}
