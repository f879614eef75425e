import { type ComponentProps, useEffect, useMemo } from "react";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { safeLink } from "@/foundation/links/safe-link";
import { resolveTheme } from "@/foundation/theme/resolve-theme";
import type { Theme } from "@/foundation/theme/theme.types";
import { type AppWidgetMessage, AppWidgetMessageTitle, readAppWidgetMessage } from "./app-widget-message";
import styles from "./IframeProvider.module.css";
import { type AppWidgetConnection, appWidgetConnections, toOutboxWireEvent } from "./outbox";
import { useFrameMessenger } from "./use-frame-messenger";
import type { WidgetFlow } from "./use-widget-flow";

interface AppWidgetFrameProps extends Omit<ComponentProps<"iframe">, "id" | "src" | "ref"> {
  /** The widget's id, under which the outbox reaches it. */
  id: string;
  url: string;
  /** The application's own sign-in client. */
  clientId?: string;
  theme: Theme;
  flow: WidgetFlow;
  accountId: string;
  /** The agent's kind of session doesn't allow this widget. */
  isWidgetBlocked?: boolean;
  onMessage: (message: AppWidgetMessage) => void;
  onConnectionEstablished?: () => void;
  dataTestId?: string;
}

function buildSource(url: string, params: Record<string, string>): string | null {
  const link = safeLink(url);
  if (!link) return null;
  const address = new URL(link);
  for (const [name, value] of Object.entries(params)) address.searchParams.set(name, value);
  return address.href;
}

/** Everything but leading the page around the frame elsewhere. */
const SANDBOX =
  "allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals allow-downloads";

/** Embeds a marketplace application's page, which communicates through messages only. */
export function AppWidgetFrame({
  id,
  url,
  clientId = "",
  theme,
  flow,
  accountId,
  isWidgetBlocked = false,
  onMessage,
  onConnectionEstablished,
  dataTestId,
  title = "Application",
  ...attributes
}: AppWidgetFrameProps) {
  const { frame, post } = useFrameMessenger((wire) => {
    const message = readAppWidgetMessage(wire, id);
    if (!message) return;
    if (message.title === AppWidgetMessageTitle.PluginInited) {
      appWidgetConnections().add(id, connection);
      onConnectionEstablished?.();
    }
    onMessage(message);
  });
  const connection = useMemo((): AppWidgetConnection => ({ send: (event) => post(toOutboxWireEvent(event)) }), [post]);
  useEffect(
    () => () => {
      if (appWidgetConnections().get(id) === connection) appWidgetConnections().remove(id);
    },
    [id, connection],
  );
  // Theme changes reach the widget as events; changing the URL would reload it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the theme is read once per widget.
  const source = useMemo(
    () =>
      buildSource(url, { plugin_id: id, client_id: clientId, account_id: accountId, theme: resolveTheme(theme), flow }),
    [url, id, clientId, accountId, flow],
  );

  if (isWidgetBlocked || !source) {
    return (
      <EmptyState
        centered
        title="This app can't be opened here"
        description={isWidgetBlocked ? "Apps stay closed while you use somebody else's account." : undefined}
      />
    );
  }
  return (
    <iframe
      sandbox={SANDBOX}
      className={styles.iframe}
      {...attributes}
      ref={frame}
      title={title}
      src={source}
      data-testid={dataTestId}
    />
  );
}
