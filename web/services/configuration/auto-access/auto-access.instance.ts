/*
 * Wraps the service's actions for the widget's routing rules, all under the 3.6 prefix. A rule's
 * content and its place in the chain are changed by separate methods.
 */
import { singleton } from "@/foundation/config/singleton";
import { CONFIGURATION_PREFIX_3_6 } from "../configuration-api.constants";
import { createConfigurationClient } from "../create-configuration-client";
import type { AutoAccessRule, NewAutoAccessRule } from "./auto-access.types";

export const AutoAccessApi = singleton(() => {
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_6);
  return {
    list: () => client.post<AutoAccessRule[]>("list_auto_accesses", { json: {} }),
    // Returns just the new id, so the list has to be read again to see the stored rule and its
    // links.
    create: (json: NewAutoAccessRule) => client.post<{ id: string }>("add_auto_access", { json }),
    // Takes no `next_id`: moving a rule is left to `reorder`, which posts to the same action.
    update: (json: Omit<AutoAccessRule, "next_id">) => client.post("update_auto_access", { json }),
    delete: ({ id }: Pick<AutoAccessRule, "id">) => client.post("delete_auto_access", { json: { id } }),
    /** Places the rule directly before `next_id`, or last without one. */
    reorder: ({ id, next_id = "" }: Pick<AutoAccessRule, "id" | "next_id">) =>
      client.post("update_auto_access", { json: { id, next_id } }),
  };
});
