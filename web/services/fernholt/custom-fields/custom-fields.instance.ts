import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import type { TicketField } from "../help-desk.types";

export type TicketFieldChanges = Partial<Omit<TicketField, "ID" | "updatedAt">>;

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
