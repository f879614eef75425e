import { ChartLegendFilter } from "../charts/legend/ChartLegendFilter";
import { useReportDirectory } from "./report-directory";

interface LegendFilterProps {
  /** One of a request's filters. Only a list of `values` is shown. */
  filter?: { values?: readonly (number | string)[]; exists?: boolean };
}

type Named = readonly { id: number | string; name: string }[];

function NamesLegendFilter({ filter, known, missing }: LegendFilterProps & { known?: Named; missing: string }) {
  if (!filter) return null;
  // An empty directory has failed to load, which doesn't mean that everybody was removed.
  const getName = (id: string) => known?.find((one) => String(one.id) === id)?.name ?? (known?.length ? missing : id);
  return <ChartLegendFilter loading={!known} values={filter.values?.map(String).map(getName)} />;
}

export function TeamLegendFilter({ filter }: LegendFilterProps) {
  return <NamesLegendFilter filter={filter} known={useReportDirectory().teams} missing="Removed team" />;
}

/** A request's agents include the chosen AI agents, which are bots. */
export function TeammateLegendFilter({ filter }: LegendFilterProps) {
  const { teammates, bots } = useReportDirectory();
  const known = teammates && bots && (teammates.length > 0 ? [...teammates, ...bots] : []);
  return <NamesLegendFilter filter={filter} known={known} missing="Removed teammate" />;
}
