/*
 * Creates a customer field and, if asked, adds it to the lead qualification, then reports the
 * result as a toast. During the qualification path, an entry in a shared store marks the field as
 * pending from before the first request until both steps have ended.
 */
import { showToast } from "@/design-system/toast/toasts";
import { createAttempts } from "@/foundation/http/create-once";
import type {
  CustomerPropertyDefinition,
  NewCustomerPropertyDefinition,
} from "@/services/customer-data/customer-properties.types";
import { createCustomerField } from "@/services/customer-data/fields/customer-properties.update";
import {
  attachToQualification,
  type QualificationOutcome,
} from "@/services/customer-data/fields/qualification-membership";
import { usePendingQualificationFieldsStore } from "@/stores/customer-fields";
import { customerFieldMessages, getQualificationError } from "./customer-field-texts";

/** A suggested field is always the same, wherever it is added. */
const getSuggestionAttempt = createAttempts();

/** Rejects only if no field was created. There is an `outcome` only for a qualification field. */
export async function createFieldInCategory(
  input: NewCustomerPropertyDefinition,
  isForQualification: boolean,
  attempt = getSuggestionAttempt(input.name),
): Promise<{ definition: CustomerPropertyDefinition; outcome?: QualificationOutcome }> {
  if (!isForQualification) return { definition: await createCustomerField(input, attempt) };
  const { beginPending, setPendingDefinitionId, clearPending } = usePendingQualificationFieldsStore.getState();
  // Identifies this call's entry, so overlapping creations, even with the same name, each clear
  // only their own.
  const token = crypto.randomUUID();
  beginPending(token, input.name);
  try {
    const definition = await createCustomerField(input, attempt);
    // The id exists only after the creation, so until then the entry has just the name.
    setPendingDefinitionId(token, definition.id);
    return { definition, ...(await attachToQualification(definition.id)) };
  } finally {
    // Runs after the attach step has settled, and also when a request throws, so no entry is left
    // behind.
    clearPending(token);
  }
}

/**
 * The default covers fields outside the qualification, which have no outcome.
 */
export function showCreationOutcome(outcome: QualificationOutcome = "success"): void {
  if (outcome === "success") showToast({ kind: "success", content: customerFieldMessages.createdToast });
  else showToast({ kind: "error", content: getQualificationError("add", outcome, "added") });
}
