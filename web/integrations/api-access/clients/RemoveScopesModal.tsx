/*
 * Asks for confirmation before unsupported scopes are removed from the given OAuth clients, and
 * lists those scopes. The list is worked out from cached clients and the roles; confirming freezes
 * it, runs the removal hook and hands the outcome to onRemoved. The placement selects the wording
 * and goes along with each analytics event.
 */
import { useState } from "react";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { noop } from "@/foundation/async/noop";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { oauthClientsKeys } from "@/services/accounts/oauth-clients/clients.keys";
import type { OAuthClient } from "@/services/accounts/oauth-clients/clients.types";
import { rolesQuery } from "@/services/accounts/products/roles.list";
import { getIncompatibleScopesOf } from "@/services/accounts/scopes/incompatible-scopes.helpers";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./Clients.module.css";
import { type RemovalPlacement, useRemoveIncompatibleScopes } from "./use-remove-incompatible-scopes";

const REMOVE = { title: "Remove unsupported scopes?", confirmLabel: "Remove scopes" };
/**
 * The Record type makes the compiler demand an entry for each placement, so a new one can't be
 * left without texts.
 */
const TEXTS: Record<RemovalPlacement, { title: string; confirmLabel: string; text: string }> = {
  alert: {
    ...REMOVE,
    text: "The scopes listed below will be permanently removed from all your OAuth clients. All other scopes will remain unchanged.",
  },
  row_tag: {
    ...REMOVE,
    text: "The scopes listed below will be permanently removed from this OAuth client. All other scopes will remain unchanged.",
  },
  update_required: {
    title: "Remove scopes to continue",
    confirmLabel: "Remove and continue",
    text: "Before you can edit this OAuth client, you need to remove the unsupported scopes listed below.",
  },
};

interface RemoveScopesModalProps {
  placement: RemovalPlacement;
  clientIds: readonly string[];
  /** Which clients are concerned is still being found out. */
  isChecking?: boolean;
  /** Called once the removal has ended, to close the dialog. */
  onRemoved: (outcome: { isDone: boolean }) => void;
  onClose: () => void;
}

export function RemoveScopesModal({ placement, clientIds, isChecking, onRemoved, onClose }: RemoveScopesModalProps) {
  // The title and the confirm label are spread onto the dialog, while the text is rendered in its
  // body.
  const { text, ...texts } = TEXTS[placement];
  const remove = useRemoveIncompatibleScopes();
  const { data: roles = [] } = rolesQuery.useQuery();
  const clients = useCachedEntities<OAuthClient>(clientIds, oauthClientsKeys.get);
  // The Set lists a scope once however many clients hold it: clients with a, b and b, c give a, b,
  // c. React needs this too, as the scopes serve as keys.
  const current = [...new Set(clients.flatMap((client) => getIncompatibleScopesOf(client, roles)))];
  // The list must not empty itself while the clients are updated one by one.
  const [confirmed, setConfirmed] = useState<string[]>();
  // Counted once per opening, not on each render.
  useMountEffect(() => track().apiAccessScopesRemovalStarted({ placement }));

  async function confirm(): Promise<void> {
    // Must happen before the removal starts, while current still holds the full list.
    setConfirmed(current);
    track().apiAccessScopesRemovalConfirmed({ placement });
    // With no clients there is nothing to remove, so this counts as done without calling the hook,
    // and neither its toast nor its analytics event appears.
    onRemoved(clientIds.length > 0 ? await remove(clientIds, placement) : { isDone: true });
  }

  return (
    <ConfirmModal
      {...texts}
      ariaLabel={texts.title}
      kind="destructive"
      icon={AlertCircle}
      confirmDisabled={isChecking}
      onConfirm={confirm}
      onDone={noop}
      onClose={onClose}
    >
      {text}
      <ul className={styles.scopes}>
        {(confirmed ?? current).map((scope) => (
          <li key={scope}>{scope}</li>
        ))}
      </ul>
    </ConfirmModal>
  );
}
