import { isEqual } from "es-toolkit";
import { useRef, useState } from "react";
import { getErrorMessage } from "@/foundation/http/api-error";
import type { Attempt } from "@/foundation/http/create-once";
import { logError } from "@/foundation/observability/log-error";

export type SubmissionStatus = "idle" | "submitting" | "submitted" | "create-failed" | "register-failed";

interface RegistrationRequests<Payload> {
  /** Creates the record, or replaces the one with this id. Resolves to its id. */
  save: (payload: Payload, attempt: Attempt, id?: string) => Promise<string>;
  /** Absent for a record that only has to be created. */
  register?: (id: string) => Promise<void>;
}

/**
 * Creates a business profile or messaging program and sends it to the carriers. However often that fails, one record
 * is created; if the payload has changed since, that record is updated before it is sent.
 */
export function useRegistrationSubmission<Payload>({ save, register }: RegistrationRequests<Payload>) {
  const [state, setState] = useState<{ status: SubmissionStatus; savedId?: string; reason?: string }>({
    status: "idle",
  });
  const saved = useRef<{ id: string; payload: Payload }>(undefined);
  const isLocked = useRef(false);
  const attempt = useRef<unknown>(undefined);

  async function submit(payload: Payload): Promise<void> {
    if (isLocked.current) return;
    isLocked.current = true;
    setState({ status: "submitting" });
    try {
      if (!saved.current || !isEqual(payload, saved.current.payload))
        saved.current = { id: await save(payload, attempt, saved.current?.id), payload };
      await register?.(saved.current.id);
      setState({ status: "submitted", savedId: saved.current.id });
    } catch (error) {
      logError("Failed to submit an SMS registration", error);
      isLocked.current = false;
      setState({ status: saved.current ? "register-failed" : "create-failed", reason: getErrorMessage(error, "") });
    }
  }

  return {
    ...state,
    submit,
    resetCreateFailure: () =>
      setState((current) => (current.status === "create-failed" ? { status: "idle" } : current)),
  };
}
