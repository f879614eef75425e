/*
 * Shows a small inline form that sends the forwarding instructions to another person's e-mail
 * address. The typed address passes the schema, goes to the mutation together with the ID of the
 * organization's license, and the form asks to be closed once the submit reports success. Whether
 * it is shown is decided outside: the owner changes `focusKey` to bring an open form back into
 * view, and removes the form when `onClose` runs.
 */
import { useEffect, useRef } from "react";
import { z } from "zod";
import { Button } from "@/design-system/button/Button";
import { TextField } from "@/design-system/form/bound-fields";
import { emailAddress } from "@/design-system/form/field-schemas";
import { InlineForm } from "@/design-system/form/InlineForm";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { getUnsentMessage } from "@/foundation/http/api-error";
import { Close } from "@/icons/lib/Close";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { useSendForwardingInstructions } from "@/services/fernholt/licenses/licenses.update";
import styles from "./Instructions.module.css";

const schema = z.object({ email: emailAddress() });

/** A dialog may still be growing around the new form; scrolling to it has to wait for that. */
const SCROLL_DELAY = 250;

interface SendForwardingInstructionsFormProps {
  /** The form takes the focus and scrolls into view whenever this changes. */
  focusKey: number;
  onClose: () => void;
}

export function SendForwardingInstructionsForm({ focusKey, onClose }: SendForwardingInstructionsFormProps) {
  const license = useOrganizationLicense();
  const form = useSchemaForm({ schema, saved: { email: "" } });
  const { mutateAsync: sendInstructions } = useSendForwardingInstructions();
  const box = useRef<HTMLDivElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the key exists to run this again.
  useEffect(() => {
    // `preventScroll` stops the browser from jumping to the input at once, so that the delayed
    // smooth scroll below is the only movement.
    box.current?.querySelector("input")?.focus({ preventScroll: true });
    const timer = setTimeout(() => box.current?.scrollIntoView({ behavior: "smooth", block: "nearest" }), SCROLL_DELAY);
    // Cancels a scroll that is still waiting when the key changes or the form closes within the
    // delay, so two quick requests lead to one scroll.
    return () => clearTimeout(timer);
  }, [focusKey]);

  async function send() {
    const isSent = await form.submit({
      onSubmit: (request) => sendInstructions({ licenseID: license.ID, request }),
      successMessage: "Forwarding instructions sent.",
      errorMessage: getUnsentMessage("Forwarding instructions not sent."),
    });
    // After a failed send the form stays open, so the user can try again without reopening it.
    if (isSent) onClose();
  }

  // Preventing the default of mouse down on the close button keeps the focus in the field, while
  // the click itself still fires.
  return (
    <div ref={box} className={styles["send-forwarding-instructions"]}>
      <InlineForm form={form} hasLabel submitLabel="Send" submitWhen="valid-and-changed" onSubmit={send}>
        <TextField
          control={form.control}
          name="email"
          type="email"
          labelText="Send the instructions to"
          placeholder="Type email address"
        />
      </InlineForm>
      <Button
        kind="plain"
        size="xs"
        icon={Close}
        aria-label="Close send forwarding instructions"
        className={styles.close}
        onMouseDown={(event) => event.preventDefault()}
        onClick={onClose}
      />
    </div>
  );
}
