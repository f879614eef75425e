import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter } from "@/design-system/multi-select-filter/MultiSelectFilter";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { useTicketTeamsPickerItems } from "@/people/pickers/use-ticket-teams-picker-items";
import { useGetAgentAssignedTicketTeams } from "@/services/fernholt/teams/use-get-agent-assigned-ticket-teams";
import { TicketFilterId } from "../ticket-filter-keys";
import { ticketFilterLooks } from "../ticket-filter-labels";
import { useTicketFilterData } from "../use-ticket-filter-data";
import { useTicketFilters } from "../use-ticket-filters";
import { type ListCondition, type ListFilterId, listConditions } from "./list-conditions";

export type ChipDisclosure = Required<Pick<FilterCallbacks<never>, "isOpen" | "onOpen" | "onCancel">>;

type ListChipProps = ChipDisclosure & { id: ListFilterId };

/** The chip of a condition whose values are chosen from a list. Only the Team chip waits for the teams. */
export function TicketListFilterChip(props: ListChipProps) {
  return props.id === TicketFilterId.Team ? <TeamChip {...props} /> : <ListChip {...props} />;
}

function TeamChip(props: ListChipProps) {
  const { teams } = useGetAgentAssignedTicketTeams();
  return <ListChip {...props} teamOptions={useTicketTeamsPickerItems({ teams, includeMyTeamsOption: true })} />;
}

function ListChip({ id, teamOptions = [], ...disclosure }: ListChipProps & { teamOptions?: PickerOption[] }) {
  const { filters, setFilter } = useTicketFilters();
  const data = useTicketFilterData();
  const condition: ListCondition = listConditions[id]({ filters, setFilter, data, teamOptions });
  const { options, keys, apply, searchPlaceholder, exclusiveKeys, records } = condition;
  const { name, icon } = ticketFilterLooks[id];
  const findName = (key: string) =>
    (options.find((option) => option.key === key) ?? records?.find((record) => record.ID === key))?.name;
  const getMissingName = () => (data.displayLoadingState ? "…" : "Deleted");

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
        disclosure.onCancel();
      }}
    />
  );
}
