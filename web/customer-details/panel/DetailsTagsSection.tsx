/*
 * Shows the tags that are set, a picker to change them, and suggestions that are added with one
 * click. It keeps no state: picks, removals and suggestion clicks go to the caller's handlers, and
 * the change shows once new selectedTags come back. While a message says why tags are blocked, the
 * picker is disabled and wrapped in a tooltip with that message.
 */
import { TagPicker } from "@/conversation/tags/TagPicker";
import type { TagOption, TagPickerType } from "@/conversation/tags/tag-options";
import { Badge } from "@/design-system/badge/Badge";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Add } from "@/icons/lib/Add";
import styles from "./DetailsCards.module.css";
import { DraggableDetailsCard } from "./DraggableDetailsCard";

const MOST_SUGGESTIONS = 10;

interface DetailsTagsSectionProps {
  type: TagPickerType;
  label: string;
  /** The keys of the tags that are set. */
  selectedTags: string[];
  /**
   * The picker's options; a tag that is set may be absent from them.
   */
  availableTagsForGroup: TagOption[];
  handleSelectTag: (tag: TagOption) => void;
  handleRemoveTag: (tag: TagOption) => void;
  onPickerOpen?: () => void;
  /** The key of the tag whose request is running. */
  processingTag?: string | null;
  isLoading: boolean;
  /** Why the tags can't be changed; empty when they can. */
  blockedMessage?: string;
  /**
   * Names that are compared with the keys in selectedTags, so a suggestion vanishes once its tag
   * is set.
   */
  tagSuggestions?: string[];
  prioritizeGroupSuffix?: string;
}

/** The tags card of a chat or ticket. */
export function DetailsTagsSection({
  type,
  label,
  selectedTags,
  availableTagsForGroup,
  handleSelectTag,
  handleRemoveTag,
  onPickerOpen,
  processingTag,
  isLoading,
  blockedMessage,
  tagSuggestions = [],
  prioritizeGroupSuffix,
}: DetailsTagsSectionProps) {
  // Drops the set tags before cutting to the limit: of 15 suggestions with 3 already set, 12
  // remain and 10 show. The other way round, set tags would take up places.
  const suggestions = tagSuggestions.filter((name) => !selectedTags.includes(name)).slice(0, MOST_SUGGESTIONS);
  // Matches by key for set tags and by name for suggestions, so the spinner shows on whichever of
  // them has the running request.
  const renderSpinner = (key: string) => (key === processingTag ? <Loader size="sm" /> : undefined);
  // Built once, because it appears either on its own or as the trigger of the tooltip.
  const picker = (
    <TagPicker
      tags={availableTagsForGroup}
      onSelect={handleSelectTag}
      onRemove={handleRemoveTag}
      onOpen={onPickerOpen}
      disabled={Boolean(blockedMessage)}
      {...{ type, selectedTags, prioritizeGroupSuffix, isLoading }}
    />
  );
  // The visible label is an element with a count badge, so the toggle gets the plain text as its
  // accessible name.
  return (
    <DraggableDetailsCard
      toggleAriaLabel={label}
      label={
        <span className={styles["tags-label"]}>
          <Text bold>{label}</Text>
          {selectedTags.length > 0 && <Badge kind="tertiary" count={selectedTags.length} />}
        </span>
      }
    >
      <div id="details-tags" className={styles.tags}>
        {blockedMessage ? (
          <Tooltip kind="invert" placement="left" portal triggerRenderer={picker}>
            {blockedMessage}
          </Tooltip>
        ) : (
          picker
        )}
        {selectedTags.map((key) => {
          // A set tag that isn't among the options still shows, with its key as the text, and can
          // be removed like the others.
          const tag = availableTagsForGroup.find((option) => option.key === key) ?? { key, element: key };
          // The tag whose request is running gets no remove handler, so it can't be removed a
          // second time meanwhile. The others keep theirs unless tags are loading or blocked,
          // which disables them.
          return (
            <Tag
              key={key}
              disabled={isLoading || Boolean(blockedMessage)}
              dismissibleOnHover
              rightNode={renderSpinner(key)}
              removeLabel={`Remove ${tag.element}`}
              onRemove={key === processingTag ? undefined : () => handleRemoveTag(tag)}
            >
              {tag.element}
            </Tag>
          );
        })}
        {suggestions.map((name) => (
          <Tooltip
            key={name}
            kind="invert"
            placement="top"
            hoverOnDelay={400}
            portal
            triggerRenderer={
              <Tag
                kind="gray"
                outline
                mode="interactive"
                rightNode={
                  <>
                    {renderSpinner(name)}
                    <Icon source={Add} size="xsmall" />
                  </>
                }
                onClick={() => handleSelectTag({ key: name, element: name, suggested: true })}
              >
                {name}
              </Tag>
            }
          >
            Add suggested tag
          </Tooltip>
        ))}
      </div>
    </DraggableDetailsCard>
  );
}
