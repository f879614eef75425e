import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Warning } from "@/icons/lib/Warning";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import styles from "./GlobalAlerts.module.css";
import { useChatConnectionState } from "./use-chat-connection-state";

const KINDS = {
  success: { source: CheckCircle, color: DesignToken.ContentBasicPositive },
  warning: { source: Warning, color: DesignToken.ContentBasicWarning },
} as const;

const ALERTS = {
  healthy: { id: "rtm-status-healthy", kind: "success", text: "Chat connection restored." },
  struggling: { id: "rtm-status-struggling", kind: "warning", text: "Chat connection lost. Reconnecting..." },
  struggling_long: { id: "rtm-status-struggling-long", kind: "warning", text: "Can't connect to chat." },
  closed: { id: "rtm-status-closed", kind: "warning", text: "Can't connect to chat." },
} as const;

function ConnectionActions({ isReconnecting }: { isReconnecting: boolean }) {
  const supportChat = useWidgetState();
  return (
    <div className={styles.alert__part}>
      <Button kind="secondary" size="sm" loading={isReconnecting} onClick={() => agentChatRtm().reconnect()}>
        Reconnect
      </Button>
      {supportChat && (
        <Button kind="text" size="sm" onClick={() => toggleChatWidget(supportChat)}>
          Contact support
        </Button>
      )}
    </div>
  );
}

/** The strip above the frame. Never lazy: it is needed just when nothing more can be loaded. */
export function GlobalAlerts({ isOffline }: { isOffline: boolean }) {
  const { state, isReconnecting } = useChatConnectionState();
  const alert = state === "none" ? undefined : ALERTS[state];
  return (
    <div aria-live="polite">
      {alert && (
        <div
          id={alert.id}
          role="status"
          className={classNames(
            styles.alert,
            styles[`alert--${alert.kind}`],
            isOffline && styles["alert--desaturated"],
          )}
        >
          <div className={styles.alert__part}>
            <Icon {...KINDS[alert.kind]} size="small" />
            <Text as="span" size="sm" bold>
              {alert.text}
            </Text>
          </div>
          {(state === "closed" || state === "struggling_long") && <ConnectionActions isReconnecting={isReconnecting} />}
        </div>
      )}
    </div>
  );
}
