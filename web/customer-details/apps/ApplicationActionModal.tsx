/*
 * Shows an application's page in a modal and follows its connection through three states. It
 * starts as loading; the frame's report makes it connected, and the timeout makes it failed, which
 * replaces the frame with an error and a retry button.
 */
import { useEffect, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Modal } from "@/design-system/modal/Modal";
import { ApplicationFrame } from "@/routing/frames/ApplicationFrame";
import styles from "./ApplicationActionModal.module.css";

/** Browsers don't report a frame that fails to load, so a page that hasn't connected by then counts as failed. */
const CONNECTION_TIMEOUT = 10_000;

/** The page that an application's button opens. */
export function ApplicationActionModal({ url, label, onClose }: { url: string; label: string; onClose: () => void }) {
  const [status, setStatus] = useState<"loading" | "connected" | "failed">("loading");
  useEffect(() => {
    // The timer runs only while loading. Leaving that state or closing the modal clears it, so a
    // page that has connected can't fail later.
    if (status !== "loading") return;
    const timer = setTimeout(() => setStatus("failed"), CONNECTION_TIMEOUT);
    return () => clearTimeout(timer);
  }, [status]);

  // The failed state unmounts the frame. Retrying sets the state back to loading, which mounts a
  // new frame and, through the effect, starts a new timer.
  return (
    <Modal title={label} aria-label={`${label} modal`} size="large" onClose={onClose}>
      <div className={styles.page}>
        {status === "failed" ? (
          <EmptyState
            centered
            title="The app couldn't be loaded"
            description="Try again. If that doesn't help, contact the app's developer."
            actions={
              <>
                <Button kind="secondary" onClick={onClose}>
                  Close
                </Button>
                <Button kind="primary" onClick={() => setStatus("loading")}>
                  Retry
                </Button>
              </>
            }
          />
        ) : (
          <ApplicationFrame
            id="application-action"
            url={url}
            title={label}
            onConnectionEstablished={() => setStatus("connected")}
          />
        )}
      </div>
    </Modal>
  );
}
