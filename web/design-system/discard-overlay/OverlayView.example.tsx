/*
 * Shows a full-window form that asks before it loses what was typed. The close button and Escape
 * share `onBackAttempt`, which either leaves at once or opens the confirmation, and confirming
 * leaves through the same `onBack`. Leaving unmounts the form, so it is empty when opened again.
 */
import { useState } from "react";
import { Button } from "../button/Button";
import { Input } from "../input/Input";
import { Picker } from "../picker/Picker";
import { DiscardConfirmModal } from "./DiscardConfirmModal";
import { OverlayView } from "./OverlayView";
import { useDiscardOverlay } from "./use-discard-overlay";
import { useEscapeToClose } from "./use-escape-to-close";

const events = ["Chat started", "Chat ended"].map((name) => ({ key: name, name }));

function WebhookForm({ onBack }: { onBack: () => void }) {
  const [address, setAddress] = useState("");
  const discard = useDiscardOverlay({ isFormStep: true, isDirty: address !== "", onBack });
  // Switched off while the confirmation is open, so that an Escape meant for the confirmation
  // isn't also taken as another attempt to leave the form.
  useEscapeToClose({ isEnabled: !discard.isDiscardModalOpen, onClose: discard.onBackAttempt });
  return (
    <OverlayView title="Create webhook" onClose={discard.onBackAttempt}>
      <div style={{ width: 400, maxWidth: "100%", padding: 20, margin: "0 auto" }}>
        <Input
          labelText="Address"
          value={address}
          onChange={({ target }) => setAddress(target.value)}
          autoFocus
          addMarginBottom
        />
        <Picker labelText="Event" options={events} listFullWidth />
      </div>
      {discard.isDiscardModalOpen && (
        <DiscardConfirmModal
          ariaLabel="Discard new webhook"
          title="Discard new webhook?"
          confirmLabel="Discard webhook"
          onConfirm={discard.onConfirmDiscard}
          onClose={discard.onCloseDiscardModal}
        >
          This webhook hasn't been created yet. If you leave now, your changes will be lost.
        </DiscardConfirmModal>
      )}
    </OverlayView>
  );
}

export function WithAForm() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button onClick={() => setIsOpen(true)}>Create webhook</Button>
      {isOpen && <WebhookForm onBack={() => setIsOpen(false)} />}
    </>
  );
}
