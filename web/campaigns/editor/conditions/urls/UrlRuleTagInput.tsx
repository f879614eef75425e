/*
 * Edits a list of URLs as tags and reports unfinished text along with them, so the owner also has
 * what was typed but not yet entered. Only the number of typed items is kept here; it splits the
 * owner's list back into finished tags and typed text. Capacity and errors are worked out for the
 * finished part.
 */
import { useState } from "react";
import { TagInput } from "@/design-system/tag-input/TagInput";
import { getTagValue, type TagItem } from "@/design-system/tag-input/tag-input.types";
import type { UrlOperator } from "../../../model/campaign-rule";
import { getUrlPlaceholder, URL_OPERATOR_LABELS } from "../rules/rule-options";
import { getUrlCapacity, getUrlTagError, getUrlTagsError, type UrlCounts } from "./url-rules";

interface UrlRuleTagInputProps extends UrlCounts {
  tags: string[];
  operator: UrlOperator;
  /** Having no URL is shown as an error. */
  isRequired: boolean;
  onChange: (tags: string[]) => void;
}

/** The page URLs of one operator. What is being typed counts as the last of them. */
export function UrlRuleTagInput(props: UrlRuleTagInputProps) {
  const { tags, operator, isRequired, totalUrlRulesCount, nonUrlRulesCount, onChange } = props;
  const [typedCount, setTypedCount] = useState(0);
  // With five tags of which one is still being typed, the first four are entered. This relies on
  // the typed ones being last, the order in which `change` puts them.
  const entered = tags.slice(0, tags.length - typedCount);
  // The typed items are taken off the total as well, so that both counts cover the same URLs.
  const { cap, room, isOver, isAtCap, isFull } = getUrlCapacity(entered.length, {
    totalUrlRulesCount: totalUrlRulesCount - typedCount,
    nonUrlRulesCount,
  });
  // Too many URLs outranks the errors of single tags. A missing URL isn't reported while something
  // is being typed.
  const error = isOver
    ? `Too many URLs: this campaign has room for ${cap}`
    : getUrlTagsError(entered, operator, isRequired && typedCount === 0);

  function change(tags: TagItem[], typed: string[] = []) {
    // The count and the list must change together, or the split above would cut at the wrong
    // place. A change of the tags themselves passes no typed items and resets the count to 0.
    setTypedCount(typed.length);
    onChange([...tags.map(getTagValue), ...typed]);
  }

  // The field is disabled only when it is full without a tag of its own; with tags it stays
  // enabled. The validator expects true for a good tag, hence the negated error.
  return (
    <TagInput
      aria-label={`Page URL ${URL_OPERATOR_LABELS[operator]}`}
      addMarginBottom={false}
      tags={entered}
      placeholder={isFull ? undefined : getUrlPlaceholder(operator)}
      description={isAtCap ? "URL limit reached" : undefined}
      isFull={isFull}
      disabled={isFull && entered.length === 0}
      maxTags={room || undefined}
      validator={(tag) => !getUrlTagError(tag, operator)}
      error={Boolean(error)}
      errorMessage={error}
      onChange={(changed) => change(changed)}
      onType={(typed) => change(entered, typed)}
    />
  );
}
