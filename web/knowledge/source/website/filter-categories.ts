/*
 * Filters categories by a search text and counts the pages that are left. A narrowed category gets
 * a new `document_count`, because the counter adds up that field and doesn't look at `documents`.
 */
import { sumBy } from "es-toolkit";
import type { SourceCategory } from "@/services/knowledge/knowledge.types";
import { getDisplayName } from "./get-display-name";

/** A category whose name matches stays whole; of the others the matching documents stay. */
export function filterCategories(categories: readonly SourceCategory[], query: string): SourceCategory[] {
  // A blank query becomes "", which each text includes, so all categories come back whole.
  const term = query.trim().toLowerCase();
  // Tests both spellings, so "gift-cards" and "gift cards" find the same name.
  const matches = ({ name }: { name: string }) =>
    [name, getDisplayName(name)].some((text) => text.toLowerCase().includes(term));
  // `flatMap` adds a single object as it is and drops an empty array, which removes categories
  // without a match.
  return categories.flatMap((category) => {
    if (matches(category)) return category;
    const documents = category.documents.filter(matches);
    return documents.length > 0 ? { ...category, documents, document_count: documents.length } : [];
  });
}

export const countDocuments = (categories: readonly SourceCategory[]): number =>
  sumBy(categories, ({ document_count }) => document_count);
