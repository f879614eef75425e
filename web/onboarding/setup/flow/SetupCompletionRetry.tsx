/*
 * Looks up a stored completion under the organization's id and sends it from an effect, rendering
 * nothing.
 */
import { useEffect } from "react";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { createSetupStorage } from "./setup-storage";
import { useSendCompletion } from "./use-send-completion";

/** Tries a failed completion of the set-up again, once whenever the page starts. */
export function SetupCompletionRetry() {
  const organizationId = organizationQuery.useQuery().data?.organization_id;
  const sendCompletion = useSendCompletion();
  useEffect(() => {
    if (!organizationId) return;
    const storage = createSetupStorage(organizationId);
    const completion = storage.getFailedCompletion();
    if (completion) {
      // A rejected update leaves the stored completion in place, since `sendCompletion` clears the
      // storage only after the progress was accepted.
      sendCompletion(storage, completion).catch((error) => console.warn("The set-up is still incomplete", error));
    }
  }, [organizationId, sendCompletion]);
  return null;
}
