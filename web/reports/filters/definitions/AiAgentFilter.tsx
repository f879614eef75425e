/*
 * Offers the AI agents of the report directory as a chip with several choices. The agents arrive
 * from a hook, become list options with name and avatar, and go to ListChip, which shows a
 * skeleton until they are there. What the user applies travels back through `onChange` as a list
 * of `platform_bot_id` values.
 */
import { useMemo } from "react";
import { FilterListItem } from "@/design-system/filter/FilterListItem";
import type { ReportFilterDefinition, ReportFilterProps } from "@/design-system/report-filter/report-filter.types";
import { AiAgent } from "@/icons/lib/AiAgent";
import { getAiAgentAvatarProps } from "@/people/AiAgentAvatar";
import { useReportAiAgents } from "../../directories/use-directory-list";
import { ListChip } from "./ListChip";

function AiAgentChip({ value, onChange, ...chip }: ReportFilterProps<string[]>) {
  const agents = useReportAiAgents();
  // `toSorted` sorts a copy, so the list that the hook returned keeps its order.
  const options = useMemo(
    () =>
      agents
        ?.toSorted((a, b) => a.name.localeCompare(b.name))
        .map((agent) => ({
          key: agent.platform_bot_id,
          name: agent.name,
          customElement: {
            listItemBody: (
              <FilterListItem text={agent.name} avatar={{ ...getAiAgentAvatarProps(agent), size: "2xs" }} />
            ),
          },
        })),
    [agents],
  );
  return (
    <ListChip
      chip={chip}
      options={options}
      selected={value.value}
      selectAllOptionText="Select all"
      onApply={({ items }) => onChange({ value: items })}
    />
  );
}

export const AiAgentFilter: ReportFilterDefinition<string[]> = {
  key: "aiAgent",
  label: "AI Agent",
  icon: AiAgent,
  component: AiAgentChip,
};
