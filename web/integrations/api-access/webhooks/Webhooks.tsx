/*
 * Lists the organization's webhooks and lets the user delete one or start a new one. The id of the
 * manager client comes first, because the webhooks query waits for it. Depending on the result,
 * the page shows a skeleton, the table or an invitation to create the first webhook. Deleting
 * takes two steps: the row menu puts the webhook into local state, which opens the modal, and the
 * modal's onDelete unregisters it with the same owner id.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { EndpointCell } from "@/design-system/table/EndpointCell";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { ApiAccessPaths } from "@/foundation/paths/api-access-paths";
import { Add } from "@/icons/lib/Add";
import { Delete } from "@/icons/lib/Delete";
import { Webhook as WebhookIcon } from "@/icons/lib/Webhook";
import { track } from "@/services/analytics/analytics.instance";
import { webhooksQuery } from "@/services/configuration/webhooks/webhooks.list";
import type { Webhook } from "@/services/configuration/webhooks/webhooks.types";
import { useUnregisterWebhook } from "@/services/configuration/webhooks/webhooks.update";
import styles from "../ApiAccess.module.css";
import { ApiAccessDeleteModal } from "../ApiAccessDeleteModal";
import { useWebhookManagerClient } from "./use-webhook-manager-client";
import { WebhookManagerFailure } from "./WebhookManagerFailure";

const ITEM_TYPE = "webhook";

/**
 * A hook, so it has to be called while rendering; the function it returns is the click handler.
 * The placement tells in analytics which of the two buttons started the creation.
 */
function useCreateWebhook(placement: "empty_state" | "list") {
  const navigate = useNavigate();
  return () => {
    track().apiAccessCreationStarted({ item_type: ITEM_TYPE, placement });
    void navigate(ApiAccessPaths.NEW_WEBHOOK);
  };
}

function NoWebhooks() {
  return (
    <EmptyState
      centered
      icon={<Icon source={WebhookIcon} />}
      title="Tell your tools what happens in Ruxo"
      description="Create a webhook to send a request to your server whenever a chat starts, a tag is added and more."
      actions={
        <Button kind="primary" onClick={useCreateWebhook("empty_state")}>
          Create webhook
        </Button>
      }
    />
  );
}

/**
 * Takes the delete handler as a parameter because it is created inside the component; only the
 * menu column uses it.
 */
const createColumns = (onDelete: (webhook: Webhook) => void): TableColumn<Webhook>[] => [
  {
    key: "action",
    header: "Trigger",
    size: 180,
    renderCell: ({ action }) => <OverflowTooltipText text={action} />,
  },
  {
    key: "url",
    header: "URL",
    size: 200,
    fullWidth: true,
    renderCell: ({ url }) => <EndpointCell endpoint={url} />,
  },
  {
    key: "description",
    header: "Description",
    size: 200,
    fullWidth: true,
    // Uses || so that an empty description gets the dash too, not just a missing one. The form
    // allows leaving it empty.
    renderCell: ({ description }) => <OverflowTooltipText text={description || "-"} />,
  },
  {
    ...ROW_MENU_COLUMN,
    // The menu item only asks for the deletion. Nothing is removed before the modal calls its
    // onDelete.
    renderCell: (webhook) => (
      <RowMenu
        subject={webhook.action}
        triggerLabel="Open webhook actions"
        actions={[{ key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: () => onDelete(webhook) }]}
      />
    ),
  },
];

/**
 * Makes sure that what gets thrown is an Error. A rejected string "offline" becomes an Error with
 * the general message and "offline" as its cause.
 */
const toError = (error: unknown): Error =>
  error instanceof Error ? error : new Error("Failed to load webhooks", { cause: error });

export function Webhooks() {
  const manager = useWebhookManagerClient();
  const { webhookManagerClientId: ownerId = "", isLoading: isManagerLoading } = manager;
  const query = webhooksQuery.useQuery(ownerId, { enabled: ownerId !== "" });
  const { mutateAsync: unregister } = useUnregisterWebhook();
  const createWebhook = useCreateWebhook("list");
  // Both the webhook to delete and the sign that the modal is open; undefined closes it.
  const [deleted, setDeleted] = useState<Webhook>();
  const { data: webhooks, isError, error, isLoading } = query;
  // Thrown while rendering, so that the nearest error boundary takes over. If webhooks from an
  // earlier load are there, a failed reload keeps showing them instead.
  if (ownerId && isError && !webhooks) throw toError(error);
  // Only a loaded, empty list counts as having no webhooks; undefined goes on to the skeleton.
  // Both exits stand below the hooks, which must run in the same order on every render.
  if (ownerId && webhooks?.length === 0) return <NoWebhooks />;

  function startDeletion(webhook: Webhook): void {
    track().apiAccessDeletionStarted({ item_type: ITEM_TYPE });
    setDeleted(webhook);
  }

  // If the manager client couldn't be created, neither exit above applies: the alert then explains
  // the failure above a table without rows.
  return (
    <div className={styles.list}>
      <WebhookManagerFailure manager={manager} />
      <div className={styles.list__header}>
        <Heading as="h2" size="xs">
          Your webhooks
        </Heading>
        <Button kind="primary" size="sm" icon={Add} onClick={createWebhook}>
          New webhook
        </Button>
      </div>
      {isManagerLoading || isLoading ? (
        <TableSkeleton rows={3} columns={4} />
      ) : (
        <Table size="small" data={webhooks ?? []} columns={createColumns(startDeletion)} getRowId={({ id }) => id} />
      )}
      {deleted && (
        <ApiAccessDeleteModal
          itemType={ITEM_TYPE}
          label="webhook"
          description="This action cannot be undone. Any integrations using this webhook will stop receiving events."
          onDelete={() => unregister({ id: deleted.id, owner_client_id: ownerId })}
          onClose={() => setDeleted(undefined)}
        />
      )}
    </div>
  );
}
