/*
 * Runs the form that adds a customer field, in two steps that can end differently. A submit
 * creates the definition and tries to place it in its category; the caller is told of the new
 * field either way, but of success only when nothing is left to retry. After a transient failure
 * the definition stays in state, so the retry attaches that one instead of creating another.
 */
import { useRef, useState } from "react";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { attachToQualification } from "@/services/customer-data/fields/qualification-membership";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { createFieldInCategory, showCreationOutcome } from "./create-field";
import { customerFieldMessages, getFieldErrors, getFieldRequestError } from "./customer-field-texts";
import {
  buildCustomerFieldSchema,
  buildNewDefinition,
  type CustomerFieldFormValues,
  getEmptyFieldValues,
} from "./field-form-values";

interface CreateFieldFormOptions {
  qualificationDefaultChecked?: boolean;
  /** The field exists, whatever became of its category. */
  onCreated: (definition: CustomerPropertyDefinition, isInQualification: boolean) => void;
  /** Nothing is left to retry. */
  onSuccess: () => void;
}

export type CreateFieldForm = ReturnType<typeof useCreateFieldForm>;

/** Creates a field and then adds it to the qualification. If only the second step fails, only that one is retried. */
export function useCreateFieldForm({
  qualificationDefaultChecked = false,
  onCreated,
  onSuccess,
}: CreateFieldFormOptions) {
  const { isAvailable } = usePropertyQualification();
  const { data: definitions } = customerPropertyDefinitionsQuery.useQuery();
  /** From before the first attempt, which may have made the field unnoticed. */
  const existing = useRef(definitions);
  // Set once the query has data and kept from then on, so a name added by an earlier attempt isn't
  // reported as taken when the form is sent again. Until there is data the list is empty, and a
  // duplicate shows up only as the service's 409.
  existing.current ??= definitions;
  const [saved] = useState(() => getEmptyFieldValues(qualificationDefaultChecked));
  const form = useSchemaForm({ schema: buildCustomerFieldSchema(existing.current ?? []), saved });
  const [pendingQualification, setPendingQualification] = useState<CustomerPropertyDefinition>();
  // `onDone` runs before the render that would show the state above.
  const needsRetry = useRef(false);
  const retry = useAsyncAction();
  // One ref for all submits of this form, so anything stored in it during one attempt is still
  // there for the next.
  const attempt = useRef<unknown>(undefined);

  async function onSubmit(values: CustomerFieldFormValues): Promise<void> {
    const { definition, outcome } = await createFieldInCategory(
      buildNewDefinition(values),
      values.addToQualification && isAvailable,
      attempt,
    );
    onCreated(definition, outcome === "success");
    showCreationOutcome(outcome);
    // Any outcome but a transient one counts as finished, even a failure such as a reached limit,
    // so `onDone` then calls `onSuccess`.
    needsRetry.current = outcome === "transient";
    if (needsRetry.current) setPendingQualification(definition);
  }

  function onDone(): void {
    if (!needsRetry.current) onSuccess();
  }

  async function retryQualification(): Promise<void> {
    if (!pendingQualification) return;
    // Another transient outcome sets the ref again, so `onDone` does nothing and the pending
    // definition stays available for one more try.
    const isDone = await retry.run(async () => {
      const { outcome } = await attachToQualification(pendingQualification.id);
      showCreationOutcome(outcome);
      needsRetry.current = outcome === "transient";
    });
    if (isDone) onDone();
  }

  return {
    /** For `FormModal` or `SettingsForm`. */
    formProps: {
      form,
      onSubmit,
      onDone,
      getFieldErrors,
      successMessage: "",
      errorMessage: (error: unknown) => getFieldRequestError(error, customerFieldMessages.createError),
    },
    pendingQualification,
    retryQualification,
    isRetryingQualification: retry.isPending,
  };
}
