/*
 * Saves a config on the server, then in the cache, and adds its id to the list. A rejected request
 * leaves the cache untouched.
 */
import { unwrap } from "@/foundation/http/api-client";
import { type AutotagConfig, autotagsClient } from "./autotags.instance";
import { autotagConfigQuery, autotagsQuery } from "./autotags.list";

export async function saveAutotagConfig(config: AutotagConfig, { isNew }: { isNew: boolean }): Promise<void> {
  await unwrap(isNew ? autotagsClient().addConfig(config) : autotagsClient().setConfig(config));
  autotagConfigQuery.set(config.canned_id, config);
  await autotagsQuery.addId(config.canned_id);
}
