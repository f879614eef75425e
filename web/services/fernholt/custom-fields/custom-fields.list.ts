import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { createRecordQuery } from "../create-record-query";
import type { TicketField } from "../help-desk.types";
import { customFieldsClient } from "./custom-fields.instance";
import { customFieldsKeys } from "./custom-fields.keys";

export const customFieldQuery = createRecordQuery<TicketField>({
  getKey: customFieldsKeys.get,
  fetch: (id) => unwrap(customFieldsClient().get(id)),
});

/** The custom ticket fields. Changes to them aren't pushed. */
export const customFieldsQuery = createListQuery({
  key: customFieldsKeys.list,
  fetch: () => unwrap(customFieldsClient().list()),
  getId: (field) => field.ID,
  setEntity: customFieldQuery.set,
});

export async function addCustomField(field: TicketField): Promise<void> {
  customFieldQuery.set(field.ID, field);
  await customFieldsQuery.addId(field.ID);
}

export function removeCustomField(id: string): void {
  customFieldsQuery.removeId(id);
  customFieldQuery.remove(id);
}
