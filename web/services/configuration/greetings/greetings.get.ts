import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CONFIGURATION_API, CONFIGURATION_PREFIX_3_6 } from "../configuration-api.constants";
import { createConfigurationClient } from "../create-configuration-client";
import type { Greeting, NewGreeting } from "./greetings.types";

export const greetingsClient = singleton(() => {
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_6);
  return {
    list: (page_id?: string) =>
      client.post<{ greetings: Greeting[]; next_page_id?: string }>("list_greetings", { json: { page_id } }),
    get: (id: number) => client.post<Greeting>("get_greeting", { json: { id } }),
    create: (json: NewGreeting) => client.post<{ id: number }>("create_greeting", { json }),
    update: (id: number, changes: Partial<NewGreeting>) =>
      client.post<Record<string, never>>("update_greeting", { json: { id, ...changes } }),
    delete: (id: number) => client.post<Record<string, never>>("delete_greeting", { json: { id } }),
  };
});

export const greetingsKeys = {
  list: [CONFIGURATION_API, "greetings"],
  get: (id: number | null) => [CONFIGURATION_API, "greetings", id],
};

export const greetingQuery = createEntityQuery<Greeting, number>({
  getKey: greetingsKeys.get,
  fetch: (id) => unwrap(greetingsClient().get(id)),
});
