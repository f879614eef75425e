/*
 * Shows whether the open agent accepts chats and lets a permitted viewer change it. A click
 * reaches `toggle`, which either sends the opposite status at once or, for an agent without a
 * usable source, opens a modal first. Confirming there sends the same mutation, so toast, tracking
 * and closing are handled in one place for both paths. The label and the switch both read
 * `enabled` from the agent, not from local state.
 */
import { useState } from "react";
import { classNames } from "@/design-system/class-names";
import { StatusBadge } from "@/design-system/status-badge/StatusBadge";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { metaStorage } from "@/foundation/storage/meta.instance";
import { useUpdateAiAgentStatus } from "@/services/ai-agents/agents/agents.update-status";
import { track } from "@/services/analytics/analytics.instance";
import { useAiAgentSources } from "@/services/knowledge/use-ai-agent-sources";
import { useProfileAgent } from "../use-profile-agent";
import styles from "./AcceptChats.module.css";
import { AcceptChatsSwitch } from "./AcceptChatsSwitch";
import { EnableWithoutSourcesModal } from "./EnableWithoutSourcesModal";

/**
 * The compact layout reserves its width with the `off` text, so that must stay the longer one: 19
 * characters against 15 now. Otherwise the layout shifts on a toggle.
 */
const LABELS = { on: "Accepting chats", off: "Not accepting chats" };

/** Whether the agent takes chats, with the switch that changes it. */
export function AcceptChatsStatus({ compact = false }: { compact?: boolean }) {
  const { agent, canManage } = useProfileAgent();
  const { id, enabled } = agent;
  const { hasAtLeastOneUsableSource, hasAnyFailedSource } = useAiAgentSources({ agentId: id });
  // True while the modal is open. Confirming doesn't reset it, so the modal stays to show the
  // pending state until the mutation settles.
  const [isAsking, setIsAsking] = useState(false);
  const { mutate, isPending } = useUpdateAiAgentStatus({
    // Reads the new status from the variables that were sent, not from the response.
    onSuccess(_, { data }) {
      showToast({ kind: "success", content: "AI Agent status changed." });
      const source = metaStorage().getEntranceSource();
      track().aiAgentToggled({
        toggle: data.enabled ? "on" : "off",
        ...(source && { reporting_source: source }),
        placement: "agent_settings",
      });
    },
    onError: () => void showToast({ kind: "error", content: "Couldn't change AI Agent status." }),
    // Runs after success and failure alike, so a failed attempt closes the modal too and leaves
    // the error toast. It changes nothing if the modal was never open.
    onSettled: () => setIsAsking(false),
  });
  const disabled = isPending || !canManage;

  function toggle() {
    if (disabled) return;
    // Only turning on can ask. Off without usable sources opens the modal and sends nothing yet;
    // on without usable sources is turned off right away.
    if (!enabled && !hasAtLeastOneUsableSource) setIsAsking(true);
    else mutate({ data: { id, enabled: !enabled } });
  }

  const label = enabled ? LABELS.on : LABELS.off;
  return (
    <>
      {/* biome-ignore lint/a11y/noLabelWithoutControl: the switch is the control. */}
      <label
        className={classNames(
          styles.status,
          compact && styles["status--compact"],
          !canManage && styles["status--disabled"],
        )}
      >
        {compact ? (
          <>
            <StatusBadge role="presentation" aria-hidden kind={enabled ? "accept" : "not-accept"} size="XS" />
            <span className={styles.status__label}>
              <Text size="sm">{label}</Text>
              {/* Reserves the width of the longer label. */}
              <Text size="sm" aria-hidden className={styles.status__room}>
                {LABELS.off}
              </Text>
            </span>
          </>
        ) : (
          <span className={styles.status__texts}>
            <Text size="sm" className={styles.status__caption}>
              Status
            </Text>
            <Text bold>{label}</Text>
          </span>
        )}
        <AcceptChatsSwitch {...{ enabled, isPending, disabled }} showLabel={false} onChange={toggle} />
      </label>
      {isAsking && (
        <EnableWithoutSourcesModal
          hasAnyFailedSources={hasAnyFailedSource}
          isPending={isPending}
          onConfirm={() => mutate({ data: { id, enabled: true } })}
          onClose={() => setIsAsking(false)}
        />
      )}
    </>
  );
}
