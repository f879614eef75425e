/*
 * Lists the routing rules of one messaging channel, with the fallback team below them. Rules and
 * assets come from a shared hook, and the adapter supplies whatever differs between channels, such
 * as the asset column, the mutations and the way to connect. Whether the channel has a usable
 * asset decides which empty state appears and whether new rules can be started. Viewers without
 * the permission get the same table without handlers, which leaves out the actions column.
 */
import { Button } from "@/design-system/button/Button";
import { RouteButton } from "@/design-system/button/RouteButton";
import { ListState } from "@/design-system/list/ListState";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Delete } from "@/icons/lib/Delete";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Permission } from "@/services/permissions/permissions";
import { getRoutingChannelLabel } from "../chat-routing-channel";
import { ChatRoutingStrings as strings } from "../chat-routing-strings";
import { ActionCell } from "../list/ActionCell";
import { ChatRulesEmptyState } from "../list/ChatRulesEmptyState";
import { ChatRulesList, ChatRulesSkeleton, COLUMN_SIZES, createActionsColumn, nameColumn } from "../list/ChatRulesList";
import styles from "../list/ChatRulesList.module.css";
import { type FallbackTeam, RouteFallback } from "../list/RouteFallback";
import { NewRuleButton, RulesPage, useIsReadOnly } from "../list/RulesPage";
import { useRuleRowActions } from "../list/use-rule-row-actions";
import {
  type ChannelRuleAdapter,
  type ChannelRuleRow,
  type ConnectAction,
  toChannelRuleRow,
} from "./channel-rule-adapter";
import { useChannelRules } from "./use-channel-rules";

/**
 * Adapts a channel's settings to the shape that `RouteFallback` expects, so the picker need not
 * know which channel it serves.
 */
function useFallbackTeam({ routing }: ChannelRuleAdapter): FallbackTeam {
  const query = routing.settingsQuery.useQuery();
  const { mutateAsync, isPending } = routing.useUpdateSettings();
  return {
    query,
    defaultGroupId: query.data?.default_group_id,
    isPending,
    // Fetches the settings first and sends them back whole with just the team replaced, so the
    // other fields are kept. The new id has to come after the spread, or the fetched one would
    // win. If the fetch fails, the promise rejects without anything being sent, and the caller
    // reports it like a failed save.
    save: async (id) => mutateAsync({ ...(await routing.settingsQuery.fetch()), default_group_id: id }),
  };
}

export function ChannelRulesList({ adapter }: { adapter: ChannelRuleAdapter }) {
  const { channel } = adapter.routing;
  const basePath = chatRoutingPaths.list(channel);
  const isReadOnly = useIsReadOnly();
  const { query, rules, assets } = useChannelRules(adapter);
  const fallback = useFallbackTeam(adapter);
  const remove = adapter.routing.useDeleteRule();
  // Built from the assets as well as the rules, since a rule refers to its assets by id and the
  // table shows text.
  const rows = rules.map((rule) => toChannelRuleRow(channel, rule, assets));
  // Rows carry their id as text, while the delete mutation takes a number.
  const actions = useRuleRowActions(basePath, rows, { onDeleteConfirm: (id) => remove.mutateAsync(Number(id)) });
  // One usable asset is enough. A missing `isUnavailable` counts as usable, and an empty list
  // gives false, as does a list in which every asset is unavailable.
  const isConnected = assets.some(({ isUnavailable }) => !isUnavailable);
  const description = strings.emptyState.channelDescription(adapter.assetLabel);

  // With a usable asset the viewer is invited to create a rule, otherwise to connect the channel
  // first. The element is built on every render but is only handed to `ListState`.
  const empty = isConnected ? (
    <ChatRulesEmptyState
      {...{ channel, description }}
      title={strings.emptyState.title}
      action={
        <NewRuleButton editorBasePath={basePath} source="empty-state">
          {strings.emptyState.createButton}
        </NewRuleButton>
      }
    />
  ) : (
    <ChatRulesEmptyState
      {...{ channel, description }}
      title={strings.emptyState.notConnected.title(getRoutingChannelLabel(channel))}
      action={
        <RestrictAccess featurePermission={Permission.ManageQuintaroApplications}>
          {adapter.useConnectAction ? (
            <ConnectButton useAction={adapter.useConnectAction} />
          ) : (
            <SetUpLink adapter={adapter} />
          )}
        </RestrictAccess>
      }
    />
  );

  // Without a usable asset the header loses its button, but existing rules are still listed and
  // can be opened or deleted. The fallback picker follows the same idea: it needs loaded data and
  // either a usable asset or at least one rule, so it does not appear beside the invitation to
  // connect.
  return (
    <RulesPage editorBasePath={isConnected ? basePath : undefined}>
      <ListState
        query={query}
        count={rows.length}
        skeleton={<ChatRulesSkeleton />}
        errorTitle={strings.loadError}
        empty={empty}
      >
        <ChatRulesList
          data={rows}
          columns={getColumns(
            adapter,
            isReadOnly ? undefined : { onEdit: actions.handleEdit, onDelete: actions.handleDeleteRequest },
          )}
          onRowClick={isReadOnly ? undefined : actions.handleRowClick}
        />
      </ListState>
      {query.data && (isConnected || rows.length > 0) && (
        <RouteFallback
          {...fallback}
          disabled={isReadOnly}
          label={rows.length ? undefined : strings.fallback.labelWithoutRules}
        />
      )}
      {actions.deleteConfirmation}
    </RulesPage>
  );
}

