/*
 * Renders a controlled tags field: a picker, a chip for each known selected tag, and chips for
 * suggestions. Nothing is stored here. Picking, removing or accepting a suggestion builds a new
 * array of IDs for `onChange`, and the display changes when the parent passes that array back as
 * `selectedTagIds`.
 */
import { without } from "es-toolkit";
import { TagPicker } from "@/conversation/tags/TagPicker";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Add } from "@/icons/lib/Add";
import type { TicketingTeam, TicketTag } from "@/services/fernholt/help-desk.types";
import styles from "./TicketTagsWithPicker.module.css";
import { ASSIGNED_SUFFIX, buildTicketTagOptions } from "./ticket-tag-options";

interface TicketTagsWithPickerProps {
  tags: readonly TicketTag[];
  teams: readonly TicketingTeam[];
  selectedTeamId: string;
  selectedTagIds: string[];
  onChange: (tagIds: string[]) => void;
  /** Shown while they aren't selected. */
  suggestedTags?: readonly TicketTag[];
}

/** The "Tags" field of the forms that create a ticket. */
export function TicketTagsWithPicker({ onChange, suggestedTags = [], ...sources }: TicketTagsWithPickerProps) {
  // After the rest pattern, `sources` holds just the four inputs of `buildTicketTagOptions`.
  const { tags, selectedTagIds } = sources;
  // Appends, so chips stand in the order of selection. Duplicates aren't checked here; the
  // suggested chips leave out selected IDs beforehand.
  const add = (id: string) => onChange([...selectedTagIds, id]);
  const remove = (id: string) => onChange(without(selectedTagIds, id));
  // A selected ID without a tag gets no chip but stays in the value: with t2 and t9 selected and
  // t9 unknown, t2 alone is shown, and adding t3 reports t2, t9, t3.
  return (
    <DetailsRow label="Tags" isMultiline>
      <div className={styles.tags}>
        <TagPicker
          type="tickets"
          useSimpleTrigger
          prioritizeGroupSuffix={ASSIGNED_SUFFIX}
          tags={buildTicketTagOptions(sources)}
          selectedTags={selectedTagIds}
          onSelect={({ key }) => add(key)}
          onRemove={({ key }) => remove(key)}
        />
        {selectedTagIds
          .flatMap((id) => tags.find(({ ID }) => ID === id) ?? [])
          .map(({ ID, name }) => (
            <Tag key={ID} dismissibleOnHover removeLabel={`Remove ${name}`} onRemove={() => remove(ID)}>
              {name}
            </Tag>
          ))}
        {suggestedTags
          .filter(({ ID }) => !selectedTagIds.includes(ID))
          .map(({ ID, name }) => (
            <Tag
              key={ID}
              kind="gray"
              outline
              mode="interactive"
              rightNode={<Icon source={Add} size="xsmall" />}
              onClick={() => add(ID)}
            >
              {name}
            </Tag>
          ))}
      </div>
    </DetailsRow>
  );
}
