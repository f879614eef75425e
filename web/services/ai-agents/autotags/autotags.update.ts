import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { unwrap } from "@/foundation/http/api-client";
import { type AutotagConfig, autotagsClient } from "./autotags.instance";
import { autotagConfigQuery, autotagsQuery } from "./autotags.list";

/** What a user's edit of a response's tags makes of those that it has by now. */
export async function rebaseAutotags(cannedId: string, read: string[], edited: string[]): Promise<string[]> {
  const configs = await unwrap(autotagsClient().listConfigs());
  const stored = Object.values(configs).find(({ canned_id }) => canned_id === cannedId);
  return rebaseEdits(read, edited, stored?.tags ?? []);
}

export async function saveAutotagConfig(config: AutotagConfig, { isNew }: { isNew: boolean }): Promise<void> {
  await unwrap(isNew ? autotagsClient().addConfig(config) : autotagsClient().setConfig(config));
  autotagConfigQuery.set(config.canned_id, config);
  await autotagsQuery.addId(config.canned_id);
}
