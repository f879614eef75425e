/*
 * Shows toasts in two ways: as fixed entries handed straight to `ToastList`, and as live ones
 * raised by `showToast` from a button. The fixed ones cover the kinds, the loader, the action and
 * the positions.
 */
import { noop } from "@/foundation/async/noop";
import { Button } from "../button/Button";
import { Flex } from "../flex/Flex";
import { ToastList } from "./ToastList";
import { Toasts } from "./Toasts";
import { showToast } from "./toasts";

/**
 * The entries have no `onClose`, so the list stays as it is whichever button is clicked. The third
 * has neither a close button nor an action, which leaves out its whole button area.
 */
export function Kinds() {
  return (
    <ToastList
      toasts={[
        { id: "1", kind: "success", content: "Ticket created." },
        { id: "2", kind: "error", content: "Couldn't send the message" },
        { id: "3", kind: "warning", content: "You're offline. Trying to reconnect…", loading: true, removable: false },
        {
          id: "4",
          kind: "info",
          content: "The chat was transferred to Sales",
          action: { label: "Undo", onClick: noop },
        },
      ]}
    />
  );
}

export function AtTheEdgesOfAPanel() {
  // `position: relative` makes this box the one that both absolute lists are placed in. Without it
  // they would go to the edges of some element further out.
  return (
    <div
      style={{ position: "relative", maxWidth: 760, height: 160, border: "1px solid var(--border-basic-secondary)" }}
    >
      <ToastList
        position="absolute"
        horizontal="left"
        animationType="fade"
        toasts={[{ id: "1", kind: "error", content: "photo.heic can't be sent" }]}
      />
      <ToastList
        position="absolute"
        horizontal="right"
        vertical="bottom"
        animationType="fade"
        toasts={[{ id: "2", kind: "info", content: "3 files are on their way", removable: false }]}
      />
    </div>
  );
}

/**
 * "Try again" sets `closesOnClick`, so the toast is asked to close after the action has run.
 */
export function OnTopOfTheScreen() {
  return (
    <>
      <Toasts />
      <Flex gap="12px">
        <Button onClick={() => showToast({ kind: "success", content: "Saved" })}>Save</Button>
        <Button
          onClick={() =>
            showToast({
              kind: "error",
              content: "Couldn't save",
              action: { label: "Try again", closesOnClick: true, onClick: noop },
            })
          }
        >
          Fail
        </Button>
      </Flex>
    </>
  );
}
