/*
 * Shows OAuth clients in a table sorted by name, with their redirect URIs, scopes and a row menu.
 * Names and addresses come from the list that is passed in, but scopes are loaded row by row
 * through a separate query. Clicks are reported to the parent by client id, so dialogs, navigation
 * and deletion are handled there.
 */
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { oauthClientQuery } from "@/services/accounts/oauth-clients/clients.list";
import { getClientIdentifier, type OAuthClient } from "@/services/accounts/oauth-clients/clients.types";
import { splitRedirectUris } from "@/services/accounts/oauth-clients/redirect-uris";
import styles from "../ApiAccess.module.css";
import { ScopesCell } from "../ScopesCell";
import { ShortId } from "../ShortId";

/**
 * Keeps the row at one tag, however many addresses there are: none gives an empty cell, one shows
 * the address itself, and three show "3 redirect URIs" with the list in a tooltip.
 */
function RedirectUrisCell({ text }: { text: string }) {
  const uris = splitRedirectUris(text);
  // The first entry is undefined for an empty list, which both handles that case and narrows the
  // type to string for the tag below.
  const [only] = uris;
  if (only === undefined) return null;
  if (uris.length === 1)
    return (
      <OverflowTooltipText text={only}>
        <Tag size="sm">{only}</Tag>
      </OverflowTooltipText>
    );
  // The tabIndex makes the tag focusable, so the tooltip's trigger can be reached with the
  // keyboard.
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerRenderer={
        <Tag size="sm" tabIndex={0}>
          {uris.length} redirect URIs
        </Tag>
      }
    >
      <ul className={styles.preview}>
        {uris.map((uri) => (
          <li key={uri}>{uri}</li>
        ))}
      </ul>
    </Tooltip>
  );
}

/** The list leaves the scopes out, so each client's own record is read. */
function ClientScopesCell({ clientId, onUpdate }: { clientId: string; onUpdate?: () => void }) {
  // Queries are keyed by client, so each row has its own loading state and a slow record doesn't
  // hold up the others.
  const { data: client, isPending } = oauthClientQuery.useQuery(clientId);
  if (isPending) {
    return (
      <SkeletonWrapper animated>
        <SkeletonText width={72} />
      </SkeletonWrapper>
    );
  }
  // Loading is over but there is no record, as after a failed request. The cell stays empty rather
  // than claiming "No scopes".
  if (!client) return null;
  // A record without a scopes property is treated like one with an empty list.
  const scopes = client.scopes?.map(({ scope }) => scope) ?? [];
  if (scopes.length === 0) return <Text as="span">No scopes</Text>;
  return (
    <div className={styles.cell}>
      <ScopesCell scopes={scopes} />
      {onUpdate && (
        <Tag kind="error" size="sm" mode="interactive" onClick={onUpdate}>
          Update scopes
        </Tag>
      )}
    </div>
  );
}

interface ClientsTableProps {
  clients: readonly OAuthClient[];
  /**
   * Ids as returned by getClientIdentifier; any other id of a client would not match in the lookup
   * below.
   */
  incompatibleIds: readonly string[];
  onUpdateScopes: (clientId: string) => void;
  onEdit: (clientId: string) => void;
  onDelete: (clientId: string) => void;
}

/**
 * The columns are rebuilt on each render, so their cells use the current callbacks and
 * incompatible ids.
 */
export function ClientsTable({ clients, incompatibleIds, onUpdateScopes, onEdit, onDelete }: ClientsTableProps) {
  const columns: TableColumn<OAuthClient>[] = [
    {
      key: "name",
      header: "Name",
      size: 180,
      fullWidth: true,
      renderCell: (client) => (
        <div className={styles.name}>
          <OverflowTooltipText text={client.name} />
          <ShortId id={getClientIdentifier(client)} />
        </div>
      ),
    },
    {
      key: "redirect_uri",
      header: "Redirect URIs",
      size: 200,
      fullWidth: true,
      renderCell: ({ redirect_uri }) => <RedirectUrisCell text={redirect_uri} />,
    },
    {
      key: "scopes",
      header: "Access scopes",
      size: 200,
      // The callback doubles as the switch for the "Update scopes" tag: it is passed for an
      // incompatible client and left undefined for others, which hides the tag.
      renderCell(client) {
        const id = getClientIdentifier(client);
        return (
          <ClientScopesCell
            clientId={id}
            onUpdate={incompatibleIds.includes(id) ? () => onUpdateScopes(id) : undefined}
          />
        );
      },
    },
    {
      ...ROW_MENU_COLUMN,
      renderCell(client) {
        const id = getClientIdentifier(client);
        return (
          <RowMenu
            subject={client.name}
            actions={[
              { key: "edit", label: "Edit", icon: Edit, onClick: () => onEdit(id) },
              { key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: () => onDelete(id) },
            ]}
          />
        );
      },
    },
  ];
  // Sorting makes a copy, because the clients array is read-only and belongs to the caller. Rows
  // are identified by client and not by position, so a rename that moves a row keeps its identity.
  return (
    <Table
      size="large"
      data={clients.toSorted((a, b) => a.name.localeCompare(b.name))}
      columns={columns}
      getRowId={getClientIdentifier}
    />
  );
}
