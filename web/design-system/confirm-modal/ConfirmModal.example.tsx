/*
 * Opens a confirm dialog for a destructive action whose request is just a delay. The dialog is
 * mounted only while open, and `Toasts` is rendered beside it, so that the result message can
 * still show after the dialog has gone.
 */
import { useState } from "react";
import { sleep } from "@/foundation/async/promise-utils";
import { Delete } from "@/icons/lib/Delete";
import { Button } from "../button/Button";
import { Toasts } from "../toast/Toasts";
import { ConfirmModal } from "./ConfirmModal";

export function Destructive() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button onClick={() => setIsOpen(true)}>Delete tag</Button>
      {isOpen && (
        <ConfirmModal
          kind="destructive"
          icon={Delete}
          title="Delete this tag?"
          confirmLabel="Delete tag"
          successMessage="Tag deleted."
          errorMessage="Couldn't delete tag."
          onConfirm={() => sleep(800)}
          onClose={() => setIsOpen(false)}
        >
          This tag will be removed from all conversations it was added to.
        </ConfirmModal>
      )}
      <Toasts />
    </>
  );
}
