/*
 * Lets the user narrow the report to some interaction types, from a menu that stays open between
 * clicks. The parent owns the selection: each click computes the next one and hands it to
 * onChange, and only the menu's visibility is kept here. An empty selection stands for all types.
 */
import { useState } from "react";
import {
  CAMPAIGN_INTERACTION_TYPES,
  CAMPAIGN_INTERACTIONS,
  type CampaignInteractionType,
} from "@/campaigns/data/campaign-interactions";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { FilterTag } from "@/design-system/filter/FilterTag";
import { FilterTooltip } from "@/design-system/filter/FilterTooltip";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { toggleInteractionType } from "./campaign-figures";

const LABEL = "Interaction";
const ALL = "all";

interface InteractionTypeFilterProps {
  /** None means all. */
  value: CampaignInteractionType[];
  onChange: (types: CampaignInteractionType[]) => void;
}

export function InteractionTypeFilter({ value, onChange }: InteractionTypeFilterProps) {
  const [isOpen, setIsOpen] = useState(false);
  // A list with every type means the same as an empty one, so both tick "All" and no single type.
  const chosen = value.length === CAMPAIGN_INTERACTION_TYPES.length ? [] : value;
  // The tag shows the first label and the count; from two labels on, a tooltip lists them.
  const labels = chosen.map((type) => CAMPAIGN_INTERACTIONS[type].action);
  const options = CAMPAIGN_INTERACTION_TYPES.map((type) => {
    const { action, icon } = CAMPAIGN_INTERACTIONS[type];
    return {
      key: type,
      element: <ListItem leftNode={<Icon source={icon} />}>{action}</ListItem>,
      // Toggles from the raw value, not from chosen: the toggle itself handles a full list.
      onClick: () => onChange(toggleInteractionType(value, type)),
    };
  });
  // "All" is ticked when nothing is chosen, and clicking it sends the empty list that means all.
  return (
    <ActionMenu
      portal
      keepOpenOnClick
      placement="bottom-start"
      aria-label={LABEL}
      visible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      selectedOptions={chosen.length > 0 ? chosen : [ALL]}
      options={[{ key: ALL, element: <ListItem>All</ListItem>, onClick: () => onChange([]) }, ...options]}
      triggerRenderer={
        <FilterTag
          size="sm"
          kind="primary"
          label={LABEL}
          value={labels[0] ?? "All"}
          totalOptions={labels.length}
          tooltipContent={labels.length > 1 ? <FilterTooltip label={LABEL} values={labels} /> : undefined}
          isOpen={isOpen}
        />
      }
    />
  );
}
