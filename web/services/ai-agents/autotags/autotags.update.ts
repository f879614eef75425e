/*
 * Saves a response's tags, first rebasing the user's edits onto the tags stored by now if the
 * opened ones are given. The cache is written last, so a rejected request leaves it alone.
 */
import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { unwrap } from "@/foundation/http/api-client";
import { type AutotagConfig, autotagsClient } from "./autotags.instance";
import { autotagConfigQuery, autotagsQuery } from "./autotags.list";

interface AutotagOptions {
  isNew: boolean;
  /** The response's tags as the user opened them. */
  opened?: string[];
}

export async function saveAutotagConfig(edited: AutotagConfig, { isNew, opened }: AutotagOptions): Promise<void> {
  // Copied, so that replacing the tags doesn't change the caller's object.
  const config = { ...edited };
  if (opened) {
    const configs = await unwrap(autotagsClient().listConfigs());
    // A config that isn't stored counts as having no tags.
    const stored = Object.values(configs).find(({ canned_id }) => canned_id === config.canned_id);
    config.tags = rebaseEdits(opened, config.tags, stored?.tags ?? []);
  }
  await unwrap(isNew ? autotagsClient().addConfig(config) : autotagsClient().setConfig(config));
  autotagConfigQuery.set(config.canned_id, config);
  await autotagsQuery.addId(config.canned_id);
}
