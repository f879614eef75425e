/*
 * Lists the website rules in priority order, with the team that takes over when no rule applies
 * shown below them. Rows are derived from the queried rules on each render, and a drop overlays
 * its own order until the move settles. Moves and copies go through mutateWithRetry with their own
 * messages, while deleting waits for the confirmation from the row actions. Read-only users get
 * the same list without handlers, so it can't be reordered, opened or changed.
 */
import { useState } from "react";
import { ListState } from "@/design-system/list/ListState";
import { Text } from "@/design-system/text/Text";
import { createAttempts } from "@/foundation/http/create-once";
import { autoAccessRulesQuery } from "@/services/configuration/auto-access/auto-access.list";
import {
  useCopyAutoAccessRule,
  useDeleteAutoAccessRule,
  useReorderAutoAccessRule,
} from "@/services/configuration/auto-access/auto-access.update";
import { relinkRules } from "@/services/configuration/auto-access/rule-order";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { useUpdateLicenseProperties } from "@/services/configuration/properties/properties.update-license";
import { ChatsPropertyName } from "@/services/configuration/properties/property-names";
import { ChatRoutingChannel } from "../../chat-routing-channel";
import { ChatRoutingStrings as strings } from "../../chat-routing-strings";
import { ChatRulesEmptyState } from "../../list/ChatRulesEmptyState";
import { ChatRulesList, ChatRulesSkeleton } from "../../list/ChatRulesList";
import styles from "../../list/ChatRulesList.module.css";
import { mutateWithRetry } from "../../list/mutate-with-retry";
import { type FallbackTeam, RouteFallback } from "../../list/RouteFallback";
import { NewRuleButton, useIsReadOnly } from "../../list/RulesPage";
import { useRuleRowActions } from "../../list/use-rule-row-actions";
import { buildChatRuleColumns } from "./website-rule-columns";
import { toWebsiteRuleRows } from "./website-rule-rows";

function useWebsiteFallbackTeam(): FallbackTeam {
  const query = licensePropertiesQuery.useQuery({ namespace: PropertyNamespace.Chats });
  const { mutateAsync, isPending } = useUpdateLicenseProperties();
  // The group id stays undefined until the properties load, which keeps "not known yet" apart from
  // group 0, the value used when none is stored. A stored "12" becomes 12.
  return {
    query,
    defaultGroupId: query.data && Number(query.data.chats?.[ChatsPropertyName.DEFAULT_GROUP_ID] ?? 0),
    isPending,
    save: (id) => mutateAsync({ update: { properties: { chats: { [ChatsPropertyName.DEFAULT_GROUP_ID]: id } } } }),
  };
}

export function WebsiteWidgetRulesContent({ editorBasePath }: { editorBasePath: string }) {
  const isReadOnly = useIsReadOnly();
  const query = autoAccessRulesQuery.useQuery();
  const fallback = useWebsiteFallbackTeam();
  const reorder = useReorderAutoAccessRule();
  const copy = useCopyAutoAccessRule();
  // Passing the function itself makes React call it once, so the same attempts getter serves all
  // renders and isn't recreated between two clicks on duplicate.
  const [getCopyAttempt] = useState(createAttempts);
  const remove = useDeleteAutoAccessRule();

  // A dropped row stays where it was dropped while the request runs.
  const [droppedOrder, setDroppedOrder] = useState<string[]>();
  const rules = query.data ?? [];
  // Priorities come from the links between rules, so the dropped order is written into those links
  // before the rows are built. The cached rules themselves remain the source for everything else.
  const rows = toWebsiteRuleRows(droppedOrder ? relinkRules(rules, droppedOrder) : rules);
  const actions = useRuleRowActions(editorBasePath, rows, { onDeleteConfirm: (id) => remove.mutateAsync({ id }) });

  // The payload says where the rule goes: next_id places it before that rule, toTop puts it first,
  // and an id alone puts it last.
  const move = (payload: Parameters<typeof reorder.mutateAsync>[0], successMessage: string) =>
    void mutateWithRetry({
      mutate: reorder.mutateAsync,
      payload,
      successMessage,
      errorMessage: strings.actions.moveError,
      // From here on the rows follow the queried rules again, so after a failed move the row
      // returns to wherever those rules place it.
      onSettled: () => setDroppedOrder(undefined),
    });

  function handleDrop(id: string, order: string[]) {
    // Set before the request starts, so the row doesn't jump back while it runs.
    setDroppedOrder(order);
    // With the order a, c, b after dropping c, next_id is b. For a row dropped last the index is
    // past the end, so next_id is undefined and the payload means the same as a move to the
    // bottom.
    move({ id, next_id: order[order.indexOf(id) + 1] }, strings.actions.moveSuccess);
  }

  function duplicate(id: string) {
    // Searches the rules rather than the rows, because a row has a trimmed name and other field
    // names. If the rule is gone by now, nothing is sent.
    const rule = rules.find((candidate) => candidate.id === id);
    if (!rule) return;
    // Only these fields are copied, so the id and the position of the original stay behind.
    // "Sales" becomes "Sales (Copy)", and a rule without a name becomes "(Copy)".
    const { description, access, conditions } = rule;
    void mutateWithRetry({
      mutate: copy.mutateAsync,
      payload: {
        copy: { description: description ? `${description} (Copy)` : "(Copy)", access, conditions },
        attempt: getCopyAttempt(id),
      },
      successMessage: strings.actions.duplicateSuccess,
      errorMessage: strings.actions.duplicateError,
    });
  }

  const handlers = {
    onEdit: actions.handleEdit,
    onDelete: actions.handleDeleteRequest,
    onDuplicate: duplicate,
    onMoveToTop: (id: string) => move({ id, toTop: true }, strings.actions.moveToTopSuccess),
    onMoveToBottom: (id: string) => move({ id }, strings.actions.moveToBottomSuccess),
  };

  return (
    <>
      <ListState
        query={query}
        count={rows.length}
        skeleton={<ChatRulesSkeleton />}
        errorTitle={strings.loadError}
        empty={
          <ChatRulesEmptyState
            channel={ChatRoutingChannel.WebsiteWidget}
            title={strings.emptyState.title}
            description={strings.emptyState.websiteDescription}
            action={
              <NewRuleButton editorBasePath={editorBasePath} source="empty-state">
                {strings.emptyState.createButton}
              </NewRuleButton>
            }
          />
        }
      >
        <Text size="sm" className={styles.muted}>
          {strings.priorityHint}
        </Text>
        <ChatRulesList
          data={rows}
          columns={buildChatRuleColumns(rows.length, isReadOnly ? undefined : handlers)}
          isActionPending={reorder.isPending || copy.isPending}
          {...(!isReadOnly && { onReorder: handleDrop, onRowClick: actions.handleRowClick })}
        />
      </ListState>
      {query.data && (
        <RouteFallback
          {...fallback}
          disabled={isReadOnly}
          label={rows.length ? undefined : strings.fallback.labelWithoutRules}
        />
      )}
      {actions.deleteConfirmation}
    </>
  );
}
