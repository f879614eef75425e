import { TagInput } from "@/design-system/tag-input/TagInput";
import { getTagValue } from "@/design-system/tag-input/tag-input.types";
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

/** The page URLs of one operator. */
export function UrlRuleTagInput({ tags, operator, isRequired, onChange, ...counts }: UrlRuleTagInputProps) {
  const { cap, room, isOver, isAtCap, isFull } = getUrlCapacity(tags.length, counts);
  const error = isOver
    ? `Too many URLs: this campaign has room for ${cap}`
    : getUrlTagsError(tags, operator, isRequired);
  return (
    <TagInput
      aria-label={`Page URL ${URL_OPERATOR_LABELS[operator]}`}
      addMarginBottom={false}
      tags={tags}
      placeholder={isFull ? undefined : getUrlPlaceholder(operator)}
      description={isAtCap ? "URL limit reached" : undefined}
      isFull={isFull}
      disabled={isFull && tags.length === 0}
      maxTags={room || undefined}
      validator={(tag) => !getUrlTagError(tag, operator)}
      error={Boolean(error)}
      errorMessage={error}
      onChange={(changed) => onChange(changed.map(getTagValue))}
    />
  );
}
