/*
 * Two tables of domains, one for those already trusted and one for those detected by the chat
 * widget. Both spread the same table props and start with the same domain column, then add columns
 * of their own. Neither changes any data: the row buttons pass the domain name to the parent's
 * callback.
 */
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Table } from "@/design-system/table/Table";
import { SortDirection, type TableColumn } from "@/design-system/table/table.types";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { useCachedEntities } from "@/foundation/query/hooks";
import { Delete } from "@/icons/lib/Delete";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { DETECTION_DAYS } from "@/services/configuration/trusted-domains/trusted-domains.list";
import type { TrustedDomain } from "@/services/configuration/trusted-domains/trusted-domains.types";
import styles from "../Security.module.css";

/**
 * The one field both tables share, so DOMAIN_COLUMN and getRowId work for full TrustedDomain rows
 * as well as for bare detected names.
 */
type Row = Pick<TrustedDomain, "domain">;

export const DETECTED_EXPLANATION = `Domains show up here when your chat widget has loaded on them in the last ${DETECTION_DAYS} days.`;

/**
 * `as const` keeps values such as "large" as literal types; widened to string, they could no
 * longer be matched against a fixed set of sizes when spread into Table.
 */
const TABLE_PROPS = {
  size: "large",
  // The domain is the row's identity, so it must be unique within a table.
  getRowId: ({ domain }: Row) => domain,
  virtualization: { tableHeight: "100%" },
  disableUnsortedSortingOption: true,
} as const;

const DOMAIN_COLUMN: TableColumn<Row> = {
  key: "domain",
  header: "Domain",
  size: 300,
  fullWidth: true,
  sortable: true,
  sortValue: ({ domain }) => domain,
  renderCell: ({ domain }) => <OverflowTooltipText text={domain} />,
};

export function TrustedDomainsTable({
  domains,
  onDelete,
}: {
  domains: TrustedDomain[];
  onDelete: (domain: string) => void;
}) {
  // Read with useQuery rather than a suspense query, so the domains show without waiting for the
  // agents.
  const agents = useCachedEntities<ConfigurationAgent>(agentsQuery.useQuery().data, agentsKeys.get);
  const columns: TableColumn<TrustedDomain>[] = [
    DOMAIN_COLUMN,
    {
      key: "added_by",
      header: "Added by",
      size: 200,
      // While the agents load, or if no agent has this id, the cell shows the raw `added_by`
      // value, and "-" when that is null or undefined.
      renderCell({ added_by }) {
        const agent = agents.find(({ id }) => id === added_by);
        return agent ? (
          <DisplayTeammate name={agent.name} avatar={agent.avatar} nameSize="sm" />
        ) : (
          <OverflowTooltipText text={added_by ?? "-"} />
        );
      },
    },
    {
      key: "created_at",
      header: "Date added",
      size: 180,
      sortable: true,
      // Sorts by the stored value, not by the formatted date in the cell, whose text wouldn't sort
      // in time order. The table opens with the newest domain first.
      sortValue: ({ created_at }) => created_at,
      renderCell: ({ created_at }) => formatDate(created_at, DateFormat.DateOnlyMedium),
    },
    {
      key: "actions",
      size: 64,
      renderCell: ({ domain }) => (
        <Button
          kind="plain"
          size="sm"
          icon={Delete}
          aria-label={`Delete ${domain}`}
          tooltipContent="Delete"
          onClick={passFocusOn(() => onDelete(domain))}
        />
      ),
    },
  ];
  return (
    <Table<TrustedDomain>
      {...TABLE_PROPS}
      data={domains}
      columns={columns}
      initialSortConfig={{ key: "created_at", direction: SortDirection.Descending }}
    />
  );
}

export function DetectedDomainsTable({
  detectedDomains,
  onAdd,
}: {
  detectedDomains: string[];
  onAdd: (domain: string) => void;
}) {
  const header = (
    <div className={styles.row}>
      Domain
      <LabelInfoTooltip content={DETECTED_EXPLANATION} />
    </div>
  );
  // Replaces only the header of the shared column, adding the tooltip that explains detection;
  // sorting and cell content stay the same.
  const columns: TableColumn<Row>[] = [
    { ...DOMAIN_COLUMN, header },
    {
      key: "action",
      size: 160,
      renderCell: ({ domain }) => (
        <Button size="sm" aria-label={`Add to trusted: ${domain}`} onClick={passFocusOn(() => onAdd(domain))}>
          Add to trusted
        </Button>
      ),
    },
  ];
  // The detected domains are plain strings, so each is wrapped: "example.com" becomes a row with
  // that `domain`. No initial sort is given here.
  return <Table {...TABLE_PROPS} data={detectedDomains.map((domain) => ({ domain }))} columns={columns} />;
}
