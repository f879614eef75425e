/*
 * Asks why an application is being uninstalled and uninstalls it on confirmation. The chosen
 * reason decides whether a text field appears, and the two are joined into the single string that
 * is sent. ConfirmModal receives the promise of the request along with the messages for success
 * and failure.
 */
import { useState } from "react";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { Textarea } from "@/design-system/textarea/Textarea";
import type { MarketplaceApp } from "@/services/applications/applications.types";
import { useUninstallApplication } from "@/services/applications/applications.uninstall";
import styles from "./Apps.module.css";

/**
 * Counted on the text as typed, spaces included: 250 characters show no error, 251 do.
 */
const MAX_LENGTH = 250;

interface UninstallReason {
  value: string;
  requiresDetails?: boolean;
}

/**
 * Each value is at once the label, the React key, the key of the typed details and the text that
 * is sent, so values have to stay unique.
 */
const REASONS: UninstallReason[] = [
  { value: "I don't need this app anymore" },
  { value: "It's missing features that I need", requiresDetails: true },
  { value: "It's difficult to use" },
  { value: "It doesn't work as expected", requiresDetails: true },
  { value: "I'm switching to another app" },
  { value: "Other", requiresDetails: true },
];

/** Uninstalls the application once the user has said why. */
export function UninstallAppModal({ application, onClose }: { application: MarketplaceApp; onClose: () => void }) {
  const { id, name } = application;
  // Holds the very object from REASONS, since the checkboxes compare by identity; a copy would
  // leave them all unticked. Clicking sets the choice and never clears it, so the boxes act like
  // radio buttons.
  const [reason, setReason] = useState<UninstallReason>();
  /** By the reason that they belong to. */
  const [details, setDetails] = useState<Record<string, string>>({});
  const { mutateAsync: uninstall } = useUninstallApplication();
  // Undefined means that no details are asked for, while an empty string means that they are still
  // owed. That difference drives the confirm button: "Other" with only spaces trims to "" and
  // stays disabled, but "It's difficult to use" can be sent at once. "Other" with " too slow " is
  // sent as "Other: too slow". Since details are kept per reason, switching away and back restores
  // what was typed.
  const text = reason?.requiresDetails ? (details[reason.value] ?? "") : undefined;
  return (
    <ConfirmModal
      title={`Uninstalling ${name}`}
      kind="destructive"
      confirmLabel="Submit and uninstall"
      confirmDisabled={!reason || text?.trim() === ""}
      successMessage="Application uninstalled successfully."
      errorMessage="Failed to uninstall application."
      onConfirm={() =>
        reason && uninstall({ id, reason: text === undefined ? reason.value : `${reason.value}: ${text.trim()}` })
      }
      onClose={onClose}
    >
      Please tell us why you are uninstalling <b>{name}</b>. Your feedback will help us improve the user experience.
      <div className={styles.reasons}>
        {REASONS.map((choice) => (
          <div key={choice.value}>
            <Checkbox checked={choice === reason} onChange={() => setReason(choice)}>
              {choice.value}
            </Checkbox>
            {choice === reason && text !== undefined && (
              <Textarea
                autoFocus={isChoiceClicked()}
                aria-label={choice.value}
                placeholder="Please specify..."
                value={text}
                error={text.length > MAX_LENGTH}
                errorMessage={text.length > MAX_LENGTH && "You have exceeded the maximum character limit."}
                onChange={({ target }) => setDetails({ ...details, [choice.value]: target.value })}
              />
            )}
          </div>
        ))}
      </div>
    </ConfirmModal>
  );
}
