/*
 * Shows one filter condition as a chip with a list to choose from, and writes each new choice back
 * to the filters. The condition object looked up by id supplies the chosen keys, the options and
 * the write; ListChip adds names, the disabled state and the error state around it. For the Team
 * condition, TeamChip first builds the team options and hands them to ListChip. The choice itself
 * lives in the filters that useTicketFilters returns, so the chip holds no copy of it.
 */
import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter } from "@/design-system/multi-select-filter/MultiSelectFilter";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { useTicketTeamsPickerItems } from "@/people/pickers/use-ticket-teams-picker-items";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { useGetAgentAssignedTicketTeams } from "@/services/fernholt/teams/use-get-agent-assigned-ticket-teams";
import { ASKING_AGENT } from "@/services/fernholt/tickets/ticket-filters.types";
import { type ListCondition, type ListFilterId, ticketConditions } from "../ticket-conditions";
import { TicketFilterId } from "../ticket-filter-keys";
import { useTicketFilterData } from "../use-ticket-filter-data";
import { useTicketFilters } from "../use-ticket-filters";

/**
 * All three are required, so the open state is held by whoever renders the chip and not by the
 * chip.
 */
export type ChipDisclosure = Required<Pick<FilterCallbacks<never>, "isOpen" | "onOpen" | "onCancel">>;

type ListChipProps = ChipDisclosure & { id: ListFilterId };

/** The chip of a condition whose values are chosen from a list. Only the Team chip waits for the teams. */
export function TicketListFilterChip(props: ListChipProps) {
  return props.id === TicketFilterId.Team ? <TeamChip {...props} /> : <ListChip {...props} />;
}

function TeamChip(props: ListChipProps) {
  const chosen = ticketConditions[TicketFilterId.Team].getKeys(useTicketFilters().filters);
  const { ids, teams: own } = useGetAgentAssignedTicketTeams();
  // A chosen team that the agent isn't assigned to still needs an option, or it couldn't be
  // unchosen. With ids [A, B] and chosen [B, C], others is [C] and the list offers A, B and C.
  const others = ticketingTeams.useAll().filter(({ ID }) => chosen.includes(ID) && !ids.includes(ID));
  const teamOptions = useTicketTeamsPickerItems({ teams: [...own, ...others], includeMyTeamsOption: true });
  return <ListChip {...props} teamOptions={teamOptions} />;
}

function ListChip({ id, teamOptions = [], ...disclosure }: ListChipProps & { teamOptions?: PickerOption[] }) {
  const { filters, setFilter } = useTicketFilters();
  const data = useTicketFilterData();
  const condition: ListCondition = ticketConditions[id];
  const { name, icon, exclusiveKeys = [], searchPlaceholder } = condition;
  const keys = condition.getKeys(filters).map((key) => (key === ASKING_AGENT ? (data.currentAgentId ?? key) : key));
  const records = condition.records && data[condition.records];
  const disabled = condition.disablesOthers && keys.some((key) => exclusiveKeys.includes(key));
  // Headers and exclusive keys are passed through unchanged: an exclusive key has to stay
  // clickable, because unchoosing it is what enables the others again.
  const options = condition
    .getOptions({ ...data, teamOptions }, keys)
    .map((option) => (option.groupHeader || exclusiveKeys.includes(option.key) ? option : { ...option, disabled }));
  // Options come first, then the records, so a chosen key that the list doesn't offer can still be
  // named.
  const findName = (key: string) =>
    (options.find((option) => option.key === key) ?? records?.find((record) => record.ID === key))?.name;
  // Used just for conditions with records. While data loads, an unknown key isn't yet a deleted
  // one, which is also why hasError waits for the loading to end.
  const getMissingName = () => (data.displayLoadingState ? "…" : "Deleted");
  const apply = (chosen: string[]) => condition.apply(setFilter, chosen);

  return (
    <MultiSelectFilter
      {...disclosure}
      filterName={name}
      icon={icon}
      showLabel={false}
      tooltipMode="always"
      operators={[]}
      initialValue={{ operator: ListFilterOperator.Any, items: keys }}
      listItems={options}
      exclusiveKeys={exclusiveKeys}
      showSearch={searchPlaceholder !== undefined}
      searchPlaceholder={searchPlaceholder}
      labelResolver={(key) => findName(key) ?? (records ? getMissingName() : key)}
      hasError={records !== undefined && !data.displayLoadingState && keys.some((key) => findName(key) === undefined)}
      onApply={({ items }) => apply(items)}
      onRemove={() => {
        apply([]);
        // An open chip may stay while nothing is chosen, so clearing the choice isn't enough to
        // close it.
        disclosure.onCancel();
      }}
    />
  );
}
