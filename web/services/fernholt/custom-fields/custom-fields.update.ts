/*
 * Creates, changes and deletes custom ticket fields, and passes each successful result on to the
 * cached collection.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { customFieldsClient, type TicketFieldChanges } from "./custom-fields.instance";
import { customFieldQuery, ticketFields } from "./custom-fields.list";

const createField = createListedOnce(ticketFields.list, {
  create: (field: TicketFieldChanges) => unwrap(customFieldsClient().create(field)),
  // Name and type must both match: a date field "Size" isn't taken for a requested single-choice
  // field "Size".
  isRequested: (made, { displayName, type }) => made.displayName === displayName && made.type === type,
  update: ({ ID }, field) => unwrap(customFieldsClient().update(ID, field)),
});

export const useCreateTicketField = createMutationHook({ mutationFn: createField, onSuccess: ticketFields.add });

interface FieldUpdate {
  customFieldID: string;
  update: TicketFieldChanges;
  opened?: TicketFieldChanges;
}

export const useUpdateCustomField = createMutationHook({
  // The rebase is awaited while the arguments are evaluated, so the update is sent after it has
  // finished, and not at all if it rejects.
  mutationFn: async ({ customFieldID, update, opened }: FieldUpdate) =>
    unwrap(customFieldsClient().update(customFieldID, await customFieldQuery.rebase(customFieldID, update, opened))),
  // Replaces the record alone; the list holds only IDs, which an update doesn't change.
  onSuccess: (field, { customFieldID }) => customFieldQuery.set(customFieldID, field),
});

/**
 * A failed deletion throws before the cache is touched, so the field stays listed.
 */
export async function deleteTicketField(id: string): Promise<void> {
  await unwrapDeletion(customFieldsClient().delete(id));
  ticketFields.remove(id);
}
