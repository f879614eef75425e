/*
 * Edits a link's address and display text in local state and gives the result to `onSave`. The
 * Enter key in either field and the Save button lead to the same `submit`, which validates first
 * and only then normalizes and sanitizes the URL. Nothing typed leaves the form before that, so
 * cancelling has nothing to undo here.
 */
import { type KeyboardEvent, type SyntheticEvent, useEffect, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { keepTabInside } from "@/design-system/focus/use-focus-trap";
import { Input } from "@/design-system/input/Input";
import { normalizeLinkUrl, sanitizeLinkUrl, validateLinkUrl } from "@/design-system/rich-text/link-url";
import { isComposing } from "@/foundation/keyboard/is-composing";
import styles from "./LinkPopover.module.css";

export interface LinkValue {
  url: string;
  label: string;
}

interface LinkPopoverFormProps extends LinkValue {
  initialFocus?: "label" | "url";
  onSave: (link: LinkValue) => void;
  onCancel: () => void;
}

export function LinkPopoverForm({ url, label, initialFocus, onSave, onCancel }: LinkPopoverFormProps) {
  // The props only seed the state: a form that stays mounted ignores a later `url` or `label`, so
  // showing another link takes a fresh mount.
  const [typedUrl, setTypedUrl] = useState(url);
  const [typedLabel, setTypedLabel] = useState(label === url ? "" : label);
  const [error, setError] = useState<string | null>(null);
  // At most one input receives this ref. Without `initialFocus` it stays null and no field is
  // focused.
  const firstField = useRef<HTMLInputElement>(null);
  // The popover isn't positioned yet, so `autoFocus` would scroll the page.
  useEffect(() => firstField.current?.focus({ preventScroll: true }), []);

  function submit(event: SyntheticEvent): void {
    // React events bubble out of a portal, into the composer and any form around it.
    event.preventDefault();
    event.stopPropagation();
    // Enter gets here even while Save is disabled, so this check also has to deal with an empty
    // field.
    const message = validateLinkUrl(typedUrl);
    setError(message);
    if (message) return;
    const savedUrl = sanitizeLinkUrl(normalizeLinkUrl(typedUrl));
    // The fallback is the cleaned URL, not the typed one. A label of spaces counts as empty, but
    // any other label keeps its outer spaces.
    onSave({ url: savedUrl, label: typedLabel.trim() ? typedLabel : savedUrl });
  }

  function submitOnEnter(event: KeyboardEvent): void {
    // The Enter that confirms an IME composition must not save. For a real Enter, the
    // `preventDefault` in `submit` also stops the browser's own form submission, which would run
    // `submit` a second time.
    if (event.key === "Enter" && !isComposing(event)) submit(event);
  }

  return (
    <form
      className={styles.panel}
      noValidate
      onSubmit={submit}
      // The popover is at the end of the page, where Tab would leave both it and the text.
      onKeyDown={({ currentTarget, nativeEvent }) => keepTabInside(currentTarget, nativeEvent)}
    >
      <Input
        ref={initialFocus === "label" ? firstField : undefined}
        inputSize="sm"
        labelText="Display text"
        placeholder="Link text"
        value={typedLabel}
        onChange={({ target }) => setTypedLabel(target.value)}
        onKeyDown={submitOnEnter}
      />
      <Input
        ref={initialFocus === "url" ? firstField : undefined}
        inputSize="sm"
        labelText="Link"
        placeholder="https://example.com"
        value={typedUrl}
        error={error !== null}
        errorMessage={error}
        onChange={({ target }) => {
          setTypedUrl(target.value);
          // The message was about the previous text, so the first edit drops it.
          setError(null);
        }}
        onKeyDown={submitOnEnter}
      />
      <div className={styles.buttons}>
        <Button kind="secondary" size="sm" onClick={onCancel}>
          Cancel
        </Button>
        <Button kind="primary" size="sm" type="submit" disabled={!typedUrl.trim()}>
          Save
        </Button>
      </div>
    </form>
  );
}
