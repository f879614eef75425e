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
  /** The way the agent is signed in doesn't allow this widget. */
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

/** Shows a page of a marketplace application, which speaks with this one through messages alone. */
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
  // A later theme reaches the widget as an event; a new address would load it again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: so the theme counts once for each widget.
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
    <iframe className={styles.iframe} {...attributes} ref={frame} title={title} src={source} data-testid={dataTestId} />
  );
}
