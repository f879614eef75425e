import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { createListQuery } from "@/foundation/query/resource";
import { createFernholtClient } from "../create-fernholt-client";
import { createRecordQuery } from "../create-record-query";
import { FERNHOLT_API } from "../fernholt-api.constants";
import type { TicketField } from "../help-desk.types";

export type TicketFieldChanges = Partial<Omit<TicketField, "ID" | "updatedAt">>;

export const customFieldsKeys = {
  list: [FERNHOLT_API, "custom-fields"],
  get: (id: string | null) => [FERNHOLT_API, "custom-fields", id],
};

export const customFieldsClient = singleton(() => {
  const client = createFernholtClient("customFields");
  return {
    list: () => client.get<TicketField[]>(""),
    get: (id: string) => client.get<TicketField>(pathSegment(id)),
    create: (json: TicketFieldChanges) => client.post<TicketField>("", { json }),
    update: (id: string, json: TicketFieldChanges) => client.patch<TicketField>(pathSegment(id), { json }),
    delete: (id: string) => client.delete<string>(pathSegment(id), { responseType: "text" }),
  };
});

export const customFieldQuery = createRecordQuery<TicketField>({
  getKey: customFieldsKeys.get,
  fetch: (id) => unwrap(customFieldsClient().get(id)),
});

/** The fields that the business has added to its tickets. No push tells of their changes. */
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
