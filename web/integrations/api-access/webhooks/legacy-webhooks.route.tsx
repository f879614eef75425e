/*
 * Serves the page on which webhooks of the former product can be viewed and deleted, but not
 * created. The loader runs the tab's guard before the page is shown. The component then suspends
 * until the list is there, so it has no loading state of its own. A row's menu puts its webhook
 * into local state, which opens the modal, and the modal's onDelete removes that webhook.
 */
import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Delete } from "@/icons/lib/Delete";
import { Webhook } from "@/icons/lib/Webhook";
import type { RouteHandle } from "@/routing/titles/page-titles";
import type { LegacyWebhook } from "@/services/configuration/legacy-webhooks/legacy-webhooks.instance";
import {
  legacyWebhooksQuery,
  useDeleteLegacyWebhook,
} from "@/services/configuration/legacy-webhooks/legacy-webhooks.list";
import styles from "../ApiAccess.module.css";
import { ApiAccessDeleteModal } from "../ApiAccessDeleteModal";
import { ApiAccessTabId, guardApiAccessTab } from "../api-access-tabs";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Legacy webhooks | Settings", description: "Webhooks of the former live-chat product." },
};

/**
 * Passes the guard's refusal on as the route's result, or null when there is none. The inner await
 * matters: without it, ?? would test the promise, which is never null.
 */
export const loader = async () => (await guardApiAccessTab(ApiAccessTabId.LEGACY_WEBHOOKS)) ?? null;

/**
 * Like the table of current webhooks but without a description column. The delete handler comes in
 * as a parameter, since it belongs to the component's state.
 */
const createColumns = (onDelete: (webhook: LegacyWebhook) => void): TableColumn<LegacyWebhook>[] => [
  {
    key: "event_type",
    header: "Trigger",
    size: 200,
    renderCell: ({ event_type }) => <OverflowTooltipText text={event_type} />,
  },
  {
    key: "url",
    header: "URL",
    size: 300,
    fullWidth: true,
    renderCell: ({ url }) => <OverflowTooltipText text={url} />,
  },
  {
    ...ROW_MENU_COLUMN,
    // Hands over the whole record, because the deletion below is called with the record rather
    // than with its id.
    renderCell: (webhook) => (
      <RowMenu
        subject={webhook.event_type}
        triggerLabel="Open webhook actions"
        actions={[{ key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: () => onDelete(webhook) }]}
      />
    ),
  },
];

export default function LegacyWebhooks() {
  // Suspends while loading, so the data is defined from here on and its length can be read without
  // a check.
  const { data: webhooks } = legacyWebhooksQuery.useSuspenseQuery();
  const { mutateAsync: remove } = useDeleteLegacyWebhook();
  const [deleted, setDeleted] = useState<LegacyWebhook>();
  // Also reached after the last webhook is deleted, once the list comes back empty. The modal then
  // disappears along with the table.
  if (webhooks.length === 0) {
    return (
      <EmptyState
        centered
        icon={<Icon source={Webhook} />}
        title="No legacy webhooks left"
        description="Everything now runs on the webhooks of this app."
      />
    );
  }
  // setDeleted serves directly as the columns' delete handler: storing the clicked webhook is all
  // it takes to open the modal.
  return (
    <div className={styles.list}>
      <Alert kind="warning" title="Replace your legacy webhooks">
        These webhooks come from the former live-chat product. Create a new one for each of them in the Webhooks tab,
        then delete it here.
      </Alert>
      <Table size="small" data={webhooks} columns={createColumns(setDeleted)} getRowId={({ id }) => id} />
      {deleted && (
        <ApiAccessDeleteModal
          itemType="webhook"
          label="webhook"
          description="This action cannot be undone. Any integrations using this webhook will stop receiving events."
          onDelete={() => remove(deleted)}
          onClose={() => setDeleted(undefined)}
        />
      )}
    </div>
  );
}
