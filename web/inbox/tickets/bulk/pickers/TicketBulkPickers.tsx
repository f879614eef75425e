/*
 * Lays out the pickers for status, priority, team, teammate and tags, either as a row of buttons
 * or as labelled fields. It loads the options itself but holds no choices: `values` come in from
 * the bar, and each change goes back through `onPickerChange`, where an empty value clears the
 * picker. Nothing is sent to the tickets from here.
 */
import { type ReactNode, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { People } from "@/icons/lib/People";
import { buildAgentOptions, isAssignableAgent } from "@/people/pickers/agent-options";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { groupTagsByTeam } from "../../filters/chips/chip-options";
import { ticketPriorityOptions, ticketStatusOptions } from "../../properties/property-options";
import type { BulkBar } from "../use-bulk-bar";
import { BulkOptionMenu, BulkSearchPicker } from "./BulkPickerControls";
import styles from "./TicketBulkPickers.module.css";

interface TicketBulkPickersProps extends Pick<BulkBar, "isPending" | "values" | "onPickerChange"> {
  /** Stacks the pickers as labelled fields. */
  showLabels?: boolean;
}

export function TicketBulkPickers({ isPending, values, onPickerChange, showLabels = false }: TicketBulkPickersProps) {
  // Used twice: for the team picker, which is left out unless there are at least two teams to
  // choose from, and for grouping the tags.
  const teams = ticketingTeams.useAll();
  const tags = ticketTags.useAll();
  const agents = useFernholtAgents();
  // Undefined until the query has data, after which the agent options are built again.
  const currentAgentId = fernholtAgentQuery.useQuery(ME).data?.ID;
  const tagOptions = useMemo(() => groupTagsByTeam(tags, teams), [tags, teams]);
  // Only assignable agents are offered. The extra unassigned entry is a choice of its own, unlike
  // a cleared picker, which leaves the assignee alone.
  const agentOptions = useMemo(
    () => buildAgentOptions(agents.filter(isAssignableAgent), currentAgentId, { includeUnassigned: true }),
    [agents, currentAgentId],
  );
  // While a bulk run is pending, the pickers are all disabled, so the values can't change under
  // it.
  const control = { disabled: isPending, isField: showLabels };

  // The visible caption can differ from the picker's own label, as in "Assign team" and "Set
  // team". Without `showLabels` the picker is returned bare and only its own label names it.
  const withLabel = (label: string, picker: ReactNode) =>
    showLabels ? (
      <fieldset className={styles.labelled}>
        <Text as="legend" size="sm" bold className={styles.label}>
          {label}
        </Text>
        {picker}
      </fieldset>
    ) : (
      picker
    );
  // Limited to the keys that hold a single string, which is what `BulkOptionMenu` expects. Tags
  // are a list, and the teammate needs a search.
  const menuOf = (key: "status" | "priority" | "team") => ({
    ...control,
    value: values[key],
    onChange: (value: string) => onPickerChange(key, value),
  });

  // `BulkOptionMenu` turns a second click on the selected option into an empty string itself.
  // `BulkSearchPicker` just reports the clicked key in single mode, so the teammate picker makes
  // that comparison in its `onChange` below.
  return (
    <div className={classNames(styles["ticket-bulk-actions__pickers"], showLabels && styles.stacked)}>
      {withLabel(
        "Set status",
        <BulkOptionMenu {...menuOf("status")} label="Set status" options={ticketStatusOptions} />,
      )}
      {withLabel(
        "Set priority",
        <BulkOptionMenu {...menuOf("priority")} label="Set priority" options={ticketPriorityOptions} />,
      )}
      {teams.length > 1 &&
        withLabel(
          "Assign team",
          <BulkOptionMenu
            {...menuOf("team")}
            label="Set team"
            options={teams.map(({ ID, name }) => ({ key: ID, name, icon: People }))}
          />,
        )}
      {withLabel(
        "Assign teammate",
        <BulkSearchPicker
          {...control}
          mode="single"
          label="Set teammate"
          searchPlaceholder="Search teammate"
          options={agentOptions}
          selectedKeys={values.agent ? [values.agent] : []}
          onChange={([key = ""]) => onPickerChange("agent", key === values.agent ? "" : key)}
        />,
      )}
      {withLabel(
        "Assign tag",
        <BulkSearchPicker
          {...control}
          mode="multi"
          label="Set tags"
          searchPlaceholder="Search tags"
          options={tagOptions}
          selectedKeys={values.tags ?? []}
          onChange={(keys) => onPickerChange("tags", keys)}
        />,
      )}
    </div>
  );
}
