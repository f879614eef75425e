/*
 * Shows the message of a failed test inline and, when there is a response body, adds a Details
 * button that opens it in a popover. The popover holds the body as a JSON tree inside an error
 * boundary, and a bar from which it can be copied as formatted text. Whether the popover is open
 * and how the last copy went are separate local states, so neither affects the message itself.
 */
import { useEffect, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Popover } from "@/design-system/popover/Popover";
import { Text } from "@/design-system/text/Text";
import { copyToClipboard } from "@/foundation/files/clipboard";
import styles from "../http-task.module.css";
import { JsonTree } from "./JsonTree";

const COPIED_DURATION = 2000;

/**
 * Gives undefined in two cases: when serializing throws, as for a circular object or a BigInt, and
 * when JSON has no form for the value, as for a function.
 */
const toJsonText = (value: unknown): string | undefined => {
  try {
    return JSON.stringify(value, null, 2);
  } catch {
    return undefined;
  }
};

function CopyBody({ body }: { body: unknown }) {
  const [state, setState] = useState<"idle" | "copied" | "failed">("idle");
  const isCopied = state === "copied";
  // The timer starts when the state turns to "copied" and is cleared on unmount. Another
  // successful copy within that time leaves isCopied unchanged, so it doesn't extend the label. A
  // failure starts no timer and stays visible until a later copy succeeds.
  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setState("idle"), COPIED_DURATION);
    return () => clearTimeout(timer);
  }, [isCopied]);

  async function copy(): Promise<void> {
    const text = toJsonText(body);
    // Without a text the clipboard isn't touched and the copy counts as failed.
    setState(text !== undefined && (await copyToClipboard(text)) ? "copied" : "failed");
  }

  return (
    <>
      <Text role="status" size="sm" className={styles.details__failure}>
        {state === "failed" && "Couldn't copy"}
      </Text>
      <Button kind="text" size="sm" onClick={copy}>
        {/* Both take their room, so that the button keeps its width. */}
        <span className={styles.labels}>
          <span aria-hidden={isCopied} data-shown={!isCopied}>
            Copy
          </span>
          <span aria-hidden={!isCopied} data-shown={isCopied}>
            Copied
          </span>
        </span>
      </Button>
    </>
  );
}

interface TestErrorAlertProps {
  message: string;
  responseBody?: unknown;
}

/** Says that a test failed, with the response for those who want to know why. */
export function TestErrorAlert({ message, responseBody }: TestErrorAlertProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Only undefined means that there is no body: null, an empty text or 0 would still get the
  // Details button. The check comes after useState because hooks have to run in every render.
  if (responseBody === undefined)
    return (
      <Alert kind="error" variant="inline">
        {message}
      </Alert>
    );
  // The whole alert is the trigger element, so the popover's own click handling is turned off and
  // the Details button toggles it instead. The popover reports its closing through onClose, which
  // keeps isOpen in step.
  return (
    <Popover
      isVisible={isOpen}
      onClose={() => setIsOpen(false)}
      useClickHookProps={{ enabled: false }}
      placement="bottom-start"
      offsetSize={8}
      portal
      ariaLabel="Technical details"
      className={styles.details}
      triggerRenderer={
        <Alert kind="error" variant="inline">
          <span className={styles.failure}>
            {message}
            <Button
              kind="text"
              size="sm"
              aria-haspopup="dialog"
              aria-expanded={isOpen}
              onClick={() => setIsOpen(!isOpen)}
            >
              Details
            </Button>
          </span>
        </Alert>
      }
    >
      <div className={styles.details__bar}>
        <Text semiBold size="sm">
          Response body
        </Text>
        <CopyBody body={responseBody} />
      </div>
      <ContentBoundary resetKeys={[responseBody]} fallback={<Text as="div">Unable to display this response.</Text>}>
        <JsonTree value={responseBody} />
      </ContentBoundary>
    </Popover>
  );
}
