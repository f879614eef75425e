/*
 * Reads the widget's texts and saves edits to them. A save rebases the edits on the stored texts,
 * sends the phrases that are left and merges them into the cached ones.
 */
import { mapValues } from "es-toolkit";
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CONFIGURATION_API } from "../configuration-api.constants";
import { formsClient } from "./forms.instance";
import type { Phrases, TranslationsRequest } from "./forms.types";

/** The widget's texts of one team and language. */
export const translationsQuery = createEntityQuery<Phrases, TranslationsRequest>({
  // The whole request is part of the key, so each pair of team and language has its own entry.
  getKey: (request) => [CONFIGURATION_API, "translations", "list", request],
  fetch: async (request) => (await unwrap(formsClient().listTranslations(request))).phrases,
  freshness: { staleTime: 15_000 },
});

/** Sends the texts that differ from the opened ones. */
export async function updateTranslations(
  request: TranslationsRequest,
  edited: Phrases,
  opened: Phrases,
): Promise<void> {
  // Stored texts have no surrounding spaces.
  const openedPhrases = mapValues(opened, (text) => text.trim());
  const fetchStored = () => translationsQuery.fetch(request);
  const phrases = (await rebaseUpdate(openedPhrases, edited, fetchStored, request)) as Phrases;
  // Without a difference there is nothing to send or to merge.
  if (Object.keys(phrases).length === 0) return;
  await unwrap(formsClient().updateTranslations({ ...request, phrases }));
  // `phrases` holds the changed texts alone, so they are laid over the cached ones instead of
  // replacing them.
  translationsQuery.update(request, (stored) => ({ ...stored, ...phrases }));
}
