/*
 * Builds the one client for greetings. Each method posts one action and returns the wrapped
 * result, which callers unwrap or inspect for an error.
 */
import { singleton } from "@/foundation/config/singleton";
import { CONFIGURATION_PREFIX_3_6 } from "../configuration-api.constants";
import { createConfigurationClient } from "../create-configuration-client";
import type { Greeting, NewGreeting } from "./greetings.types";

export const greetingsClient = singleton(() => {
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_6);
  return {
    // Without a `page_id` the body is empty, which asks for the first page.
    list: (page_id?: string) =>
      client.post<{ greetings: Greeting[]; next_page_id?: string }>("list_greetings", { json: { page_id } }),
    get: (id: number) => client.post<Greeting>("get_greeting", { json: { id } }),
    // Answers with the id alone, so the stored greeting takes a `get` afterwards.
    create: (json: NewGreeting) => client.post<{ id: number }>("create_greeting", { json }),
    update: (id: number, changes: Partial<NewGreeting>) =>
      client.post<Record<string, never>>("update_greeting", { json: { id, ...changes } }),
    delete: (id: number) => client.post<Record<string, never>>("delete_greeting", { json: { id } }),
  };
});
