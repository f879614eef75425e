import { z } from "zod";
import { FernholtApiError } from "@/services/fernholt/fernholt-api.error";
import type { DomainOwnershipDetails } from "@/services/fernholt/help-desk.types";

const optionalText = z.string().optional().catch(undefined);
const ownershipDetails = z.object({
  controlPanelURL: optionalText,
  providerName: optionalText,
  helpcenterURL: optionalText,
  dcSyncURL: optionalText,
  // A list of errors marks an ordinary validation failure, which has the same status.
  errors: z.never().optional(),
});
const failureDetails = z.object({ errors: z.array(z.object({ message: z.string() })) });

/** Returns how to prove the ownership, if that is why the domain was refused. */
export function readOwnershipDetails(error: unknown): DomainOwnershipDetails | undefined {
  if (!(error instanceof FernholtApiError) || error.status !== 422) return undefined;
  return ownershipDetails.safeParse(error.details).data;
}

/** Returns the names of the DNS records that a failed verification didn't find. */
export function readMissingRecords(error: unknown): string[] {
  const details = error instanceof FernholtApiError ? failureDetails.safeParse(error.details).data : undefined;
  return details?.errors.map(({ message }) => message.replace(" record missing", "")) ?? [];
}