/**
 * A component of its own because `useAction` is a hook that some adapters lack. Calling it in the
 * list would make the call conditional; here it runs on every render of a button that exists only
 * when the adapter has the hook. The hook passed in must stay the same while the button is
 * mounted.
 */
function ConnectButton({ useAction }: { useAction: () => ConnectAction }) {
  const { label, isConnecting, onConnect } = useAction();
  return (
    <Button kind="primary" loading={isConnecting} onClick={onConnect}>
      {label}
    </Button>
  );
}

/**
 * Used for adapters without a connect action, such as Twilio and Telegram. It leads to the
 * channel's settings page.
 */
function SetUpLink({ adapter: { routing } }: { adapter: ChannelRuleAdapter }) {
  return (
    <RouteButton kind="primary" to={SettingsPaths.CHANNEL(routing.channel)}>
      {strings.emptyState.notConnected.connectButton(getRoutingChannelLabel(routing.channel))}
    </RouteButton>
  );
}

/** Without handlers the table is read-only. */
function getColumns(
  { assetColumn }: ChannelRuleAdapter,
  handlers?: Record<"onEdit" | "onDelete", (id: string) => void>,
): TableColumn<ChannelRuleRow>[] {
  // The adapter's column supplies the key and header, and the size and cell renderer are added
  // here, so asset columns look alike across channels.
  const columns: TableColumn<ChannelRuleRow>[] = [
    nameColumn,
    { ...assetColumn, size: COLUMN_SIZES.asset, renderCell: ({ assets }) => <OverflowTagsCell tags={assets} /> },
    {
      key: "action",
      header: strings.columns.action,
      size: COLUMN_SIZES.action,
      fullWidth: true,
      renderCell: ({ group }) => <ActionCell groupId={group} />,
    },
  ];
  // Past this point `handlers` is known to exist, which the edit and delete buttons depend on.
  if (!handlers) return columns;
  const renderDelete = ({ id }: ChannelRuleRow) => (
    <Button
      kind="plain"
      size="sm"
      icon={Delete}
      aria-label={strings.actions.deleteRule}
      tooltipContent={strings.actions.delete}
      tooltipProps={{ portal: true }}
      onClick={() => handlers.onDelete(id)}
    />
  );
  return [...columns, createActionsColumn(handlers.onEdit, renderDelete)];
}

/**
 * Shows the first tag and folds the others into a count: ["A", "B", "C"] becomes A and +2, with B
 * and C in the tooltip. `tabIndex` lets the count take keyboard focus, so the hidden names can be
 * reached without a mouse.
 */
function OverflowTagsCell({ tags: [first, ...others] }: { tags: string[] }) {
  // A rule without assets gets an empty cell.
  if (first === undefined) return null;
  return (
    <div className={styles.cell}>
      <Tag className={styles.shrinking}>
        <OverflowTooltipText text={first} tooltip={{ placement: "top", triggerAs: "span" }} />
      </Tag>
      {others.length > 0 && (
        <Tooltip kind="invert" placement="top" portal triggerRenderer={<Tag tabIndex={0}>+{others.length}</Tag>}>
          {others.map((text) => (
            <div key={text}>{text}</div>
          ))}
        </Tooltip>
      )}
    </div>
  );
}
