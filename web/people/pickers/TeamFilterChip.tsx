/*
 * Filters a settings list by team through a chip that opens a searchable list. `TeamFilterChip`
 * works with string keys and reports undefined for all teams, and `ChatsTeamFilterPicker`
 * translates between those and numeric chat team ids. A current key that can't be offered is reset
 * through `onChange`, so the list isn't left filtered by a team nobody can see.
 */
import { useEffect, useEffectEvent } from "react";
import { Filter } from "@/design-system/filter/Filter";
import { optionTooltipPlacements } from "@/design-system/filter/option-tooltip-placements";
import { useFilterDisclosure } from "@/design-system/filter/use-filter-disclosure";
import { PickerListPanel } from "@/design-system/picker/PickerListPanel";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { CHATS_ALL_TEAMS_ID } from "@/stores/settings/settings-modals";
import { useChatTeamOptions } from "./use-chat-team-options";

interface TeamFilterChipProps {
  /** The first one stands for all teams. */
  options: PickerOption[];
  currentKey: string;
  onChange: (key: string | undefined) => void;
}

/** The team chip of settings lists. With a single team there is nothing to choose. */
export function TeamFilterChip({ options, currentKey, onChange }: TeamFilterChipProps) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  // The option for all teams counts too, so two options mean a single team and three are the least
  // that offer a choice.
  const isShown = options.length > 2;
  // Falls back to all teams for an unknown key, and also for a known one while the chip is hidden.
  // With the options "all" and "1" and the current key "1", the result is "all", so the filter is
  // cleared.
  const selected = (isShown && options.find(({ key }) => key === currentKey)) || options[0];
  // The chosen team may have been deleted since.
  const isGone = selected?.key !== currentKey;
  // Reads the latest `onChange` without being a dependency, so a parent that passes a new function
  // on each render doesn't rerun the effect.
  const showAll = useEffectEvent(() => onChange(undefined));
  // Has to stay above the early return, both for the order of hooks and because a hidden chip must
  // still reset its filter.
  useEffect(() => {
    if (isGone) showAll();
  }, [isGone]);
  if (!isShown) return null;
  return (
    <Filter
      size="sm"
      label="Team"
      value={selected?.name ?? "No teams available"}
      tooltipContent="Team"
      isPopoverVisible={isOpen}
      onPopoverOpen={setOpen}
      onPopoverClose={setClose}
      popoverContent={
        <PickerListPanel
          listAriaLabel="Team"
          searchPlaceholder="Search team"
          noResultsText="No results found"
          optionTooltipAllowedPlacements={optionTooltipPlacements}
          options={options}
          selectedKeys={selected && [selected.key]}
          onSelect={(chosen) => {
            // An empty selection gives undefined, which stands for all teams.
            onChange(chosen?.[0]?.key);
            setClose();
          }}
        />
      }
    />
  );
}

interface ChatsTeamFilterPickerProps {
  /** A team's id, or `CHATS_ALL_TEAMS_ID`. */
  currentTeam: number;
  onTeamChange: (teamId: number) => void;
}

/** Suspends until the teams are loaded. */
export function ChatsTeamFilterPicker({ currentTeam, onTeamChange }: ChatsTeamFilterPickerProps) {
  const teams = useChatTeamOptions();
  return (
    <TeamFilterChip
      options={[{ key: String(CHATS_ALL_TEAMS_ID), name: "All", icon: UsersGroup }, ...teams]}
      currentKey={String(currentTeam)}
      onChange={(key) => onTeamChange(Number(key ?? CHATS_ALL_TEAMS_ID))}
    />
  );
}
