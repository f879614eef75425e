/*
 * Shows a secret in an input next to a copy button, and tells the caller which way it was copied.
 */
import type { ReactNode } from "react";
import { CopyButton } from "@/design-system/copy-button/CopyButton";
import { Input } from "@/design-system/input/Input";
import { noop } from "@/foundation/async/noop";
import styles from "./ApiAccess.module.css";

interface SecretFieldProps {
  label: string;
  value: string;
  description?: ReactNode;
  /**
   * "manual" comes from the input's own copy event, "button" from the copy button.
   */
  onCopy?: (method: "manual" | "button") => void;
}

/** A secret that is shown once, to be copied by the button or by hand. */
export function SecretField({ label, value, description, onCopy }: SecretFieldProps) {
  // The value is controlled and onChange does nothing, so typing can't alter it. Focus selects the
  // whole text for copying by hand.
  return (
    <div className={styles.secret}>
      <Input
        aria-readonly
        labelText={label}
        description={description}
        value={value}
        autoComplete="off"
        data-1p-ignore
        onChange={noop}
        onFocus={({ target }) => target.select()}
        onCopy={() => onCopy?.("manual")}
      />
      <CopyButton
        value={value}
        kind="primary"
        size="md"
        label="Copy"
        copiedLabel="Copied"
        onCopy={() => onCopy?.("button")}
      />
    </div>
  );
}
